import { useEffect, useEffectEvent, useState } from "react";
import { useSelector } from "react-redux";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { type StyleFactory, useStyles } from "@/library/theme";
import { AnimatedDots } from "@/library/UI/AnimatedDots";
import { Text } from "@/library/UI/Text";
import { TextMask } from "@/library/UI/TextInput";
import { View } from "@/library/UI/View";
import { isObject } from "@/library/Utils/guards";
import { text } from "@/library/Utils/shapes";
import { generateEmailLink } from "@/library/Utils/urls";
import { useBackKey } from "@/platform/navigator/useBackKey";
import { Analytics } from "@/services/Analytics";
import { Config } from "@/services/Config";
import { Deeplink } from "@/services/Deeplink";
import { Navigation } from "@/services/Navigation";
import type { RootState } from "@/store/types";
import { useActions } from "@/store/useActions";
import { CODE_LENGTH, CodeField } from "./CodeField";
import type { StepProps } from "./routes";
import { Step } from "./Step";
import { useIsShown } from "./useIsShown";

const EVENT = ANALYTICS_EVENT_TYPE;

const REFUSALS: Record<string, string> = {
  CheckCodeExpired: "Код устарел, запросите новый",
  "": "Не удалось проверить код, попробуйте ещё раз",
};

/** Minutes and seconds, also of more than an hour. */
const asClock = (seconds: number) =>
  [seconds / 60, seconds % 60].map((part) => String(Math.floor(part)).padStart(2, "0")).join(":");

/** The seconds until a moment; 0 from then on. */
function useCountdown(moment: number): number {
  const [now, setNow] = useState(Date.now);
  const left = Math.max(0, (moment - now) / 1000);
  const isRunning = moment > now;
  useEffect(() => {
    setNow(Date.now());
    if (!isRunning) return undefined;
    const timer = setInterval(() => setNow(Date.now()), 1000);
    return () => clearInterval(timer);
  }, [isRunning]);
  return left;
}

const mailBody = (phone: string, session: string) =>
  [
    "Данное письмо уже содержит всю техническую информацию необходимую для диагностики. Вам нужно только отправить " +
      "данное письмо без каких либо изменений - не редактируйте текст и не удаляйте его. ",
    "Информация для диагностики:",
    `Номер телефона: ${phone}`,
    `Session_id: ${session}`,
  ].join("\n\n");

/** Takes the code that came to the user's phone. */
export function CodeStep({ phoneNumber, canOpenEnterNameAfterLogin, stack }: StepProps<"enterSmsCode">) {
  const styles = useStyles(createStyles);
  const { kavoid } = useActions();
  const sms = useSelector((state: RootState) => state.app.smsCode);
  const isOnline = useSelector((state: RootState) => state.app.isNetConnected);
  const [value, setValue] = useState("");
  const [error, setError] = useState("");
  const [isChecking, setChecking] = useState(false);
  const [sending, setSending] = useState<"loading" | "done">("loading");
  const left = useCountdown(sms.phoneNumberMapping[phoneNumber] ?? 0);
  // Another device has just asked for a code: nothing is sent for a while, and only that device can use the other code.
  const isSent = sending === "loading" || Boolean(sms.sessions?.[phoneNumber]);
  const phone = `+7 ${TextMask.getMaskedValue(phoneNumber, TextMask.type.authPhone)}`;

  const isShown = useIsShown();

  const request = () => {
    setSending("loading");
    setValue("");
    setError("");
    void kavoid.sendSmsCode({
      phoneNumber,
      onSuccess: () => setSending("done"),
      onError: ({ text: message, code }) => {
        if (!isShown()) return;
        setSending("done");
        setValue("");
        setError(message);
        Analytics.customEvent(EVENT.PHONE_ERROR, { type: code || "not token" });
      },
      onBack: stack.popToTop,
      isShown,
    });
  };
  const requestFirst = useEffectEvent(request);
  useEffect(() => requestFirst(), []);
  const repeat = () => {
    request();
    Analytics.customEvent(EVENT.SMS_CODE_RESEND);
  };

  // Without a network the check may last for ever.
  const mayLeave = !isChecking || !isOnline;
  const leave = () => {
    if (!mayLeave) return;
    stack.popToTop();
    Analytics.customEvent(EVENT.PHONE_NUMBER_READD);
  };
  useBackKey(() => {
    if (mayLeave) leave();
    else void Navigation.close("kavoid");
    return true;
  });
  const refuse = async (code?: string, data?: unknown) => {
    if (!isShown()) return;
    setChecking(false);
    if (code === "OutdatedPhoneAuth") {
      await Navigation.dismissModal("kavoid");
      Navigation.showModal("outdatedaccount");
    } else if (code === "AccountVerificationRequired") {
      const { given_name, family_name, phone: known } = isObject(data) ? data : {};
      const account = { given_name: text(given_name), family_name: text(family_name), phone: text(known) };
      // The way back from there leads to the phone number.
      stack.popToTop();
      stack.push("accountConfirm", account);
    } else {
      setValue("");
      setError(code === undefined ? "" : (REFUSALS[code] ?? "Неверный код"));
    }
  };
  const change = (next: string) => {
    if (next === value) return;
    const isTyped = Math.abs(next.length - value.length) === 1;
    setValue(next);
    setError("");
    if (next.length < CODE_LENGTH) return;
    Analytics.customEvent(EVENT.SMS_CODE_ADD, { type: isTyped ? "manual" : "automatic" });
  };
  const check = useEffectEvent(() => {
    setChecking(true);
    void kavoid.checkSmsCode({ code: Number(value), canOpenEnterNameAfterLogin, isShown, onError: refuse });
  });
  // The message may be here before the server's answer, without which nobody knows what the code belongs to.
  const isReady = value.length === CODE_LENGTH && sending === "done";
  useEffect(() => {
    if (isReady) check();
  }, [isReady]);
  const writeToSupport = () => {
    const subject = "Не приходит СМС с кодом для входа";
    const body = mailBody(phone, sms.sessionId);
    void Deeplink.onLinking(generateEmailLink(Config.config.constants.supportEmail, { subject, body }));
    Analytics.customEvent(EVENT.PHONE_AUTH_WRITE_US);
  };

  const link = (words: string, onPress: () => void) => (
    <Text i18n role="link" style={styles.link} onPress={onPress}>
      {words}
    </Text>
  );
  const status = () => {
    const isCurrent = sms.phoneNumber === phoneNumber;
    if (isCurrent && sms.codeBlocked && sending === "done")
      return <Text>Код недействителен. {link("Отправьте код повторно.", repeat)}</Text>;
    if (isCurrent && sms.blocked && left > 0) {
      return `Вы совершили слишком много попыток ввести код. Попробуйте снова через ${asClock(left)}`;
    }
    if (isChecking || sending === "loading") {
      return (
        <>
          {isChecking ? "Проверка кода" : "Отправляем код"}
          <AnimatedDots />
        </>
      );
    }
    return left > 0 ? `Отправить новый код можно через ${asClock(left)}` : link("Отправить еще раз", repeat);
  };
  return (
    <Step isInner onLeave={mayLeave ? leave : undefined} title="Введите код из SMS">
      <Text style={styles.text}>
        {`${isSent ? "Код был отправлен" : "Код пока не отправлен"} на номер\n${phone}  `}
        {link("Изменить", leave)}
      </Text>
      <View>
        <CodeField
          // It takes the focus once there is a code to enter.
          key={String(isSent)}
          value={value}
          onChange={change}
          isWrong={Boolean(error)}
          isDisabled={isChecking || !isSent}
        />
        <Text isTold style={styles.error}>
          {error || " "}
        </Text>
      </View>
      {/* A countdown would be read aloud each second. */}
      <Text isTold={left <= 0} style={styles.text}>
        {status()}
      </Text>
      <Text style={styles.text}>Проблемы со входом? {link("Напишите нам", writeToSupport)}</Text>
    </Step>
  );
}

const createStyles = (({ color, simple: { fontSize, indent, lineHeight } }) => ({
  text: { fontSize: fontSize.m, lineHeight: lineHeight.m, textAlign: "center", color: color.SECONDARY_TEXT },
  link: { color: color.MAIN },
  error: { marginTop: indent.s, fontSize: fontSize.s, textAlign: "center", color: color.NOTIFY },
})) satisfies StyleFactory;

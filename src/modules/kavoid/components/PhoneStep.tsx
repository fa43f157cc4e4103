import { useState } from "react";
import { Keyboard, View } from "react-native";
import { useSelector } from "react-redux";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Markdown } from "@/library/UI/Markdown";
import { OrLine } from "@/library/UI/OrLine";
import { Text } from "@/library/UI/Text";
import { TextInput, TextMask } from "@/library/UI/TextInput";
import { capitalLetter } from "@/library/Utils/text";
import { Analytics } from "@/services/Analytics";
import { Config } from "@/services/Config";
import { Platform } from "@/services/Platform";
import type { RootState } from "@/store/types";
import { useActions } from "@/store/useActions";
import { IdentityLogin } from "./IdentityLogin";
import { Step } from "./Step";

const EVENT = ANALYTICS_EVENT_TYPE;
const MASK = TextMask.type.authPhone;
/** A complete number as the field shows it. */
const LENGTH = MASK.length;

interface Mode {
  title?: string;
  description?: string;
  isShowPhone?: boolean;
  isShowKavoId?: boolean;
}

const orderText = (model: string) =>
  `В этом чате персональный менеджер оформит ваш заказ на ${model} и ответит на все вопросы.\n` +
  "Чтобы продолжить, необходимо авторизоваться";

/** What the login says and offers, by what it was opened for. */
function readMode(mod: string | undefined, models: Record<string, string | undefined>): Mode {
  switch (mod) {
    case "chat":
      return { description: "Для перехода в чат, авторизуйтесь удобным способом" };
    case "credit":
      return { description: "Для подачи заявки на кредит, авторизуйтесь по Каво ID", isShowPhone: false };
    case "credit_rating":
      return {
        description: "Чтобы узнать свой кредитный рейтинг, авторизуйтесь по Каво ID",
        isShowPhone: false,
      };
    case "tesla":
    case "chery":
      return { description: orderText(models[mod] || capitalLetter(mod)) };
    case "orderPayment":
      return { title: "Для совершения оплаты укажите свой номер телефона", description: "" };
    case "secondCallForm":
      return {
        title: `Подтвердите отправку данных в ${Platform.appName}`,
        description: "",
        isShowKavoId: false,
      };
    default:
      return {};
  }
}

interface PhoneStepProps {
  mod?: string;
  /** Terms that apply besides the usual ones, as markdown. */
  legal?: string;
  /** Already known: the user only confirms it. */
  phoneNumber?: string;
  onClose(): void;
  /** With the ten digits behind the code of the country. */
  onPhone(phoneNumber: string): void;
}

/** Where the login begins. */
export function PhoneStep({ mod, legal, phoneNumber, onClose, onPhone }: PhoneStepProps) {
  const styles = useStyles(createStyles);
  const { kavoid } = useActions();
  const tesla = useSelector((state: RootState) => state.tesla.model);
  const chery = useSelector((state: RootState) => state.chery.model);
  const { isFakeKavoId, isAuthPhone } = Config.config.boolean;
  const {
    title = "Добро пожаловать!",
    description = "Введите ваш номер телефона, чтобы войти или зарегистрироваться",
    isShowPhone = isFakeKavoId || isAuthPhone,
    isShowKavoId = !isFakeKavoId,
  } = readMode(mod, { tesla, chery });
  return (
    <Step onLeave={onClose} title={title} description={description}>
      {isShowPhone ? <PhoneField phoneNumber={phoneNumber} onPhone={onPhone} /> : null}
      {isShowPhone && isShowKavoId ? <OrLine /> : null}
      {isShowKavoId ? (
        <>
          <IdentityLogin />
          <Text style={styles.small}>
            Продолжая, вы принимаете{" "}
            <Text role="link" style={[styles.small, styles.link]} onPress={() => void kavoid.openTermsOfUse()}>
              Условия использования Сервиса «Велора»
            </Text>{" "}
            и{" "}
            <Text
              role="link"
              style={[styles.small, styles.link]}
              onPress={() => void kavoid.openPolicyConfidentiality()}
            >
              Политику конфиденциальности
            </Text>
          </Text>
          {legal ? <Markdown style={{ text: styles.small, link: styles.link }}>{legal}</Markdown> : null}
        </>
      ) : null}
    </Step>
  );
}

/** A number that is complete goes on by itself, unless it was already known. */
function PhoneField({ phoneNumber = "", onPhone }: Pick<PhoneStepProps, "phoneNumber" | "onPhone">) {
  const styles = useStyles(createStyles);
  const [value, setValue] = useState(phoneNumber ? TextMask.getMaskedValue(phoneNumber, MASK) : "");
  const isComplete = value.length === LENGTH;
  const submit = (text: string) => {
    Keyboard.dismiss();
    Analytics.customEvent(EVENT.TAP_ON_GET_CODE);
    onPhone(text.replace(/\D/g, ""));
  };
  const change = (text: string) => {
    setValue(text);
    if (text.length !== LENGTH || text === value) return;
    Analytics.customEvent(EVENT.PHONE_NUMBER_ADD);
    if (!phoneNumber) submit(text);
  };
  return (
    <>
      <View style={styles.phone}>
        <Text style={styles.digits}>+7</Text>
        <TextInput
          autoFocus
          keyboardType="phone-pad"
          autoComplete="tel-national"
          textContentType="telephoneNumber"
          autoCorrect={false}
          mask={MASK}
          maxLength={LENGTH}
          initValue={value}
          placeholder="Ваш номер телефона"
          aria-label="Ваш номер телефона"
          style={[styles.digits, styles.field]}
          onChangeText={change}
        />
      </View>
      {phoneNumber ? (
        <Button main text="Получить код по СМС" disabled={!isComplete} onAction={() => submit(value)} />
      ) : null}
    </>
  );
}

const createStyles = (({ color, simple: { border, borderRadius, fontSize, fontWeight, indent, lineHeight } }) => ({
  phone: {
    flexDirection: "row",
    alignItems: "center",
    height: 56,
    gap: indent.s,
    paddingHorizontal: indent.l,
    borderWidth: border.normal,
    borderColor: color.GRAY_BORDER,
    borderRadius: borderRadius.m,
  },
  digits: { fontSize: fontSize.l, color: color.TEXT },
  field: { flex: 1, minWidth: 0, height: "100%" },
  small: {
    fontSize: fontSize.s,
    lineHeight: lineHeight.s,
    fontWeight: fontWeight.regular,
    textAlign: "center",
    color: color.SECONDARY_TEXT,
  },
  link: { color: color.MAIN },
})) satisfies StyleFactory;

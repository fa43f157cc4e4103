import { useState } from "react";
import { View } from "react-native";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { I } from "@/library/I";
import { Toast } from "@/library/Toast";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { Analytics } from "@/services/Analytics";
import { useActions } from "@/store/useActions";
import { IdentityLogin } from "./IdentityLogin";
import type { StepProps } from "./routes";
import { Step } from "./Step";
import { useIsShown } from "./useIsShown";

const EVENT = ANALYTICS_EVENT_TYPE;

/** The phone number belongs to an account: is it the user's? */
export function AccountStep({ given_name, family_name, phone, stack }: StepProps<"accountConfirm">) {
  const styles = useStyles(createStyles);
  const { kavoid } = useActions();
  const [isCreating, setCreating] = useState(false);
  const isShown = useIsShown();

  const confirm = () => {
    Analytics.customEvent(EVENT.ACCOUNT_CONFIRMATION_BY_USER);
    stack.push("kavoIdConfirm", {});
  };
  const recreate = async () => {
    Analytics.customEvent(EVENT.ACCOUNT_CONFIRMATION_OLD_PHONE_INACTIVE);
    setCreating(true);
    await kavoid.recreateUser({ isShown });
    setCreating(false);
  };
  const askToRecreate = () => {
    if (isCreating) return;
    Analytics.customEvent(EVENT.ACCOUNT_NOT_CONFIRMED_BY_USER);
    Toast.alert({
      typeIos: "alert",
      title: I.text("Старый телефон будет неактивен"),
      message: I.text(
        "Вы уже не сможете войти в аккаунт по указанному номеру телефона. Вы уверены, что хотите продолжить?",
      ),
      buttons: [
        { text: I.text("Отмена"), style: "default" },
        { text: I.text("Да, уверен"), style: "cancel", onPress: () => void recreate() },
      ],
      options: { cancelable: false },
    });
  };
  return (
    <Step isInner onLeave={stack.popToTop} title="Это ваш аккаунт?">
      <Text style={styles.account}>{[given_name, family_name].filter(Boolean).join(" ")}</Text>
      <Text style={styles.account}>{phone}</Text>
      <Button main text="Да, это я" disabled={isCreating} isLoadBar={isCreating} onAction={confirm} />
      <Button style={styles.other} onAction={askToRecreate}>
        <Text i18n style={styles.otherText}>
          Нет, создать новый аккаунт
        </Text>
      </Button>
    </Step>
  );
}

/** The user proves by the identity service that it is. */
export function IdentityStep({ stack }: StepProps<"kavoIdConfirm">) {
  const styles = useStyles(createStyles);
  return (
    <Step
      isInner
      onLeave={stack.pop}
      picture={images.IMG_ACCOUNT_NOT_CONFIRMED}
      title="Необходимо подтверждение"
      description="Мы очень ответственно относимся к безопасности данных наших пользователей. Авторизуйтесь по Каво ID, чтобы подтвердить что это ваш аккаунт"
    >
      <IdentityLogin isConfirming />
      <View style={styles.safe}>
        <Image source={images.IC_LOCK} color={styles.safeText.color} style={styles.lock} />
        <Text i18n style={styles.safeText}>
          {"Это безопасно и удобно. Ваши данные\nзащищены шифрованием"}
        </Text>
      </View>
    </Step>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, itemHeight, lineHeight } }) => ({
  account: { fontSize: fontSize.l, fontWeight: fontWeight.semibold, textAlign: "center", color: color.TEXT },
  other: { height: itemHeight.normal, alignItems: "center", justifyContent: "center" },
  otherText: { fontSize: fontSize.m, color: color.MAIN },
  safe: { flexDirection: "row", alignItems: "center", justifyContent: "center", gap: indent.s },
  lock: { width: 24, height: 24 },
  safeText: { fontSize: fontSize.s, lineHeight: lineHeight.s, color: color.SECONDARY_TEXT },
})) satisfies StyleFactory;

import { useEffect, useEffectEvent } from "react";
import { useSelector } from "react-redux";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { I } from "@/library/I";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { Analytics } from "@/services/Analytics";
import { Platform } from "@/services/Platform";
import type { RootState } from "@/store/types";
import { useActions } from "@/store/useActions";
import { EmployeeNumber } from "./EmployeeNumber";

const HOLD_MS = 3000;
/** How long the field for the employee's number stays. */
const FIELD_MS = 15 * 60 * 1000;
const BLOCKED = "Ввод табельного номера заблокирован";

interface FooterProps {
  isAd: boolean;
  /** Employees may enter their number, once they have held the line with the version. */
  hasNumberField: boolean;
  onSell(): unknown;
  /** With an empty text when the error is over. */
  onError(text: string): void;
  onShowTools(): void;
}

export function Footer({ isAd, hasNumberField, onSell, onError, onShowTools }: FooterProps) {
  const styles = useStyles(createStyles);
  const { profile } = useActions();
  const { isInputBlocked, isEmployeeNumberSent, isNumberSendError } = useSelector(
    ({ employee }: RootState) => employee,
  );
  const isChecked = hasNumberField && !isEmployeeNumberSent && isInputBlocked !== null;
  const isFieldShown = isChecked && !isInputBlocked;

  const reset = useEffectEvent(() => void profile.onResetEmployeeNumberInputBlocked());
  useEffect(() => reset(), []);
  const tell = useEffectEvent(onError);
  useEffect(() => {
    if (!isChecked) return tell("");
    tell(isInputBlocked ? I.text(BLOCKED) : isNumberSendError ? I.text("Ошибка, попробуйте еще раз") : "");
  }, [isChecked, isInputBlocked, isNumberSendError]);
  useEffect(() => {
    if (!isFieldShown) return;
    Analytics.customEvent(ANALYTICS_EVENT_TYPE.EMPLOYEE_NUMBER_INPUT_SHOW);
    const timer = setTimeout(reset, FIELD_MS);
    return () => clearTimeout(timer);
  }, [isFieldShown]);

  const hold = () => {
    if (isEmployeeNumberSent) onError(I.text(BLOCKED));
    else if (hasNumberField) void profile.onCheckEmployeeNumberInputBlocked();
  };
  return (
    <View style={styles.footer}>
      {isFieldShown ? (
        <EmployeeNumber onSend={profile.onSendEmployeeNumber} />
      ) : (
        <Button activeOpacity={hasNumberField ? 0.6 : 1} delayLongPress={HOLD_MS} onLongPress={hold}>
          <Text style={styles.line}>
            {I.text("Версия приложения: ")}
            {Platform.viewVersion}
          </Text>
        </Button>
      )}
      {Platform.BuildType.isProd ? null : (
        <Button activeOpacity={1} delayLongPress={HOLD_MS} onLongPress={onShowTools}>
          <Text style={styles.line}>{Platform.bundleId}</Text>
        </Button>
      )}
      {isAd ? <Button main text="Продать авто" style={styles.sell} onAction={() => onSell()} /> : null}
    </View>
  );
}

const createStyles = (({ color, simple: { fontSize, indent } }) => ({
  footer: { padding: indent.l },
  line: { textAlign: "center", fontSize: fontSize.s, color: color.TERTIARY_TEXT },
  sell: { marginTop: indent.xl },
})) satisfies StyleFactory;

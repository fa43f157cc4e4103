import { useEffect, useEffectEvent, useState } from "react";
import { Keyboard } from "react-native";
import { useSelector } from "react-redux";
import { al } from "@/library/al";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Text } from "@/library/UI/Text";
import { safeCall } from "@/library/Utils/timing";
import { useBurstGuard } from "@/platform/BurstGuard";
import { Analytics } from "@/services/Analytics";
import type { RootState } from "@/store/types";
import { useActions } from "@/store/useActions";
import { type IdentifierType, maskPlate, readCarNumber } from "../../carNumber";
import { refuse } from "../../refuse";
import { slDraft, slStatusAdSubmission } from "../../selectors";
import { ADSUBMISSION_CHECK_VIN } from "../../types";
import { STEPS, useWizard } from "../../wizard";
import { StepFrame } from "../StepFrame";
import { NumberPlate, VinField } from "./CheckVinField";
import { CheckResult } from "./CheckVinResult";

const EVENT = ANALYTICS_EVENT_TYPE;
const BURST_MS = 1000;

const slIsChecking = ({ loaded }: RootState) => Boolean(loaded[ADSUBMISSION_CHECK_VIN]);

const CAPTIONS = {
  vin: "Укажите VIN или номер кузова своего авто, и мы заполним основные данные за вас",
  regNumber: "Укажите госномер своего авто, и мы заполним основные данные за вас",
};

interface MainAction {
  text: string;
  /** Nobody is pushed to it. */
  isQuiet?: boolean;
  onAction(): void;
}

/** Finds the car by one of its numbers, so that its owner needn't type what others know. */
export function CheckVin() {
  const { goTo, isEdit } = useWizard();
  const { adsubmission } = useActions();
  const styles = useStyles(createStyles);
  const { MAIN } = useThemeColors();
  const status = useSelector(slStatusAdSubmission);
  useBurstGuard(status);
  const isChecking = useSelector(slIsChecking);
  const { vin, body_number = "", reg_number = "" } = useSelector(slDraft);

  const [type, setType] = useState<IdentifierType>(vin || body_number ? "vin" : "regNumber");
  const [numbers, setNumbers] = useState({ vin: vin ?? body_number, regNumber: maskPlate(reg_number) });
  const [error, setError] = useState("");
  const [isRegistered, setRegistered] = useState(true);
  // What was found belongs to the number that was asked about.
  const isLocked = isChecking || status === "success" || status === "noData";

  const begin = useEffectEvent(() => {
    void adsubmission.onWelcomeNext();
    // An old result says nothing without its number.
    if (!numbers[type]) void adsubmission.onResetVin();
  });
  useEffect(() => begin(), []);

  const change = (number: string) => {
    if (number === numbers[type]) return;
    setNumbers({ ...numbers, [type]: number });
    setError("");
    void adsubmission.onResetVin({ typed: type === "vin" ? { vin: number } : { reg_number: number } });
  };
  const switchType = () => {
    setType(type === "vin" ? "regNumber" : "vin");
    setError("");
    void adsubmission.onResetVin();
  };
  const read = () => {
    const read = readCarNumber(type, numbers[type]);
    if ("number" in read) return read.number;
    refuse();
    setError(read.error);
    return undefined;
  };
  const check = () => {
    const number = isChecking ? undefined : read();
    if (!number) return;
    Analytics.customEvent(EVENT.ADFORM_VIN_PRESS, { isEdit, type: Object.keys(number)[0] });
    void adsubmission.onCheckVin(number);
  };

  const openForm = (type: "auto" | "manually") => {
    void adsubmission.onPreFillForm({ type });
    void adsubmission.update({ lastStep: "data" });
    if (type === "manually") Analytics.customEvent(EVENT.ADFORM_MANUALLY_DATA, { isEdit });
    Analytics.customEvent(EVENT.ADFORM_STEP_VIN, { isEdit });
    goTo("addData");
  };
  const openEmpty = () => openForm("manually");
  const fillIn = () => {
    Keyboard.dismiss();
    if (status === "vinExist") return void adsubmission.onResumeDraft({ callback: openEmpty });
    if (status !== "limitRequest") return openEmpty();
    // There is no draft yet. The server makes one without looking for the car.
    const number = read();
    if (number) void adsubmission.onCheckVin({ ...number, notPrefill: true, onCreateDraftSuccess: openEmpty });
  };
  /** Impatient presses lead on once. */
  const once = (leave: () => void) => () => safeCall(`leave_${status}`, leave, BURST_MS);
  const ask = (why: Parameters<typeof adsubmission.onWriteMeneger>[0]) => {
    Analytics.customEvent(EVENT.ADFORM_ASK_HELPER, { type: isEdit });
    void adsubmission.onWriteMeneger(why);
  };

  const manually = { text: "Заполнить данные об авто вручную", isQuiet: true, onAction: once(fillIn) };
  const ways: Partial<Record<typeof status, MainAction>> = {
    success: { text: "Далее", onAction: once(() => openForm("auto")) },
    noData: manually,
    limitRequest: manually,
    avtoExist: { text: "Узнать у помощника", isQuiet: true, onAction: () => ask({ isAvtoExist: true }) },
    vinExist: { text: "Редактировать объявление", onAction: once(fillIn) },
  };
  const canCheck = type === "vin" || isRegistered;
  const first: MainAction = canCheck
    ? { text: "Проверить", onAction: check }
    : { text: "Ввести VIN", onAction: switchType };
  const { isQuiet, ...action } = ways[status] ?? first;

  return (
    <StepFrame
      title={STEPS.checkVin}
      bottom={
        <Button
          {...action}
          {...(isQuiet ? { around: true, color: MAIN, textStyle: styles.small } : { main: true })}
          keyDismiss
          isLoadBar={isChecking}
          accessibilityLabel={al("adsubmission", "bottomPanel", "button")}
        />
      }
    >
      <Text i18n style={[styles.caption, !canCheck && styles.dim]}>
        {CAPTIONS[type]}
      </Text>
      {type === "vin" ? (
        <VinField value={numbers.vin} error={error} disabled={isLocked} onChange={change} onSubmit={action.onAction} />
      ) : (
        <NumberPlate
          value={numbers.regNumber}
          error={error}
          disabled={isLocked}
          isRegistered={isRegistered}
          onChange={change}
          onRegistered={setRegistered}
        />
      )}
      {isChecking ? null : (
        <CheckResult
          key={status}
          status={status}
          type={type}
          canSwitch={canCheck}
          onSwitch={switchType}
          onFillIn={once(fillIn)}
          onAsk={ask}
        />
      )}
    </StepFrame>
  );
}

const createStyles = (({ color, simple: { fontSize, indent, lineHeight } }) => ({
  caption: { marginBottom: indent.l, fontSize: fontSize.m, lineHeight: lineHeight.l, color: color.TEXT },
  dim: { opacity: 0.2 },
  // The longest text has room on the narrowest screen.
  small: { fontSize: fontSize.s },
})) satisfies StyleFactory;

import { al } from "@/library/al";
import { I } from "@/library/I";
import { type StyleFactory, useStyles } from "@/library/theme";
import { ProgressBar } from "@/library/UI/ProgressBar";
import { View } from "@/library/UI/View";
import { STEP_NAMES, STEPS, type StepName } from "../wizard";
import { StepHeader } from "./StepHeader";

/** Above the steps of a new ad: which one it is, and how many are done. */
export function TopBar({ step, onClose }: { step: StepName; onClose(): void }) {
  const styles = useStyles(createStyles);
  const done = (STEP_NAMES.indexOf(step) + 1) / STEP_NAMES.length;
  return (
    <>
      <StepHeader noBorder title={STEPS[step]} isAsking={step !== "checkVin"} onClose={onClose} />
      <View accessibilityLabel={al("adsubmission", "progressbar", step)} style={styles.progress}>
        <ProgressBar aria-label={I.text("Заполнение объявления")} progressPercent={100 * done} duration={500} />
      </View>
    </>
  );
}

const createStyles = (({ color, simple: { indent } }) => ({
  progress: { paddingHorizontal: indent.l, paddingBottom: indent.s, backgroundColor: color.BACKGROUND_CONTRAST },
})) satisfies StyleFactory;

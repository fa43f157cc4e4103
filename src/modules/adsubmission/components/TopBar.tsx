import { al } from "@/library/al";
import { I } from "@/library/I";
import { StepProgress } from "@/library/screens/Steps";
import { STEP_NAMES, STEPS, type StepName } from "../wizard";
import { StepHeader } from "./StepHeader";

/** Above the steps of a new ad: which one it is, and how many are done. */
export function TopBar({ step, onClose }: { step: StepName; onClose(): void }) {
  return (
    <>
      <StepHeader noBorder title={STEPS[step]} isAsking={step !== "checkVin"} onClose={onClose} />
      <StepProgress
        done={(STEP_NAMES.indexOf(step) + 1) / STEP_NAMES.length}
        aria-label={I.text("Заполнение объявления")}
        accessibilityLabel={al("adsubmission", "progressbar", step)}
      />
    </>
  );
}

import { safeCall } from "@/library/Utils/timing";
import { type StepName, useWizard } from "../../wizard";

const BURST_MS = 1000;

/** Where a step leads: to its neighbours, or back to the preview that has opened it. */
export function useStepWay(before: StepName, next: StepName) {
  const { params, goTo } = useWizard();
  const { prevScreen } = params;
  return {
    isFromPreview: prevScreen !== undefined,
    submitText: prevScreen ? "Сохранить" : "Далее",
    goBack: () => goTo(prevScreen ?? before),
    /** Impatient presses lead on once. */
    goOn: (report?: () => void) =>
      safeCall(
        `step_${next}`,
        () => {
          report?.();
          goTo(prevScreen ?? next);
        },
        BURST_MS,
      ),
  };
}

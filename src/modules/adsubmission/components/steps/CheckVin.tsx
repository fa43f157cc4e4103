import { STEPS, useWizard } from "../../wizard";
import { StepFrame } from "../StepFrame";

export function CheckVin() {
  const { goTo } = useWizard();
  return <StepFrame title={STEPS.checkVin} submitText="Далее" onSubmit={() => goTo("addData")} />;
}

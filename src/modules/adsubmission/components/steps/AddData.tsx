import { STEPS, useWizard } from "../../wizard";
import { StepFrame } from "../StepFrame";

export function AddData() {
  const { goTo } = useWizard();
  return <StepFrame title={STEPS.addData} submitText="Далее" onSubmit={() => goTo("addOption")} />;
}

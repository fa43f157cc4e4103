import { STEPS, useWizard } from "../../wizard";
import { StepFrame } from "../StepFrame";

export function AddDescription() {
  const { goTo } = useWizard();
  return <StepFrame title={STEPS.addDescription} submitText="Далее" onSubmit={() => goTo("preview")} />;
}

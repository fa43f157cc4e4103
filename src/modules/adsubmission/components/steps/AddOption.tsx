import { STEPS, useWizard } from "../../wizard";
import { StepFrame } from "../StepFrame";

export function AddOption() {
  const { goTo } = useWizard();
  return <StepFrame title={STEPS.addOption} submitText="Далее" onSubmit={() => goTo("addCity")} />;
}

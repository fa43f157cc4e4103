import { STEPS, useWizard } from "../../wizard";
import { StepFrame } from "../StepFrame";

export function AddCity() {
  const { goTo } = useWizard();
  return <StepFrame title={STEPS.addCity} submitText="Далее" onSubmit={() => goTo("addPrice")} />;
}

import { STEPS, useWizard } from "../../wizard";
import { StepFrame } from "../StepFrame";

export function AddPrice() {
  const { goTo } = useWizard();
  return <StepFrame title={STEPS.addPrice} submitText="Далее" onSubmit={() => goTo("addPhoto")} />;
}

import { STEPS, useWizard } from "../../wizard";
import { StepFrame } from "../StepFrame";

export function AddPhoto() {
  const { goTo } = useWizard();
  return <StepFrame title={STEPS.addPhoto} submitText="Далее" onSubmit={() => goTo("addDescription")} />;
}

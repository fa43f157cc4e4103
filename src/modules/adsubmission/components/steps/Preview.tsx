import { STEPS, useWizard } from "../../wizard";
import { StepFrame } from "../StepFrame";

export function Preview() {
  const { goTo } = useWizard();
  return <StepFrame title={STEPS.preview} submitText="Далее" onSubmit={() => goTo("preview")} />;
}

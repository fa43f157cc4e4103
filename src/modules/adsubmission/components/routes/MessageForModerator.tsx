import { Screen } from "@/library/UI/Screen";
import { useWizard } from "../../wizard";

export function MessageForModerator() {
  const { back } = useWizard();
  return <Screen title="MessageForModerator" onBack={back} />;
}

import { Screen } from "@/library/UI/Screen";
import { useWizard } from "../../wizard";

export function Documents() {
  const { back } = useWizard();
  return <Screen title="Documents" onBack={back} />;
}

import { Screen } from "@/library/UI/Screen";
import type { WizardRoutes } from "../../wizard";

export function PickerList({ title, onBack }: WizardRoutes["list"] & { onBack(): void }) {
  return <Screen title={title} onBack={onBack} />;
}

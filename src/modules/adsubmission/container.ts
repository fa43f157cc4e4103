import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";
import { registerGroupMethods } from "@/store/methods";
import { adsubmissionActions } from "./actions";

declare module "@/store/methods" {
  interface MethodRegistry {
    adsubmission: typeof adsubmissionActions;
    StepCheckVinV2: typeof adsubmissionActions;
    StepAddData: typeof adsubmissionActions;
    StepAddOption: typeof adsubmissionActions;
    StepAddCity: typeof adsubmissionActions;
    StepAddPrice: typeof adsubmissionActions;
    StepAddPhoto: typeof adsubmissionActions;
    StepAddDescription: typeof adsubmissionActions;
    StepPreview: typeof adsubmissionActions;
    List: typeof adsubmissionActions;
    AddMessage: typeof adsubmissionActions;
    AddOption: typeof adsubmissionActions;
  }
}

export const AdsubmissionScreen = bind(
  () => ({}),
  adsubmissionActions,
  "adsubmission",
)(lazyScreen(() => import("./Screen")));

for (const name of [
  "StepCheckVinV2",
  "StepAddData",
  "StepAddOption",
  "StepAddCity",
  "StepAddPrice",
  "StepAddPhoto",
  "StepAddDescription",
  "StepPreview",
  "List",
  "AddMessage",
  "AddOption",
]) {
  registerGroupMethods(name, adsubmissionActions);
}

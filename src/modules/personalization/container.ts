import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";
import { personalizationActions } from "./actions";

declare module "@/store/methods" {
  interface MethodRegistry {
    personalization: typeof personalizationActions;
  }
}

export const PersonalizationScreen = bind(
  () => ({}),
  personalizationActions,
  "personalization",
)(lazyScreen(() => import("./Screen")));

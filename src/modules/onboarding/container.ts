import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";

export const OnboardingScreen = bind(() => ({}), {}, "onboarding")(lazyScreen(() => import("./Screen")));

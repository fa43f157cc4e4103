import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";

export const CaptchaScreen = bind(() => ({}), {}, "captcha")(lazyScreen(() => import("./Screen")));

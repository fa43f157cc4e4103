import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";

export const InsurePaymentSuccessScreen = bind(
  () => ({}),
  {},
  "insurePaymentSuccess",
)(lazyScreen(() => import("./Screen")));

import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";

export const EnterNameScreen = bind(() => ({}), {}, "entername")(lazyScreen(() => import("./Screen")));
export const AccountNotConfirmedScreen = bind(
  () => ({}),
  {},
  "accountNotConfirmed",
)(lazyScreen(() => import("./AccountNotConfirmed")));
export const DeactivateAccountScreen = bind(
  () => ({}),
  {},
  "deactivateaccount",
)(lazyScreen(() => import("./DeactivateAccount")));
export const OutdatedAccountScreen = bind(
  () => ({}),
  {},
  "outdatedaccount",
)(lazyScreen(() => import("./OutdatedAccount")));
export const BlockedInputInfoScreen = bind(
  () => ({}),
  {},
  "blockedinputinfo",
)(lazyScreen(() => import("./BlockedInputInfo")));

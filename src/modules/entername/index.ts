export {
  AccountNotConfirmedScreen,
  BlockedInputInfoScreen,
  DeactivateAccountScreen,
  EnterNameScreen,
  OutdatedAccountScreen,
} from "./container";
export * from "./types";

export {
  AccountNotConfirmedScreen,
  BlockedInputInfoScreen,
  DeactivateAccountScreen,
  OutdatedAccountScreen,
} from "./AccountScreens";
export { enternameActions } from "./actions";
export { EnterNameScreen } from "./EnterNameScreen";

export { secondCallFormActions } from "./actions";
export { SecondCallFormScreen } from "./SecondCallFormScreen";

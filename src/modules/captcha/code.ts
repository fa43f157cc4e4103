export { captchaActions } from "./actions";
export { CaptchaScreen } from "./CaptchaScreen";

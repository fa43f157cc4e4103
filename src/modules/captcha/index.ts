export { CaptchaScreen } from "./container";
export * from "./types";

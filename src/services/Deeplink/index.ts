export { DEEPLINK_OPEN_WEBVIEW } from "@/store/app/types";
export { foreignHost, isOwnPage, restBehind, spellOut } from "./addresses";
export { Deeplink, DeeplinkService, deeplinkEventEmitter } from "./DeeplinkService";
export * from "./routes";

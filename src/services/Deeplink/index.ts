export { DEEPLINK_OPEN_WEBVIEW } from "@/store/app/types";
export { Deeplink, DeeplinkService, deeplinkEventEmitter } from "./DeeplinkService";
export * from "./routes";

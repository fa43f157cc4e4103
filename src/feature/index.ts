export { type Effect, type Feature, on } from "./Feature";
export { joinFeatures, type KeysOf, type Missing } from "./joinFeatures";
export { fetchLaterCode, laterCode } from "./laterCode";
export * from "./navigation";
export { event, jsonText, reportCarView, withVideo } from "./reports";
export type { Given } from "./screens";
export { type Link, linkText, sends } from "./sends";
export { shows } from "./shows";

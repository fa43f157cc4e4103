export { YouTubeVideoScreen } from "./container";
export * from "./types";

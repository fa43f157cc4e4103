export { GalleryScreen } from "./container";
export * from "./types";

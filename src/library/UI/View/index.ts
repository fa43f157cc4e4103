export type { KitViewProps } from "./types";
export { View } from "./View";

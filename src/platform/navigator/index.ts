export { NavigatorRoot } from "./NavigatorRoot";
export { navigator } from "./navigator";
export type * from "./types";

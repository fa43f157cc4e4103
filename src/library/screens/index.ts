export { BindComponent, type ScreenProps } from "./BindComponent";
export { BindSimple } from "./BindSimple";
export { InnerStack, type InnerStackOf, type RouteProps } from "./InnerStack";
export { type LazyOptions, lazyScreen } from "./lazyScreen";
export { Section } from "./Section";

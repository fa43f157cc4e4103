export { BindComponent, type ScreenOptions, type ScreenProps } from "./BindComponent";
export { BindSimple } from "./BindSimple";
export { lazyScreen } from "./lazyScreen";
export { Section } from "./Section";

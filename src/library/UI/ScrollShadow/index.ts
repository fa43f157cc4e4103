export { ScrollShadow, type ScrollShadowProps } from "./ScrollShadow";

export { HorizontalCollaps, type HorizontalCollapsProps } from "./HorizontalCollaps";

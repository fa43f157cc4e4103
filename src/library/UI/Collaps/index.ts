export { Collaps, type CollapsProps } from "./Collaps";

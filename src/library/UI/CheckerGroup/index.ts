export { type CheckerElement, CheckerGroup, type CheckerGroupProps } from "./CheckerGroup";

export { IconsSVG } from "./IconsSVG";
export { Svg } from "./Svg";

export { getRgb } from "./getRgb";
export { LinearGradient, type LinearGradientProps } from "./LinearGradient";

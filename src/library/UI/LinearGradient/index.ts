export { getRgb } from "./getRgb";
export { DOWNWARDS, LinearGradient, type LinearGradientProps, RIGHTWARDS } from "./LinearGradient";

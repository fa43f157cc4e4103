/** What drawings are made of. */
export { Defs, default as Canvas, Line, LinearGradient, Path, Rect, Stop, type SvgProps } from "react-native-svg";

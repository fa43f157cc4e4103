export type { ActionButtonProps } from "./ActionButton";
export { type FloatedAction, FloatedHeader, type FloatedHeaderProps, type StatusBarTheme } from "./FloatedHeader";
export { DEFAULT_ICON_SIZE } from "./styles";

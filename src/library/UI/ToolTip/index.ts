export { ToolTip, type ToolTipContent, type ToolTipProps } from "./ToolTip";

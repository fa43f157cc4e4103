export { DUZTooltip, type DUZTooltipProps } from "./DUZTooltip";

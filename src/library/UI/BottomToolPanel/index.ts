export { BottomToolPanel, type BottomToolPanelProps } from "./BottomToolPanel";

export { SelectedText, type SelectedTextProps } from "./SelectedText";

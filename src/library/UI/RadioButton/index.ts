export { RadioButton, type RadioButtonProps } from "./RadioButton";
export type { ChoiceMap, RadioItem } from "./types";

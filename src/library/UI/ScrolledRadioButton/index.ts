export { type Chip, ScrolledRadioButton, type ScrolledRadioButtonProps } from "./ScrolledRadioButton";

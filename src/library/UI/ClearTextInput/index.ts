export { ClearTextInput, type ClearTextInputProps } from "./ClearTextInput";

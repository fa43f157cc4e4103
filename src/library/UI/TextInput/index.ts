export { type KitTextInputProps, TextInput, type TextInputHandle } from "./TextInput";
export { type Mask, TextMask } from "./TextMask";

export type { Mask } from "./mask";
export { type KitTextInputProps, TextInput, type TextInputHandle } from "./TextInput";
export { TextMask } from "./TextMask";

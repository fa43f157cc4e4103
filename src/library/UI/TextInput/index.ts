export { type Mask, TextMask } from "@/library/Utils/TextMask";
export { type KitTextInputProps, TextInput, type TextInputHandle } from "./TextInput";

export { type DocKey, DocList, type DocListProps, type DocSlot, type DocSlots, type LoadDoc } from "./DocList";
export { FileSelector, type FileSelectorHandle, type FileSelectorProps } from "./FileSelector";
export { ImageInput, type ImageInputProps } from "./ImageInput";
export { usePhotoPicker } from "./usePhotoPicker";

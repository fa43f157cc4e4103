export { DocList, type DocListProps } from "./DocList";
export { FileSelector, type FileSelectorHandle, type FileSelectorProps } from "./FileSelector";
export { ImageInput, type ImageInputProps } from "./ImageInput";
export type { DocKey, DocSlot, DocSlots, LoadDoc } from "./types";

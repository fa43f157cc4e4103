export { type DocKey, DocList, type DocListProps, type DocSlot, type DocSlots, type LoadDoc } from "./DocList";
export { FileSelector, type FileSelectorHandle, type FileSelectorProps } from "./FileSelector";
export { AddTile, ImageInput, type ImageInputProps } from "./ImageInput";
export { PhotoTile, TileButton } from "./PhotoTile";
export { usePhotoPicker } from "./usePhotoPicker";

export { type DocKey, DocList, type DocSlots, type LoadDoc } from "./DocList";
export { FileSelector } from "./FileSelector";
export { AddTile, ImageInput } from "./ImageInput";
export { PhotoTile, TileButton } from "./PhotoTile";
export { usePhotoPicker } from "./usePhotoPicker";

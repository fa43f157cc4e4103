export { Gallery, type GalleryProps } from "./Gallery";
export { type GalleryItem, GalleryItemType } from "./types";

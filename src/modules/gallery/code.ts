export { galleryActions } from "./actions";
export { GalleryScreen } from "./GalleryScreen";

export const GALLERY_CLOSE = "Gallery/GALLERY_CLOSE";

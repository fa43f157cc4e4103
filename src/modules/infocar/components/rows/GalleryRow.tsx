export const GalleryRow = () => null;

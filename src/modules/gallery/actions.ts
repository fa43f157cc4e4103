import { sends } from "@/feature";
import { GALLERY_CLOSE } from "./types";

export const galleryActions = { onClose: sends(GALLERY_CLOSE) };

declare module "@/store/methods" {
  interface MethodRegistry {
    gallery: typeof galleryActions;
  }
}

import { sends } from "@/feature";
import { GALLERY_CLOSE } from "./types";

export const galleryActions = { onClose: sends(GALLERY_CLOSE) };

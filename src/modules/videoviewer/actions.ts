import { sends } from "@/feature";
import { VIDEOVIEWER_CLOSE } from "./types";

export const videoviewerActions = { onClose: sends(VIDEOVIEWER_CLOSE) };

import { sends } from "@/feature";
import { VIDEOVIEWER_CLOSE } from "./types";

export const videoviewerActions = { onClose: sends(VIDEOVIEWER_CLOSE) };

declare module "@/store/methods" {
  interface MethodRegistry {
    videoviewer: typeof videoviewerActions;
  }
}

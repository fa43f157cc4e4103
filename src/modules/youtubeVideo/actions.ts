import { sends } from "@/feature";
import { type EmbeddedVideo, YOUTUBE_VIDEO_CLOSE, YOUTUBE_VIDEO_OPEN } from "./types";

export const youtubeVideoActions = {
  onOpen: sends(YOUTUBE_VIDEO_OPEN, (video: EmbeddedVideo) => video),
  onClose: sends(YOUTUBE_VIDEO_CLOSE),
};

declare module "@/store/methods" {
  interface MethodRegistry {
    youtubeVideo: typeof youtubeVideoActions;
  }
}

import { dismissModal, type Feature, fullScreen, galleryLook, laterCode, light, modal } from "@/feature";
import { youtubeVideoActions } from "./actions";
import { YOUTUBE_VIDEO_CLOSE, YOUTUBE_VIDEO_OPEN } from "./types";

/** A video of a public service. */
export const youtubeVideo = {
  actions: { youtubeVideo: youtubeVideoActions },
  screens: { youtubeVideo: laterCode(() => import("./code")).screen("YouTubeVideoScreen", { isClear: true }) },
  nav: {
    [YOUTUBE_VIDEO_OPEN]: modal("youtubeVideo", {
      options: () => ({ ...fullScreen, ...light, ...galleryLook() }),
      properties: ({ videoId, title, onVideoEnd }) => ({ videoId, title, onVideoEnd }),
    }),
    [YOUTUBE_VIDEO_CLOSE]: dismissModal("youtubeVideo"),
  },
} satisfies Feature;

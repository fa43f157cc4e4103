import { dismissModal, type Feature, fullScreen, galleryLook, light, modal, notBuiltScreen } from "@/feature";
import { YOUTUBE_VIDEO_CLOSE, YOUTUBE_VIDEO_OPEN } from "./types";

/** A video of a public service. */
export const youtubeVideo = {
  screens: { youtubeVideo: notBuiltScreen("youtubeVideo", YOUTUBE_VIDEO_CLOSE) },
  nav: {
    [YOUTUBE_VIDEO_OPEN]: modal("youtubeVideo", {
      options: () => ({ ...fullScreen, ...light, ...galleryLook() }),
      properties: (payload) => payload,
    }),
    [YOUTUBE_VIDEO_CLOSE]: dismissModal("youtubeVideo"),
  },
} satisfies Feature;

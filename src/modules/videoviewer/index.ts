import { dismissModal, type Feature, fades, laterCode, light, modal, overContext } from "@/feature";
import { CHAT_OPEN_VIDEO } from "@/modules/chat/types";
import { VIDEOVIEWER_CLOSE } from "./types";

const { group, screen } = laterCode(() => import("./code"));

/** A video as large as the screen. */
export const videoviewer = {
  actions: { videoviewer: group("videoviewerActions") },
  screens: { videoviewer: screen("VideoviewerScreen", { isClear: true }) },
  nav: {
    [CHAT_OPEN_VIDEO]: modal("videoviewer", {
      options: { ...overContext, ...light, ...fades, navigationBar: { backgroundColor: "black" } },
      properties: ({ source, width, height, pageX, pageY, onShare }) => ({
        source,
        width,
        height,
        pageX,
        pageY,
        onShare,
      }),
    }),
    [VIDEOVIEWER_CLOSE]: dismissModal("videoviewer", { navigationBar: { backgroundColor: "white" } }),
  },
} satisfies Feature;

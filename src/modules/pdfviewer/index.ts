import {
  dark,
  dismissModal,
  type Feature,
  type Link,
  linkText,
  modal,
  notBuiltScreen,
  on,
  overContext,
  sends,
} from "@/feature";
import { CHAT_OPEN_PDF } from "@/modules/chat/types";
import { INFOCAR_OPEN_PDF } from "@/modules/infocar/types";
import { Platform } from "@/services/Platform";
import { PDFVIEWER_CLOSE, PDFVIEWER_OPEN } from "./types";

const actions = {
  onInitDeeplink: sends(PDFVIEWER_OPEN, (link: Link) => ({
    title: linkText(link, "title") || link.infoUrl.ending || link.infoUrl.url,
    source: { uri: link.infoUrl.url },
  })),
};

declare module "@/store/methods" {
  interface MethodRegistry {
    pdfviewer: typeof actions;
  }
}

/** Documents. */
export const pdfviewer = {
  actions: { pdfviewer: actions },
  screens: { pdfviewer: notBuiltScreen("pdfviewer", PDFVIEWER_CLOSE) },
  nav: {
    ...on(
      [CHAT_OPEN_PDF, PDFVIEWER_OPEN, INFOCAR_OPEN_PDF],
      modal("pdfviewer", {
        options: () => ({ ...(Platform.PlatformType.isIos ? {} : overContext), ...dark }),
        properties: ({ title, source }) => ({ title, source }),
      }),
    ),
    [PDFVIEWER_CLOSE]: dismissModal("pdfviewer"),
  },
  links: { urlsPdfViewer: actions.onInitDeeplink },
} satisfies Feature;

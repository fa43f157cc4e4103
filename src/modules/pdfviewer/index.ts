import { dark, dismissModal, type Feature, laterCode, modal, on, overContext } from "@/feature";
import { CHAT_OPEN_PDF } from "@/modules/chat/types";
import { INFOCAR_OPEN_PDF } from "@/modules/infocar/types";
import { Platform } from "@/services/Platform";
import { pdfviewerActions } from "./actions";
import { PDFVIEWER_CLOSE, PDFVIEWER_OPEN } from "./types";

/** Documents. */
export const pdfviewer = {
  actions: { pdfviewer: pdfviewerActions },
  screens: { pdfviewer: laterCode(() => import("./code")).screen("PdfviewerScreen") },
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
  links: { urlsPdfViewer: pdfviewerActions.onInitDeeplink },
} satisfies Feature;

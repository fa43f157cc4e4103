import { dismissModal, type Feature, laterCode, modal, on } from "@/feature";
import { CHAT_OPEN_FILE_VIEW } from "@/modules/chat/types";
import { INFOCAR_OPEN_FILE_VIEWER } from "@/modules/infocar/types";
import { FILEVIEWER_CLOSE } from "./types";

const { group, screen } = laterCode(() => import("./code"));
const actions = group("fileviewerActions");

/** Files that another app of the phone opens. */
export const fileviewer = {
  actions: { fileviewer: actions },
  screens: { fileviewer: screen("FileviewerScreen") },
  personal: ["fileviewer"],
  nav: {
    ...on(
      [INFOCAR_OPEN_FILE_VIEWER, CHAT_OPEN_FILE_VIEW],
      modal("fileviewer", {
        options: { statusBar: { style: "dark", visible: true } },
        properties: ({ size, fileName, fileType, uri, pathLocalFile, sizeInfo }) => ({
          size,
          fileName,
          fileType,
          uri,
          pathLocalFile,
          sizeInfo,
        }),
      }),
    ),
    [FILEVIEWER_CLOSE]: dismissModal("fileviewer"),
  },
  links: { urlsFileViewer: actions.onInitDeeplink },
} satisfies Feature;

import { type Link, linkText, sends } from "@/feature";
import { getUrlParams } from "@/library/Utils/urls";
import { PDFVIEWER_CLOSE, PDFVIEWER_OPEN } from "./types";

export const pdfviewerActions = {
  onInitDeeplink: sends(PDFVIEWER_OPEN, (link: Link) => ({
    title: linkText(link, "title") || getUrlParams(link.infoUrl.url).ending || link.infoUrl.url,
    source: { uri: link.infoUrl.url },
  })),
  onClose: sends(PDFVIEWER_CLOSE),
};

declare module "@/store/methods" {
  interface MethodRegistry {
    pdfviewer: typeof pdfviewerActions;
  }
}

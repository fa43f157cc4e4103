import { type Link, sends } from "../../sends";
import { PDFVIEWER_OPEN } from "../types";

export const pdfviewerActions = {
  onInitDeeplink: sends<Link>(PDFVIEWER_OPEN, ({ infoUrl }) => ({
    title: infoUrl.parameters.title || infoUrl.ending || infoUrl.url,
    source: { uri: infoUrl.url },
  })),
};

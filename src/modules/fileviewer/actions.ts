import { type Link, linkText, sends } from "@/feature";
import { File } from "@/library/File";
import { getUrlParams } from "@/library/Utils/urls";
import type { Action } from "@/store/types";
import { FILEVIEWER_CLOSE } from "./types";

/** Downloads the file and leaves it to an app of the phone. */
const onInitDeeplink: Action<Link> = (link) => async () => {
  const { url } = link.infoUrl;
  await File.openDocFile(url, linkText(link, "fileName") || getUrlParams(url).ending);
};

export const fileviewerActions = { onInitDeeplink, onClose: sends(FILEVIEWER_CLOSE) };

declare module "@/store/methods" {
  interface MethodRegistry {
    fileviewer: typeof fileviewerActions;
  }
}

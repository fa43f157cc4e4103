import { type Link, linkText, sends } from "@/feature";
import { File } from "@/library/File";
import type { Action } from "@/store/types";
import { FILEVIEWER_CLOSE } from "./types";

/** Downloads the file and leaves it to an app of the phone. */
const onInitDeeplink: Action<Link> = (link) => async () => {
  const { url, ending } = link.infoUrl;
  await File.openDocFile(url, linkText(link, "fileName") || ending);
};

export const fileviewerActions = { onInitDeeplink, onClose: sends(FILEVIEWER_CLOSE) };

declare module "@/store/methods" {
  interface MethodRegistry {
    fileviewer: typeof fileviewerActions;
  }
}

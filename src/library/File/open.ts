import { I } from "@/library/I";
import { log } from "@/library/log";
import { Toast } from "@/library/Toast";
import { fileNameOf } from "@/platform/fileName";
import { files } from "@/platform/files";
import { links } from "@/platform/links";
import { Platform } from "@/services/Platform";

type NoViewer = (path?: string, result?: { bytesWritten: number }) => void;

const NO_APP = "Error: No app associated with this mime type";

const targetOf = (name: string): string => `${files.documentsDir}/${fileNameOf(name)}`;

/** Android needs the scheme to recognize a path. */
const localPath = (path: string): string =>
  Platform.PlatformType.isIos || /^[a-z]+:/i.test(path) ? path : `file://${path}`;

const sayNotOpened = (): void => Toast.short(I.text("Не удается открыть файл"));

/**
 * Downloads a document and leaves it to an app of the user's choice, if he still wants it. Without one, `onNoViewer` gets
 * the file.
 */
export async function openDocFile(
  url: string,
  displayName: string,
  onDismiss?: () => void,
  onNoViewer: NoViewer = sayNotOpened,
  isWanted = () => true,
): Promise<void> {
  log("@file", "openDocFile", url, displayName);
  const target = targetOf(displayName);
  Toast.short(I.text("Началась загрузка файла "));
  let result: { bytesWritten: number } | undefined;
  try {
    result = await files.download(url, target);
  } catch (error) {
    log("@file", "openDocFile", "not downloaded", String(error));
    if (isWanted()) onNoViewer();
    return;
  }
  // Its user may have signed out.
  if (!isWanted()) return files.remove((name) => name === fileNameOf(displayName));
  if (!result) {
    await links.open(url);
    return;
  }
  const options = {
    displayName,
    chooser: true,
    onDismiss() {
      log("@file", "openDocFile", "dismissed");
      onDismiss?.();
    },
  } as const;
  files.view(target, options).catch((error) => {
    log("@file", "openDocFile", "not shown", String(error));
    if (String(error) === NO_APP && Platform.PlatformType.isAndroid) onNoViewer(target, result);
  });
}

/** Null when there is nothing to share. */
export async function shareFile(
  isDownload: boolean,
  uri: string | null | undefined,
  fileName: string,
  fileType?: string,
): Promise<unknown> {
  log("@file", "shareFile", isDownload, uri, fileName, fileType);
  if (!uri) return null;
  const share = (path: string) =>
    files.share({ title: fileName, type: fileType, url: localPath(path), filename: fileNameOf(fileName) });

  if (/^https?:/i.test(uri)) {
    if (!isDownload) return files.share({ title: fileName, url: uri });
    const target = targetOf(fileName);
    Toast.short("Началась загрузка файла");
    const result = await files.download(uri, target).catch(() => null);
    if (result) return share(target);
    if (result === undefined) await links.open(uri);
    return null;
  }
  if (!uri.startsWith("content://")) return share(uri);
  // A file that belongs to another app can't be shared directly.
  const copy = targetOf(fileName);
  await files.copy(uri, copy);
  return share(copy);
}

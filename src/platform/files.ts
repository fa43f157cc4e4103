import { Directory, File, Paths } from "expo-file-system";
import { startActivityAsync } from "expo-intent-launcher";
import { shareAsync } from "expo-sharing";
import { Platform, Share } from "react-native";
import { fileNameOf } from "./fileName";
import { underSystemPage } from "./phone/systemPages";
import type { Files } from "./types";

/** Android's FLAG_GRANT_READ_URI_PERMISSION. */
const GRANT_READING = 1;
const NO_APP = "No app associated with this mime type";

/** Apart from what libraries keep for the app: who sends a file chooses its name. */
const documents = new Directory(Paths.document, "documents");
/** A plain path, without "file://" at its start and without a slash at its end. */
const documentsDir = decodeURIComponent(documents.uri)
  .replace(/^file:\/\//, "")
  .replace(/\/+$/, "");

const documentFile = (path: string): File => {
  documents.create({ idempotent: true });
  return new File(documents, fileNameOf(path));
};

/** Any file that the app may read: one of its documents by path, or what a picker or another app gave it. */
export const fileAt = (address: string): File => {
  const path = address.replace(/^file:\/\//, "");
  if (path.startsWith(`${documentsDir}/`)) return documentFile(path);
  return new File(address.startsWith("/") ? `file://${address}` : address);
};

export const appendText = async (name: string, text: string): Promise<void> => {
  const file = documentFile(name);
  if (!file.exists) file.create();
  file.write(text, { append: true });
};

export const files: Files = {
  documentsDir,
  list: async () => documents.list().map(({ name }) => ({ name })),
  async remove(isUnwanted) {
    if (!documents.exists) return;
    for (const file of documents.list()) if (isUnwanted(file.name)) file.delete();
  },
  async download(url, to) {
    // Unless somebody wants to hear of its progress, Android loads it on the thread that all other requests wait for.
    const onProgress = () => undefined;
    const file = await File.downloadFileAsync(url, documentFile(to), { idempotent: true, onProgress });
    return { bytesWritten: file.size };
  },
  copy: (from, to) => fileAt(from).copy(documentFile(to), { overwrite: true }),
  isThere: async (address) => !address.startsWith("file:") || fileAt(address).exists,
  async view(path, { displayName, onDismiss }) {
    const file = fileAt(path);
    if (Platform.OS === "android") {
      // The system would offer to install it.
      if (/\.apk$/i.test(file.name)) throw new Error(NO_APP);
      await startActivityAsync("android.intent.action.VIEW", {
        data: file.contentUri,
        type: file.type,
        flags: GRANT_READING,
      }).catch(() => {
        throw new Error(NO_APP);
      });
    } else {
      // The share sheet of iOS offers a preview as well as the apps that can open the file.
      await underSystemPage(() => shareAsync(file.uri, { dialogTitle: displayName }));
    }
    onDismiss();
  },
  async shareLink(url) {
    await underSystemPage(() => Share.share({ message: url }));
    return true;
  },
  async share({ title, url, urls, type }) {
    for (const address of urls ?? (url ? [url] : [])) {
      await underSystemPage<unknown>(() => {
        if (/^https?:/.test(address)) return Share.share({ title, message: address });
        // A picked file may know only its kind, "images", by which Android finds no app.
        const mimeType = type?.includes("/") ? type : undefined;
        return shareAsync(fileAt(address).uri, { mimeType, dialogTitle: title });
      });
    }
    return { success: true };
  },
};

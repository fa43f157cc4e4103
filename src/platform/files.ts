import { File, Paths } from "expo-file-system";
import { startActivityAsync } from "expo-intent-launcher";
import { shareAsync } from "expo-sharing";
import { Platform, Share } from "react-native";
import { documentFile, documentsDir, fileAt } from "./phone/documents";
import type { Files } from "./types";

const GRANT_READING = 1;

export const files: Files = {
  documentsDir,
  list: async () => Paths.document.list().map(({ name }) => ({ name })),
  async download(url, to) {
    const file = await File.downloadFileAsync(url, documentFile(to), { idempotent: true });
    return { bytesWritten: file.size };
  },
  copy: (from, to) => fileAt(from).copy(documentFile(to), { overwrite: true }),
  async view(path, { displayName, onDismiss }) {
    const file = fileAt(path);
    if (Platform.OS === "android") {
      await startActivityAsync("android.intent.action.VIEW", {
        data: file.contentUri,
        type: file.type,
        flags: GRANT_READING,
      }).catch(() => {
        throw new Error("No app associated with this mime type");
      });
    } else {
      // The sheet of iOS offers its own preview beside the apps that can open the file.
      await shareAsync(file.uri, { dialogTitle: displayName });
    }
    onDismiss();
  },
  async share({ title, url, urls, type }) {
    for (const address of urls ?? (url ? [url] : [])) {
      if (/^https?:/.test(address)) await Share.share({ title, message: address });
      else await shareAsync(fileAt(address).uri, { mimeType: type, dialogTitle: title });
    }
    return { success: true };
  },
};

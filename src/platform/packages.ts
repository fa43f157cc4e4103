import { File, Paths } from "expo-file-system";
import { startActivityAsync } from "expo-intent-launcher";
import { fileNameOf } from "./fileName";
import type { PackageProgress, Packages } from "./types";

const GRANT_READING = 1;

const listeners = new Set<(event: PackageProgress) => void>();
const report = (event: PackageProgress): void => {
  for (const listener of listeners) listener(event);
};

const download = async (address: unknown): Promise<void> => {
  report({ status: "Start", progress: 0 });
  try {
    if (typeof address !== "string" || !address.startsWith("https://")) throw new Error("Not a safe address");
    const name = fileNameOf(new URL(address).pathname);
    await File.downloadFileAsync(address, new File(Paths.cache, name), {
      idempotent: true,
      onProgress: ({ bytesWritten, totalBytes }) => {
        if (totalBytes > 0) report({ status: "Downloading", progress: Math.round((bytesWritten / totalBytes) * 100) });
      },
    });
    report({ status: "End", progress: 100, apkFileName: name });
  } catch {
    report({ status: "Error", progress: 0 });
  }
};

/** The system itself asks the user, and refuses a package that another maker has signed. */
export const packages: Packages = {
  downloadApp: ({ url }) => {
    download(url);
  },
  installApp: (name) =>
    startActivityAsync("android.intent.action.VIEW", {
      data: new File(Paths.cache, fileNameOf(name)).contentUri,
      type: "application/vnd.android.package-archive",
      flags: GRANT_READING,
    }),
  onProgress(listener) {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
  // The store's own kit isn't part of this build: its update flows never start.
  ruStore: {
    startUpdateFlowSilent: async () => false,
    startUpdateFlowFlexible: async () => false,
    startUpdateFlowImmediate: async () => false,
  },
  onRuStore: () => () => {},
};

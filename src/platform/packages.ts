import { applicationId } from "expo-application";
import { CryptoDigestAlgorithm, digest } from "expo-crypto";
import { File, FileMode, Paths } from "expo-file-system";
import { startActivityAsync } from "expo-intent-launcher";
import { fileNameOf } from "./fileName";
import { createListeners } from "./listeners";
import { packageIdOf } from "./phone/packageId";
import type { PackageProgress, Packages } from "./types";

/** Android's FLAG_GRANT_READ_URI_PERMISSION. */
const GRANT_READING = 1;

const { add: onProgress, emit: report } = createListeners<PackageProgress>();

const toHex = (bytes: ArrayBuffer): string =>
  Array.from(new Uint8Array(bytes), (byte) => byte.toString(16).padStart(2, "0")).join("");

/**
 * Accepts only an update of this app. The signature needs no check: Android itself refuses to replace an app with a
 * package that was signed with another key.
 */
const check = async (file: File, sha256: unknown): Promise<void> => {
  const handle = file.open(FileMode.ReadOnly);
  try {
    const read = (offset: number, length: number) => {
      handle.offset = offset;
      return handle.readBytes(length);
    };
    if (packageIdOf({ size: file.size, read }) !== applicationId) throw new Error("The package of another app");
  } finally {
    handle.close();
  }
  if (!sha256) return;
  const found = toHex(await digest(CryptoDigestAlgorithm.SHA256, await file.bytes()));
  if (found !== String(sha256).toLowerCase()) throw new Error("Not the package that was announced");
};

const download = async (address: unknown, sha256: unknown): Promise<void> => {
  report({ status: "Start", progress: 0 });
  try {
    if (typeof address !== "string" || !address.startsWith("https://")) throw new Error("Not a safe address");
    const name = fileNameOf(new URL(address).pathname);
    const file = await File.downloadFileAsync(address, new File(Paths.cache, name), {
      idempotent: true,
      onProgress: ({ bytesWritten, totalBytes }) => {
        if (totalBytes > 0) report({ status: "Downloading", progress: Math.round((bytesWritten / totalBytes) * 100) });
      },
    });
    await check(file, sha256);
    report({ status: "End", progress: 100, apkFileName: name });
  } catch {
    report({ status: "Error", progress: 0 });
  }
};

export const packages: Packages = {
  downloadApp: ({ url, sha256 }) => {
    download(url, sha256);
  },
  installApp: (name) =>
    startActivityAsync("android.intent.action.VIEW", {
      data: new File(Paths.cache, fileNameOf(name)).contentUri,
      type: "application/vnd.android.package-archive",
      flags: GRANT_READING,
    }),
  onProgress,
  // The store's kit isn't part of this build, so its update flows never start.
  ruStore: {
    startUpdateFlowSilent: async () => false,
    startUpdateFlowFlexible: async () => false,
    startUpdateFlowImmediate: async () => false,
  },
  onRuStore: () => () => {},
};

import { applicationId } from "expo-application";
import { CryptoDigestAlgorithm, digest } from "expo-crypto";
import { File, FileMode, Paths } from "expo-file-system";
import { startActivityAsync } from "expo-intent-launcher";
import { fileNameOf } from "./fileName";
import { createListeners } from "./listeners";
import { type ByteSource, packageIdOf } from "./phone/packageId";
import { signersOf } from "./phone/signers";
import type { PackageProgress, Packages } from "./types";

/** Android's FLAG_GRANT_READ_URI_PERMISSION. */
const GRANT_READING = 1;

const { add: onProgress, emit: report } = createListeners<PackageProgress>();

const toHex = (bytes: ArrayBuffer): string =>
  Array.from(new Uint8Array(bytes), (byte) => byte.toString(16).padStart(2, "0")).join("");

/** Reads a package without holding it in memory. */
const look = <Found>(file: File, read: (source: ByteSource) => Found): Found => {
  const handle = file.open(FileMode.ReadOnly);
  try {
    return read({
      size: file.size,
      read(offset, length) {
        handle.offset = offset;
        return handle.readBytes(length);
      },
    });
  } finally {
    handle.close();
  }
};

/** Who signed the running app. The system has its package open, among those of others whose code the app uses. */
const findOwnSigners = async (): Promise<string> => {
  const opened = await new File("file:///proc/self/maps").text();
  for (const path of new Set(opened.match(/\/\S+\.apk$/gm))) {
    try {
      const file = new File(`file://${path}`);
      if (look(file, packageIdOf) === applicationId) return look(file, signersOf);
    } catch {
      // Some of the others can't be read.
    }
  }
  throw new Error("The app's own package can't be read");
};

/** Accepts only an update of this app, from those who made it. */
const check = async (file: File): Promise<void> => {
  if (look(file, packageIdOf) !== applicationId) throw new Error("The package of another app");
  if (look(file, signersOf) !== (await findOwnSigners())) throw new Error("The package of somebody else");
};

const checkDigest = async (file: File, sha256: unknown): Promise<void> => {
  const found = toHex(await digest(CryptoDigestAlgorithm.SHA256, await file.bytes()));
  if (found !== String(sha256).toLowerCase()) throw new Error("Not the package that was announced");
};

let isLoading = false;

const download = async (address: unknown, sha256: unknown): Promise<void> => {
  // Two at once would write into one file.
  if (isLoading) return;
  isLoading = true;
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
    await check(file);
    if (sha256) await checkDigest(file, sha256);
    isLoading = false;
    report({ status: "End", progress: 100, apkFileName: name });
  } catch {
    isLoading = false;
    report({ status: "Error", progress: 0 });
  }
};

export const packages: Packages = {
  downloadApp: ({ url, sha256 }) => {
    download(url, sha256);
  },
  async installApp(name) {
    const file = new File(Paths.cache, fileNameOf(name));
    await check(file);
    return startActivityAsync("android.intent.action.VIEW", {
      data: file.contentUri,
      type: "application/vnd.android.package-archive",
      flags: GRANT_READING,
    });
  },
  onProgress,
  // The store's kit isn't part of this build, so its update flows never start.
  ruStore: {
    startUpdateFlowSilent: async () => false,
    startUpdateFlowFlexible: async () => false,
    startUpdateFlowImmediate: async () => false,
  },
  onRuStore: () => () => {},
};

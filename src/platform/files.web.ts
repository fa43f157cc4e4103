import { documentNames, documentsDir, openFile, writeDocument } from "./browser/documents";
import { fileNameOf } from "./fileName";
import type { Files } from "./types";

/** What a browser shows without running anything in it: a page or a drawing with a script would run as this app. */
const SHOWN = /^(image\/(png|jpeg|gif|webp|bmp)|application\/pdf|text\/plain|video\/.+|audio\/.+)(;|$)/;
/** A tab needs its address for as long as it loads. */
const ADDRESS_LIFETIME = 60_000;

const isLink = (address: string): boolean => /^https?:\/\//.test(address);

const withAddress = (content: Blob, use: (address: string) => void): void => {
  const address = URL.createObjectURL(content);
  use(address);
  setTimeout(() => URL.revokeObjectURL(address), ADDRESS_LIFETIME);
};

const save = (address: string, name: string): void => {
  const anchor = document.createElement("a");
  anchor.href = address;
  anchor.download = name;
  anchor.target = "_blank";
  anchor.rel = "noopener";
  anchor.click();
};

/** False where the browser has no share sheet for it, or refuses one since the press was too long ago. */
const shareSheet = async (data: ShareData): Promise<boolean> => {
  if (!navigator.canShare?.(data)) return false;
  try {
    await navigator.share(data);
    return true;
  } catch (error) {
    return error instanceof Error && error.name === "AbortError";
  }
};

const load = async (address: string, name: string, type?: string): Promise<File> => {
  const content = await openFile(address);
  return new File([content], name, { type: type || content.type });
};

export const files: Files = {
  documentsDir,
  list: async () => (await documentNames()).map((name) => ({ name })),
  async download(url, to) {
    const response = await fetch(url);
    if (!response.ok) throw new Error(`The file was refused with status ${response.status}`);
    const content = await response.blob();
    await writeDocument(to, content);
    return { bytesWritten: content.size };
  },
  copy: async (from, to) => writeDocument(to, await openFile(from)),
  async view(path, { displayName, onDismiss }) {
    const content = await openFile(path);
    withAddress(content, (address) => {
      if (SHOWN.test(content.type) && window.open(address, "_blank")) {
        // The page doesn't learn that the other tab was closed, only that the user is back.
        window.addEventListener("focus", onDismiss, { once: true });
      } else {
        save(address, displayName);
        onDismiss();
      }
    });
  },
  async share({ title, url, urls, type, filename }) {
    const addresses = urls ?? (url ? [url] : []);
    const links = addresses.filter(isLink);
    for (const link of links) {
      if (!(await shareSheet({ title, url: link }))) save(link, filename ?? "");
    }
    const shared = await Promise.all(
      addresses
        .filter((address) => !isLink(address))
        .map((address) => load(address, filename && !urls ? filename : fileNameOf(address), type)),
    );
    if (shared.length > 0 && !(await shareSheet({ title, files: shared }))) {
      for (const file of shared) withAddress(file, (address) => save(address, file.name));
    }
    return { success: true };
  },
};

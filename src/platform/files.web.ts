import { transact } from "./browser/database";
import { encode } from "./browser/encode";
import { openTab } from "./browser/tab";
import { fileNameOf } from "./fileName";
import { isWeb, readUrl } from "./linkScheme";
import type { FilePart, Files } from "./types";

/**
 * Types that a browser shows without running scripts: those in an HTML or SVG file would run with this app's rights. The
 * server of whoever sent it chooses the type, and may name several.
 */
const SHOWN =
  /^(image\/(png|jpeg|gif|webp|bmp)|application\/pdf|text\/plain(; ?charset=[\w-]+)?|video\/(mp4|webm|ogg)|audio\/(mpeg|mp4|ogg|wav))$/i;
/** The new browser tab needs the object URL until it has loaded. */
const URL_LIFETIME_MS = 60_000;

const documentsDir = "/documents";

const writeDocument = (path: string, content: Blob): Promise<void> =>
  transact("documents", "readwrite", (store) => {
    store.put(content, fileNameOf(path));
    return () => undefined;
  });

/** Reads one of the app's documents by path, and anything else that has a URL, such as a picked file. */
const openFile = async (address: string): Promise<Blob> => {
  const path = address.replace(/^file:\/\//, "");
  if (!path.startsWith(`${documentsDir}/`)) return (await fetch(address)).blob();
  const content = await transact("documents", "readonly", (store) => {
    const document: IDBRequest<Blob | undefined> = store.get(fileNameOf(path));
    return () => document.result;
  });
  if (!content) throw new Error("There is no such file");
  return content;
};

/** undefined for what its host lets no other site read. A browser shows that only in a window of its own. */
export async function loadFile(url: string, signal?: AbortSignal): Promise<Blob | undefined> {
  const answer = await fetch(url, { signal }).catch((error) => {
    const isForeign = isWeb(url) && readUrl(url)?.origin !== window.location.origin;
    if (isForeign && navigator.onLine && !signal?.aborted) return undefined;
    throw error;
  });
  if (answer && !answer.ok) throw new Error(`The file was refused with status ${answer.status}`);
  return answer?.blob();
}

export const openPart = async ({ uri, type }: FilePart): Promise<Blob> => {
  const content = await encode(uri, await openFile(uri));
  return content.slice(0, content.size, type);
};

export const appendText = (path: string, text: string): Promise<void> =>
  transact("documents", "readwrite", (store) => {
    const name = fileNameOf(path);
    const document: IDBRequest<Blob | undefined> = store.get(name);
    document.onsuccess = () => {
      store.put(new Blob([document.result ?? "", text], { type: "text/plain;charset=utf-8" }), name);
    };
    return () => undefined;
  });

const isLink = (address: string): boolean => /^https?:\/\//.test(address);

const withObjectUrl = (content: Blob, use: (address: string) => void): void => {
  const address = URL.createObjectURL(content);
  use(address);
  setTimeout(() => URL.revokeObjectURL(address), URL_LIFETIME_MS);
};

const save = (address: string, name: string): void => {
  const anchor = document.createElement("a");
  anchor.href = address;
  anchor.download = name;
  anchor.target = "_blank";
  anchor.rel = "noopener";
  anchor.click();
};

/** Resolves to false if the browser has no share sheet for it, or refuses to open one so long after the press. */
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
  list: () =>
    transact("documents", "readonly", (store) => {
      const names = store.getAllKeys();
      return () => names.result.map((name) => ({ name: String(name) }));
    }),
  remove: (isUnwanted) =>
    transact("documents", "readwrite", (store) => {
      const names = store.getAllKeys();
      names.onsuccess = () => {
        for (const name of names.result) if (isUnwanted(String(name))) store.delete(name);
      };
      return () => undefined;
    }),
  async download(url, to) {
    const content = await loadFile(url);
    if (!content) return undefined;
    await writeDocument(to, content);
    return { bytesWritten: content.size };
  },
  copy: async (from, to) => writeDocument(to, await openFile(from)),
  // The address of a picked file dies with the page on which it was picked.
  isThere: async (address) => !address.startsWith("blob:") || fetch(address).then(Boolean, () => false),
  async view(path, { displayName, onDismiss }) {
    const content = await openFile(path);
    withObjectUrl(content, (address) => {
      const tab = SHOWN.test(content.type) ? openTab() : undefined;
      if (tab) {
        tab.location.replace(address);
        // No event tells that the other browser tab was closed, only that the user is back.
        window.addEventListener("focus", onDismiss, { once: true });
      } else {
        save(address, displayName);
        onDismiss();
      }
    });
  },
  shareLink: (url) => shareSheet({ url }),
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
      for (const file of shared) withObjectUrl(file, (address) => save(address, file.name));
    }
    return { success: true };
  },
};

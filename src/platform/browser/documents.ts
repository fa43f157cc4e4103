import { fileNameOf } from "../fileName";
import type { FilePart } from "../types";
import { transact } from "./database";

export const documentsDir = "/documents";

export const documentNames = (): Promise<string[]> =>
  transact("documents", "readonly", (store) => {
    const names = store.getAllKeys();
    return () => names.result.map(String);
  });

export const writeDocument = (path: string, content: Blob): Promise<void> =>
  transact("documents", "readwrite", (store) => {
    store.put(content, fileNameOf(path));
    return () => undefined;
  });

/** Reads a document by its path, and by its address whatever the page was handed by a picker or a server. */
export const openFile = async (address: string): Promise<Blob> => {
  const path = address.replace(/^file:\/\//, "");
  if (!path.startsWith(`${documentsDir}/`)) return (await fetch(address)).blob();
  const content = await transact("documents", "readonly", (store) => {
    const document: IDBRequest<Blob | undefined> = store.get(fileNameOf(path));
    return () => document.result;
  });
  if (!content) throw new Error("There is no such file");
  return content;
};

export const openPart = async ({ uri, type }: FilePart): Promise<Blob> => {
  const content = await openFile(uri);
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

import { File, Paths } from "expo-file-system";
import { fileNameOf } from "../fileName";
import type { FilePart } from "../types";

/** A plain path, without "file://" and without a slash at its end. */
export const documentsDir = decodeURIComponent(Paths.document.uri)
  .replace(/^file:\/\//, "")
  .replace(/\/+$/, "");

export const documentFile = (path: string): File => new File(Paths.document, fileNameOf(path));

/** Any file that the app may read: a document by its path, or what a picker or another app handed over. */
export const fileAt = (address: string): File => {
  const path = address.replace(/^file:\/\//, "");
  if (path.startsWith(`${documentsDir}/`)) return documentFile(path);
  return new File(address.startsWith("/") ? `file://${address}` : address);
};

export const openPart = async ({ uri, name, type }: FilePart): Promise<Blob> => {
  const file = fileAt(uri);
  // The form takes both from the file itself, which may carry the name of a temporary copy.
  return Object.defineProperties(file, { name: { value: name }, type: { value: type } });
};

export const appendText = async (name: string, text: string): Promise<void> => {
  const file = documentFile(name);
  if (!file.exists) file.create();
  file.write(text, { append: true });
};

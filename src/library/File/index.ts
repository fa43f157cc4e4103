import { files } from "@/platform/files";
import { openDocFile, shareFile } from "./open";
import { findLostPhoto, pickCamera, pickDocument, pickImages } from "./pick";
import { showErrorAlert } from "./showErrorAlert";

export type { MediaFile } from "./pick";

/** All access to the files of the device. A failed pick throws an error that `showErrorAlert` knows. */
export const File = {
  findLostPhoto,
  pickCamera,
  pickImages,
  pickDocument,
  openDocFile,
  shareFile,
  isThere: files.isThere,
  showErrorAlert,
};

import { openDocFile, shareFile } from "./open";
import { pickCamera, pickDocument, pickImages } from "./pick";
import { showErrorAlert } from "./showErrorAlert";

export type { CameraOptions, MediaFile } from "./pick";

/** The app's one way to the files of the device. Failed picks raise an error that `showErrorAlert` knows. */
export const File = {
  pickCamera,
  pickImages,
  pickDocument,
  openDocFile,
  shareFile,
  showErrorAlert,
};

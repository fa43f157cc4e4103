import { connections, type FileConnections } from "./connections";
import { openDocFile, shareFile } from "./open";
import { pickCamera, pickDocument, pickImages } from "./pick";
import { showErrorAlert } from "./showErrorAlert";

export type { CameraOptions, MediaFile } from "./pick";

/** The app's one way to the files of the device. Failed picks raise an error that `showErrorAlert` knows. */
export const File = {
  /** Hands over what the file service needs of the services above it. */
  connect(services: FileConnections): void {
    Object.assign(connections, services);
  },
  pickCamera,
  pickImages,
  pickDocument,
  openDocFile,
  shareFile,
  showErrorAlert,
};

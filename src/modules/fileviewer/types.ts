export const FILEVIEWER_CLOSE = "Fileviewer/FILEVIEWER_CLOSE";

declare module "@/store/payloads" {
  interface Payloads {
    [FILEVIEWER_CLOSE]: undefined;
  }
}

/** A file on its way to the viewer: one that lies on the device, or an address. */
export interface ViewedFile {
  uri: string;
  pathLocalFile?: string;
  fileName?: string;
  fileType?: string;
  size?: number;
  /** What the download has brought. */
  sizeInfo?: { bytesWritten: number };
}

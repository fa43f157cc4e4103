export const VIDEOVIEWER_CLOSE = "Videoviewer/VIDEOVIEWER_CLOSE";

declare module "@/store/payloads" {
  interface Payloads {
    [VIDEOVIEWER_CLOSE]: undefined;
  }
}

/** A video that grows out of its preview: where on the screen that stands. */
export interface ViewedVideo {
  source: { uri: string };
  width?: number;
  height?: number;
  pageX?: number;
  pageY?: number;
  onShare?(): unknown;
}

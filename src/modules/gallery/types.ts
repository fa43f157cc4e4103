import type { ReactNode } from "react";

export const GALLERY_CLOSE = "Gallery/GALLERY_CLOSE";

declare module "@/store/payloads" {
  interface Payloads {
    [GALLERY_CLOSE]: undefined;
  }
}

/** Pictures to look at, with what a feature adds above and below them. */
export interface GalleryRequest {
  galleryPhoto: unknown[];
  initPosition?: number;
  renderHeader?(): ReactNode;
  renderFooter?(): ReactNode;
}

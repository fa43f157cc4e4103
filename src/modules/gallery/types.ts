import type { ReactNode } from "react";

export const GALLERY_CLOSE = "Gallery/GALLERY_CLOSE";

declare module "@/store/payloads" {
  interface Payloads {
    [GALLERY_CLOSE]: undefined;
  }
}

export const GalleryMediaType = { Image: "image", Video: "video" } as const;

export interface GalleryPhoto {
  id: number | string;
  /** Of a video: its preview picture. */
  source?: { uri?: string };
  /** The same in small, as it was shown where the gallery opened: it stands there until the large one has loaded. */
  preview?: { uri?: string };
  /** `Video` puts a play button on the picture; anything else is a picture. */
  type?: string;
  /** The press on the play button. */
  onPress?(): void;
  /** False: stays where it is, or as large as it is. */
  enableTransform?: boolean;
  enableScale?: boolean;
}

/** Pictures to look at, with what a feature adds above and below them. */
export interface GalleryRequest {
  galleryPhoto: readonly GalleryPhoto[];
  initPosition?: number;
  renderHeader?(gallery: { galleryPosition: number; galleryPhotoLength: number; onClose(): void }): ReactNode;
  renderFooter?(gallery: { onClose(): void; mainScreen: false; isHorizontal: boolean }): ReactNode;
}

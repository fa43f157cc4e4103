import type { MediaFile } from "@/library/File";

/** The driving licence and both sides of the vehicle's two papers. */
export type DocKey = "driveDoc" | "stsFront" | "stsBack" | "ptsFront" | "ptsBack";

/** A photo: as it was picked, as it was uploaded, or as it is stored with the ad. */
export interface DocSlot extends Partial<MediaFile> {
  /** Where the server keeps it. */
  url?: string;
  /** Off while it uploads. */
  isLoad?: boolean;
  isError?: boolean;
}

export type DocSlots = Record<DocKey, DocSlot | null>;

/** Uploads the files and tells the result once, with the key that it was given. */
export type LoadDoc = (upload: {
  files: [MediaFile];
  type: DocKey;
  callback(result: DocSlot, key: DocKey, status: "success" | "error"): void;
}) => unknown;

export const FORCEUPDATE_CLOSE = "Forceupdate/FORCEUPDATE_CLOSE";

export interface InAppUpdateSlice {
  /** The downloaded package, once there is one. */
  apkName: string | null;
  downloadingState: { downloadProgress: number; status: string | null };
}

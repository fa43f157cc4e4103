export const FORCEUPDATE_CLOSE = "Forceupdate/FORCEUPDATE_CLOSE";

declare module "@/store/payloads" {
  interface Payloads {
    /** Milliseconds since the epoch. */
    [FORCEUPDATE_CLOSE]: { time: number };
  }
}

declare module "@/store/types" {
  interface RootState {
    inAppUpdate: InAppUpdateSlice;
  }
}

export interface InAppUpdateSlice {
  /** The downloaded package, once there is one. */
  apkName: string | null;
  downloadingState: { downloadProgress: number; status: string | null };
}

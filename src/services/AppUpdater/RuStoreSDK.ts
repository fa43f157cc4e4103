/*
 * Starts the update flows of packages.ruStore and passes on their status events, on Android only;
 * elsewhere a flow answers false and no listener is registered.
 */
import { packages } from "@/platform/packages";
import { Platform } from "@/services/Platform";

export const RuStoreStatusUpdate = {
  DOWNLOADED: "DOWNLOADED",
  DOWNLOADING: "DOWNLOADING",
  PENDING: "PENDING",
  FAILED: "FAILED",
  INSTALLING: "INSTALLING",
  UNKNOWN: "UNKNOWN",
} as const;

type Flow = keyof typeof packages.ruStore;

/**
 * Being async, it turns even a synchronous throw into a rejection, so a caller's catch is enough.
 */
const start = async (flow: Flow): Promise<boolean> =>
  Platform.PlatformType.isAndroid ? packages.ruStore[flow]() : false;

/** The update flows of the store's own kit, which only Android has. */
export const RuStoreSDK = {
  onDownloadUpdateStatus(callback: (event: { status: string; progress: number }) => void): void {
    if (Platform.PlatformType.isAndroid) packages.onRuStore(callback);
  },
  onStartUpdateFlowSilent: () => start("startUpdateFlowSilent"),
  onStartUpdateFlowFlexible: () => start("startUpdateFlowFlexible"),
  onStartUpdateFlowImmediate: () => start("startUpdateFlowImmediate"),
};

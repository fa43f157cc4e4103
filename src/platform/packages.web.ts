import type { PackageProgress, Packages } from "./types";

const listeners = new Set<(event: PackageProgress) => void>();
const notStarted = async (): Promise<boolean> => false;

/** A browser installs no packages, and says so the way a phone reports a failed download. */
export const packages: Packages = {
  downloadApp() {
    setTimeout(() => {
      for (const listener of listeners) listener({ status: "Error", progress: 0 });
    });
  },
  installApp: async () => {
    throw new Error("A browser can't install packages");
  },
  onProgress(listener) {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
  ruStore: {
    startUpdateFlowSilent: notStarted,
    startUpdateFlowFlexible: notStarted,
    startUpdateFlowImmediate: notStarted,
  },
  onRuStore: () => () => {},
};

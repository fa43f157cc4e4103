import { createListeners } from "./listeners";
import type { PackageProgress, Packages } from "./types";

const { add: onProgress, emit: report } = createListeners<PackageProgress>();
const notStarted = async (): Promise<boolean> => false;

/** A browser can't install packages. It reports that as a phone reports a failed download. */
export const packages: Packages = {
  downloadApp() {
    setTimeout(() => report({ status: "Error", progress: 0 }));
  },
  installApp: async () => {
    throw new Error("A browser can't install packages");
  },
  onProgress,
  ruStore: {
    startUpdateFlowSilent: notStarted,
    startUpdateFlowFlexible: notStarted,
    startUpdateFlowImmediate: notStarted,
  },
  onRuStore: () => () => {},
};

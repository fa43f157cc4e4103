import type { WindowInUse } from "./types";

/** A phone runs the app once. */
export const inUse: WindowInUse = {
  begin: async () => undefined,
  share() {},
  isHere: () => true,
  untilBack: async () => undefined,
  hasState: async () => true,
};

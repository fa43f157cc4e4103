import type { AppWindow } from "./types";

/** A phone runs the app once, and has all of its code from the start. */
export const appWindow: AppWindow = {
  loadSharedCode() {},
  fetchCode: async () => undefined,
  reload: async () => undefined,
  askBeforeClose() {},
};

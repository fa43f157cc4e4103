import type { AppWindow } from "./types";

/** A phone runs the app once, and has all of its code from the start. */
export const appWindow: AppWindow = { loadSharedCode() {}, reload: async () => undefined, askBeforeClose() {} };

import type { CrashReporter } from "./types";

/** The reporter's kit isn't part of this build: nothing is recorded and nothing leaves the device. */
export const crash: CrashReporter = {
  init() {},
  setUser() {},
  capture() {},
  breadcrumb() {},
  transaction: () => ({
    startTimestamp: Date.now() / 1000,
    setTag() {},
    setContext() {},
    finish() {},
  }),
};

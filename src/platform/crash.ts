import type { CrashReporter } from "./types";

/** The vendor's kit isn't part of this build: nothing is recorded or sent. */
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

import type { Cookies } from "./types";

/** Setting the web view's cookies takes a native kit that isn't part of this build, so none is ever set. */
export const cookies: Cookies = {
  set: async () => false,
  clearByName: async () => false,
};

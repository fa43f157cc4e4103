import type { Cookies } from "./types";

/** The cookies of the web view belong to a native kit that this build does without, so none is ever set. */
export const cookies: Cookies = {
  set: async () => false,
  clearByName: async () => false,
};

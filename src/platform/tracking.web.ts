import type { Tracking } from "./types";

/** Browsers have no such permission. */
export const tracking: Tracking = {
  status: async () => "unavailable",
  request: async () => "unavailable",
};

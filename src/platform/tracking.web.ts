import type { Tracking } from "./types";

/** A browser has no such question: it decides on its own what a page may follow. */
export const tracking: Tracking = {
  status: async () => "unavailable",
  request: async () => "unavailable",
};

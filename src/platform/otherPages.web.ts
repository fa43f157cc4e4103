import type { OtherPages } from "./types";

const channel = typeof BroadcastChannel === "undefined" ? undefined : new BroadcastChannel("velora");

export const otherPages: OtherPages = {
  tell: () => channel?.postMessage(null),
  onTold: (listener) => channel?.addEventListener("message", listener),
  startAnew: () => window.location.reload(),
};

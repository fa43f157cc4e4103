import type { Network, NetworkState } from "./types";

/** Not every browser has the Network Information API. */
const connection = (): (EventTarget & { type?: unknown }) | undefined =>
  "connection" in navigator && navigator.connection instanceof EventTarget ? navigator.connection : undefined;

const current = (): NetworkState => {
  if (!navigator.onLine) return { isConnected: false, type: "none" };
  const type = connection()?.type;
  return { isConnected: true, type: type === "wifi" || type === "cellular" ? type : "unknown" };
};

export const network: Network = {
  configure() {},
  listen(listener) {
    let last: NetworkState | undefined;
    /** One change may fire several events. */
    const report = (): void => {
      const state = current();
      if (state.isConnected === last?.isConnected && state.type === last?.type) return;
      last = state;
      listener(state);
    };
    window.addEventListener("online", report);
    window.addEventListener("offline", report);
    connection()?.addEventListener("change", report);
    report();
    return () => {
      window.removeEventListener("online", report);
      window.removeEventListener("offline", report);
      connection()?.removeEventListener("change", report);
    };
  },
};

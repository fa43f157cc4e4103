import type { RemoteConfigProvider, RemoteConfigValue } from "./types";

const TRUE_TEXTS = ["1", "true", "t", "yes", "y", "on"];

/** A key that nobody set reads as the empty text, 0 and false. */
export const remoteValue = (text = ""): RemoteConfigValue => ({
  asString: () => text,
  asNumber: () => Number(text) || 0,
  asBoolean: () => TRUE_TEXTS.includes(text.toLowerCase()),
});

/** A service that this device doesn't have. Its fetch fails, so that no empty values pass for fetched ones. */
export const absentProvider: RemoteConfigProvider = {
  lastFetchStatus: "no_fetch_yet",
  getAll: () => ({}),
  fetch: async () => {
    throw new Error("This device has no such configuration service");
  },
  fetchAndActivate: async () => false,
  getValue: () => remoteValue(),
};

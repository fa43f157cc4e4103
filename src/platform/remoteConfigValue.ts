import type { RemoteConfigProvider, RemoteConfigValue } from "./types";

const TRUE_TEXTS = ["1", "true", "t", "yes", "y", "on"];

/** A key without a value reads as an empty string, 0 and false. */
export const remoteValue = (text = ""): RemoteConfigValue => ({
  asString: () => text,
  asNumber: () => Number(text) || 0,
  asBoolean: () => TRUE_TEXTS.includes(text.toLowerCase()),
});

/**
 * For a service that this device doesn't have. `fetch` rejects, so that the missing values don't pass for fetched ones.
 */
export const absentProvider: RemoteConfigProvider = {
  lastFetchStatus: "no_fetch_yet",
  getAll: () => ({}),
  fetch: async () => {
    throw new Error("This device has no such configuration service");
  },
  fetchAndActivate: async () => false,
  getValue: () => remoteValue(),
};

import { standAddress } from "./browser/address";
import { device } from "./device";
import { absentProvider, remoteValue } from "./remoteConfigValue";
import type { RemoteConfigProvider, RemoteConfigProviders } from "./types";

type Values = Record<string, string>;

const load = async (): Promise<Values> => {
  const response = await fetch(`${standAddress}/_stand/config/${device.os}`, { cache: "no-store" });
  if (!response.ok) throw new Error(`The configuration was refused with status ${response.status}`);
  const values: unknown = await response.json();
  if (typeof values !== "object" || values === null || Array.isArray(values)) throw new Error("No configuration");
  return Object.fromEntries(
    Object.entries(values).map(([key, value]) => [key, typeof value === "string" ? value : JSON.stringify(value)]),
  );
};

/** Fetched values aren't used until `fetchAndActivate`, so that they don't change at an unexpected moment. */
const standProvider = (): RemoteConfigProvider => {
  let fetched: Values | undefined;
  let active: Values = {};
  let fetchedAt = Number.NEGATIVE_INFINITY;
  const provider: RemoteConfigProvider = {
    lastFetchStatus: "no_fetch_yet",
    getAll: () => Object.fromEntries(Object.entries(active).map(([key, text]) => [key, remoteValue(text)])),
    async fetch(cacheSeconds) {
      if (Date.now() - fetchedAt < cacheSeconds * 1000) return;
      try {
        fetched = await load();
        fetchedAt = Date.now();
        provider.lastFetchStatus = "success";
      } catch (error) {
        provider.lastFetchStatus = "failure";
        throw error;
      }
    },
    async fetchAndActivate() {
      if (!fetched) await provider.fetch(0);
      const isNew = fetched !== undefined && fetched !== active;
      if (fetched) active = fetched;
      return isNew;
    },
    getValue: (key) => remoteValue(Object.hasOwn(active, key) ? active[key] : undefined),
  };
  return provider;
};

export const remoteConfig: RemoteConfigProviders = {
  firebase: standAddress ? standProvider() : absentProvider,
  appGallery: absentProvider,
};

import { log } from "@/library/log";
import type { Shape } from "@/library/Utils/shapes";
import { remoteConfig as providers } from "@/platform/remoteConfig";
import type { RemoteConfigProvider, RemoteConfigValue } from "@/platform/types";
import { withTimeout } from "@/platform/withTimeout";

/** Converts a value to a number; a text may be a product: "2*5*10" is 100. */
export const checkMultiplication = (value: unknown): number =>
  String(value)
    .split("*")
    .reduce((product, factor) => product * Number(factor), 1);

const Source = { LOCAL: "local", REMOTE: "remote" } as const;
const Provider = { LOCAL: "local", FIREBASE: "firebase", APP_GALLERY: "appGallery" } as const;

type SourceName = (typeof Source)[keyof typeof Source];
type ProviderName = (typeof Provider)[keyof typeof Provider];

const FETCH_MS = 10_000;

function parseJson(text: string) {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}

/** One interface for the configuration services of both kinds of phones. Values can be read only after a fetch. */
export class RemoteConfigAdapter {
  readonly Source = Source;
  readonly Provider = Provider;
  readonly mapProviders: Partial<Record<ProviderName, RemoteConfigProvider>> = providers;

  source: SourceName = Source.LOCAL;
  providerName: ProviderName = Provider.FIREBASE;

  get remoteConfigProvider(): RemoteConfigProvider | undefined {
    return this.mapProviders[this.providerName];
  }

  setProvider(name: ProviderName): void {
    this.providerName = name;
  }

  getSource(): SourceName {
    return this.source;
  }

  getProviderName(): ProviderName {
    return this.providerName;
  }

  getAll(): Record<string, RemoteConfigValue> | undefined {
    return this.source === Source.REMOTE ? this.remoteConfigProvider?.getAll() : undefined;
  }

  /** Never rejects: `getSource` says whether there is something new to read. */
  async fetch(cacheSeconds: number, timeoutMs = FETCH_MS): Promise<void> {
    this.source = Source.LOCAL;
    const provider = this.remoteConfigProvider;
    if (!provider) return;

    const load = async () => {
      await provider.fetch(cacheSeconds);
      await provider.fetchAndActivate();
    };
    try {
      await withTimeout(load(), timeoutMs);
      // A service without a single value has lost its configuration: taking that over would switch everything off.
      const hasValues = Object.keys(provider.getAll()).length > 0;
      if (provider.lastFetchStatus === "success" && hasValues) this.source = Source.REMOTE;
    } catch (error) {
      // The app goes on with the configuration that it has.
      log("@app", "remoteConfig", "not fetched", String(error));
    }
    log("@app", "remoteConfig", "fetch end");
  }

  getValueString(key: string): string {
    return this.getValue(key)?.asString() || "";
  }

  /** NaN for a missing number, and also for a remote 0. */
  getValueNumber(key: string): number {
    return this.getValue(key)?.asNumber() || Number.NaN;
  }

  getValueBoolean(key: string): boolean {
    return this.getValue(key)?.asBoolean() === true;
  }

  /** An empty record for a missing one, and for what is none. */
  getValueObject<T>(key: string, shape: Shape<T>): T | Record<never, never> {
    return shape(parseJson(this.getValueString(key))) ?? {};
  }

  private getValue(key: string): RemoteConfigValue | undefined {
    return this.source === Source.REMOTE ? this.remoteConfigProvider?.getValue(key) : undefined;
  }
}

export const remoteConfig = new RemoteConfigAdapter();

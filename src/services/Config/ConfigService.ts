import { log } from "@/library/log";
import { isNullable, isObject } from "@/library/Utils/guards";
import { device } from "@/platform/device";
import { Performance } from "@/services/Performance";
import { Platform } from "@/services/Platform";
import { CONFIG_UPDATE } from "@/store/app/types";
import type { AppStore } from "@/store/types";
import { applyRemote } from "./applyRemote";
import { makeDefaults } from "./defaults";
import { tables } from "./defaults/constants";
import { remoteConfig } from "./remoteConfig";
import type { ConfigShape, ConstantTables } from "./types";

const isSound = (value: unknown, example: unknown): boolean =>
  typeof value === typeof example && value !== "" && !Number.isNaN(value);

/** A copy of the defaults with every given value that has the same type. */
function completeTable<Table extends object>(defaults: Table, given: unknown): Table {
  const table = { ...defaults };
  if (!isObject(given)) return table;
  for (const [key, value] of Object.entries(defaults)) {
    if (isObject(value)) Reflect.set(table, key, completeTable(value, given[key]));
    else if (isSound(given[key], value)) Reflect.set(table, key, given[key]);
  }
  return table;
}

/** Where the current configuration came from. */
export const SourceConfig = { LOCAL: "local", STORE: "store", REMOTE: "remote" } as const;

const CACHE_SECONDS = 60;

interface Options {
  /** Called whenever remote values have been applied. */
  onRemoteConfigLoaded?: () => void;
}

function builtIn(): ConfigShape {
  const { PlatformType, appDeeplinkSchema } = Platform;
  const config = structuredClone(makeDefaults({ isIos: PlatformType.isIos, appDeeplinkSchema }));
  Object.assign(config.url, device.server);
  return config;
}

/** A configuration that an earlier run left in the store, unless it is damaged, older or of a build with other settings. */
function isUsable(stored: unknown, defaults: ConfigShape): stored is ConfigShape {
  if (!isObject(stored) || stored.settings !== defaults.settings) return false;
  if (!(Number(stored.versionConfig) >= defaults.versionConfig)) return false;
  return Object.entries(defaults).every(([family, value]) => !isObject(value) || isObject(stored[family]));
}

/** A stored value where it has the kind of the built-in one. What the server had left empty stays so. */
function mend<T>(stored: unknown, example: T, depth?: number): T;
function mend(stored: unknown, example: unknown, depth = 0): unknown {
  if (Array.isArray(example)) {
    if (!Array.isArray(stored)) return example;
    return example.length > 0 ? stored.filter((entry) => typeof entry === typeof example[0] && entry !== null) : stored;
  }
  if (!isObject(example)) return isObject(stored) || Array.isArray(stored) ? example : stored;
  if (!isObject(stored)) return example;
  const mended = Object.entries(stored)
    .filter(([key, value]) => value !== null || !isNullable(example[key]))
    .map(([key, value]) => [key, isNullable(example[key]) ? value : mend(value, example[key], depth + 1)]);
  // The app counts on every setting of every family, but not on every entry of one.
  return { ...(depth < 2 && example), ...Object.fromEntries(mended) };
}

/**
 * The one configuration that the whole app reads: built-in values, then what the last run left, then remote values.
 * Read `Config.config` at each use, since remote values come at any time.
 */
export class ConfigService {
  private static service: ConfigService | undefined;

  static instance(): ConfigService {
    ConfigService.service ??= new ConfigService();
    return ConfigService.service;
  }

  readonly platform = Platform;
  source: (typeof SourceConfig)[keyof typeof SourceConfig] = SourceConfig.LOCAL;
  config = builtIn();
  store: AppStore | undefined;
  onRemoteConfigLoaded: (() => void) | undefined;

  context(): this {
    return this;
  }

  async init(store: AppStore, { onRemoteConfigLoaded }: Options = {}): Promise<void> {
    this.store = store;
    this.config = builtIn();
    this.config.constants.deviceId = await this.platform.getDeviceId();
    this.config.constants.versionApp = this.platform.version;
    this.onRemoteConfigLoaded = onRemoteConfigLoaded;
    log("@config", "config init");
    await this.loadLocal();
    this.start();
  }

  /** The start of the app never waits for the network. */
  start(): void {
    log("@config", "start");
    void this.loadRemote();
  }

  async loadLocal(): Promise<void> {
    const trace = Performance.startTrace("loadedLocalConfig");
    const stored = this.store?.getState().app.config;
    if (isUsable(stored, this.config)) {
      const { deviceId, versionApp, rest } = this.config.constants;
      const { scheme, host } = builtIn().url;
      this.config = structuredClone(mend(stored, this.config));
      Object.assign(this.config.constants, { deviceId, versionApp, rest });
      Object.assign(this.config.url, { scheme, host });
      this.source = SourceConfig.STORE;
    } else {
      this.source = SourceConfig.LOCAL;
    }
    await this.updateStore();
    void trace.stop();
  }

  /** Resolves to whether the server's values are in use now. What it said within `cacheSeconds` isn't asked again. */
  async loadRemote(cacheSeconds = CACHE_SECONDS): Promise<boolean> {
    const { Provider, Source } = remoteConfig;
    const trace = Performance.startTrace("loadedRemoteConfig");
    remoteConfig.setProvider(Provider.FIREBASE);
    await remoteConfig.fetch(cacheSeconds);
    if (remoteConfig.getSource() === Source.LOCAL && this.platform.MobileService.isHMS) {
      remoteConfig.setProvider(Provider.APP_GALLERY);
      await remoteConfig.fetch(cacheSeconds);
    }
    void trace.stop();
    if (remoteConfig.getSource() !== Source.REMOTE) return false;

    this.source = SourceConfig.REMOTE;
    applyRemote(this.config, remoteConfig, this.platform);
    void this.updateStore();
    this.onRemoteConfigLoaded?.();
    return true;
  }

  /** The store gets a copy: the objects here are changed in place, which must not happen to the state. */
  async updateStore(): Promise<void> {
    this.store?.dispatch({ type: CONFIG_UPDATE, payload: { config: structuredClone(this.config) } });
  }

  /** Content from the server may name any flag. It is hidden only when the flag exists and is off. */
  checkFlag(name?: string): boolean {
    const flags: Record<string, unknown> = { ...this.config.boolean, ...this.config.ABTesting };
    if (!name || !Object.hasOwn(flags, name) || flags[name] === undefined) return true;
    return Boolean(flags[name]);
  }

  /** A complete table of numbers: what the remote one lacks comes from the built-in one. */
  getConstants<Name extends keyof ConstantTables>(name: Name): ConstantTables[Name] {
    return completeTable(tables[name], this.config.constants[name]);
  }

  /** Switches the servers that the app talks to, until the next start. The product's users keep theirs, whoever calls. */
  setConfigUrl({ scheme, host }: { scheme?: string; host?: string }): void {
    if (this.platform.BuildType.isProd) return;
    const { url } = this.config;
    url.scheme = scheme ?? url.scheme;
    url.host = host ?? url.host;
    void this.updateStore();
  }

  getSource(): string {
    return this.source;
  }

  getProvider(): string {
    return remoteConfig.getProviderName();
  }

  /** The remote values as a text for developers. */
  getConfigJSON(): string {
    if (this.source === SourceConfig.STORE) {
      return JSON.stringify({ message: "The configuration was restored from the store" });
    }
    const values = remoteConfig.getAll();
    if (isNullable(values)) return "null";
    return JSON.stringify(
      Object.fromEntries(Object.entries(values).map(([key, value]) => [key, { value: value.asString() }])),
    );
  }
}

export const Config = ConfigService.instance();

import { log, silenceLogWhen } from "@/library/log";
import { codec } from "@/platform/codec";
import { device } from "@/platform/device";
import { OWN_SCHEMES } from "@/platform/linkScheme";
import { withTimeout } from "@/platform/withTimeout";

export const BuildType = { PROD: "prod", STAGE: "staging", DEV: "debug", AUTOTEST: "autotesting" } as const;

export const EnviromentType = { RELEASE: "release", LOCAL: "devrelease", DEV: "debug" } as const;

export const MobileService = { GMS: "gms", HMS: "hms", NOT: "not" } as const;

export const PlatformType = { ANDROID: "android", IOS: "ios", WINDOWS: "windows", MAC: "macos", WEB: "web" } as const;

export const AppInstallSource = {
  AppStore: "AppStore",
  GooglePlay: "GooglePlay",
  AppGallery: "AppGallery",
  RuStore: "RuStore",
  NashStore: "NashStore",
  GetApps: "GetApps",
  GalaxyStore: "GalaxyStore",
  Velora: "Velora",
} as const;

export const AppName = { Android: "Велора", IOS: "В.Лора" } as const;

export const AppUserAgent = { Android: "Velora", IOS: "VLora" } as const;

const [VELORA, VLORA] = OWN_SCHEMES;
export const DeeplinkSchema = { Velora: VELORA, VLora: VLORA } as const;

type ValueOf<T> = T[keyof T];
export type BuildTypeName = ValueOf<typeof BuildType>;
type MobileServiceName = ValueOf<typeof MobileService>;
export type PlatformTypeName = ValueOf<typeof PlatformType>;

/** What to do by the value of a platform fact. `default` answers for every value without an entry. */
export type Select<T> = { [value: string]: (() => T) | undefined } & { default: () => T };

/** What a user gets who opted out of ad tracking: the same id as everyone else. */
const NO_ADVERTISING_ID = "00000000-0000-0000-0000-000000000000";
const DEVICE_ANSWER_MS = 3000;

/** A device that fails to answer, or takes too long, must not hold up the start. */
async function ask<T>(query: () => Promise<T>, otherwise: T): Promise<T> {
  try {
    return await withTimeout(query(), DEVICE_ANSWER_MS);
  } catch (error) {
    log.warn("@platform", "device query", String(error));
    return otherwise;
  }
}

/** Facts about the build and the device under the app. */
export class PlatformService {
  private static service: PlatformService | undefined;

  static instance(): PlatformService {
    PlatformService.service ??= new PlatformService();
    return PlatformService.service;
  }

  readonly BuildTypes = BuildType;
  readonly EnviromentTypes = EnviromentType;
  readonly MobileServices = MobileService;
  readonly PlatformTypes = PlatformType;

  readonly bundleId = device.bundleId;
  readonly platformType: PlatformTypeName = device.os;
  readonly enviromentType: string = device.build.BUILD_TYPE || EnviromentType.RELEASE;
  readonly appInstallSource: string = device.build.UTM_STORE || AppInstallSource.Velora;
  readonly appName = this.PlatformType.isIos ? AppName.IOS : AppName.Android;
  readonly appDeeplinkSchema = this.PlatformType.isIos ? DeeplinkSchema.VLora : DeeplinkSchema.Velora;
  readonly viewVersion: string = device.versionName.split("-")[0];
  readonly version = this.viewVersion.replaceAll(".", "");
  readonly zarivoApiHeader = "rn-vlora";
  /** Ends with the start time: alternative banners are picked by it. */
  readonly session = `${codec.uuid4()}-${Date.now()}`;

  userAgent = "";
  deviceUserAgent = "";
  buildType: BuildTypeName | "" = "";
  mobileService: MobileServiceName | "" = "";
  deviceId = "";
  adverstingId = "";

  get BuildType() {
    return {
      isAutotest: this.buildType === BuildType.AUTOTEST,
      isProd: this.buildType === BuildType.PROD,
      isStage: this.buildType === BuildType.STAGE,
      isDev: this.buildType === BuildType.DEV,
    };
  }

  get EnviromentType() {
    return {
      isRelease: this.enviromentType === EnviromentType.RELEASE,
      isLocal: this.enviromentType === EnviromentType.LOCAL,
      isDev: this.enviromentType === EnviromentType.DEV,
    };
  }

  get MobileService() {
    return {
      isGms: this.mobileService === MobileService.GMS,
      isHMS: this.mobileService === MobileService.HMS,
      isNot: this.mobileService === MobileService.NOT,
    };
  }

  get PlatformType() {
    return {
      isWindows: this.platformType === PlatformType.WINDOWS,
      isMac: this.platformType === PlatformType.MAC,
      isWeb: this.platformType === PlatformType.WEB,
      isAndroid: this.platformType === PlatformType.ANDROID,
      isIos: this.platformType === PlatformType.IOS,
    };
  }

  context(): this {
    return this;
  }

  async init(): Promise<void> {
    this.generateUserAgent();
    void this.retreiveDeviceUserAgent();
    this.defineBuildType();
    await this.defineServicesAvailable();
    void this.getDeviceId();
    log("@platform", "init", this);
    this.start();
  }

  start(): void {
    log("@platform", "start", this);
  }

  defineBuildType(): void {
    const named = [BuildType.STAGE, BuildType.DEV, BuildType.AUTOTEST].find((type) => this.bundleId.includes(type));
    this.buildType = named ?? BuildType.PROD;
  }

  async defineServicesAvailable(): Promise<void> {
    if (this.PlatformType.isIos || (await ask(() => device.hasGoogleServices(), false))) {
      this.mobileService = MobileService.GMS;
    } else {
      this.mobileService = (await ask(() => device.hasHuaweiServices(), false)) ? MobileService.HMS : MobileService.NOT;
    }
  }

  generateUserAgent(): void {
    const app = this.PlatformType.isIos ? AppUserAgent.IOS : AppUserAgent.Android;
    const parts = [app, "Mobile", this.version];
    this.userAgent = (this.deviceUserAgent ? [...parts, this.deviceUserAgent] : parts).join("/");
  }

  async retreiveDeviceUserAgent(): Promise<void> {
    if (!this.deviceUserAgent) {
      const agent = await ask(() => device.webViewUserAgent(), "");
      this.deviceUserAgent = agent.replace(/[^\w\s./;()]/g, "");
    }
    this.generateUserAgent();
  }

  async getAdvertisingId(): Promise<string> {
    const kind = this.mobileService;
    if (!this.adverstingId && (kind === MobileService.GMS || kind === MobileService.HMS)) {
      this.adverstingId = await ask(() => device.advertisingId(kind), "");
    }
    return this.adverstingId;
  }

  async getDeviceId(): Promise<string> {
    if (!this.deviceId) {
      const advertisingId = await this.getAdvertisingId();
      const isOwn = advertisingId && advertisingId !== NO_ADVERTISING_ID;
      this.deviceId = isOwn ? advertisingId : await ask(() => device.uniqueId(), "");
    }
    return this.deviceId;
  }

  selectByType<T>(map: Select<T>, value: string): T {
    return (map[value] ?? map.default)();
  }

  selectBuildType<T>(map: Select<T>): T {
    return this.selectByType(map, this.buildType);
  }

  selectEnviromentType<T>(map: Select<T>): T {
    return this.selectByType(map, this.enviromentType);
  }

  /** Bound to the service: tables of defaults pass it around as a plain function. */
  readonly selectPlatformType = <T>(map: Select<T>): T => this.selectByType(map, this.platformType);

  async selectMobileService<T>(map: Select<T>): Promise<T> {
    if (!this.mobileService) await this.defineServicesAvailable();
    return this.selectByType(map, this.mobileService);
  }
}

export const Platform = PlatformService.instance();

silenceLogWhen(() => Platform.BuildType.isProd);

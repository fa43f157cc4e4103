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

export const DeeplinkSchema = { Velora: "velora", VLora: "vlora" } as const;

export type ValueOf<T> = T[keyof T];
export type BuildTypeName = ValueOf<typeof BuildType>;
export type MobileServiceName = ValueOf<typeof MobileService>;
export type PlatformTypeName = ValueOf<typeof PlatformType>;

/** What to do by the value of a platform fact. `default` answers for every value without an entry. */
export type Select<T> = { [value: string]: (() => T) | undefined } & { default: () => T };

import type { Of } from "@/library/Utils/shapes";
import type { tables } from "./defaults/constants";
import type { link, makeLinkingTable } from "./defaults/deeplink";
import type { experiments, flags } from "./defaults/flags";
import type {
  AppMetrica,
  BuyoutBannerCardAuto,
  BuyoutBannerListing,
  ChatOnboardings,
  Cookies,
  Games,
  Kavoscope,
  OnboardingLinks,
  OtherApps,
  Recaptcha,
  SellAutoConfig,
  ServedPlaces,
  StoreRatingLinks,
  UpdateAppLinks,
  WebViewOptions,
} from "./records";

/** An object that arrives remotely replaces the built-in one whole: each member may be missing. */
export type Remote<T> = T extends object ? { [Key in keyof T]?: Remote<T[Key]> } : T;

export type ConstantTables = typeof tables;
export type LinkingKey = keyof ReturnType<typeof makeLinkingTable>;
/** The patterns of each kind of link. A table from a server may write a single pattern as a text. */
export type LinkingTable = { [Key in LinkingKey]?: string | string[] };

interface CallRetry {
  countAttempt: number;
  timeAwait: number;
}

export interface ConfigShape {
  persistedStore: { whitelist: string[] };
  easter: { game: Of<typeof Games>; isWinter: boolean };
  boolean: typeof flags;
  featureState: { wallet: string };
  ABTesting: typeof experiments;
  deeplink: {
    linking: LinkingTable;
    out: Of<typeof OtherApps>;
    link: Remote<typeof link>;
    webViewOption: Of<typeof WebViewOptions>;
    onboardingLinks: Of<typeof OnboardingLinks>;
    storeRatingThreshold: number;
    storeRatingLinks: Of<typeof StoreRatingLinks>;
  };
  constants: { [Name in keyof ConstantTables]: Remote<ConstantTables[Name]> } & {
    rest: { default: CallRetry; timeAwaitNetwork: number };
    /** Seconds; NaN when the remote configuration has none. */
    creditRatingRequestPeriod: number;
    phoneSupport: string;
    phoneSupportSecondCall: string;
    supportEmail: string;
    rentPhoneSupport: string;
    versionAppStore: string;
    versionMinSupport: string;
    updateAppLinks: Of<typeof UpdateAppLinks>;
    versionApp: string;
    deviceId: string;
  };
  dev: { standUrls: Record<string, string>; kavoIdEmulUrl?: string };
  safe: { kavoscope: Of<typeof Kavoscope>; appMetrica: Of<typeof AppMetrica> };
  chat: {
    bots: Record<string, string>;
    botsRun: Record<string, string>;
    chatOnboarding: Of<typeof ChatOnboardings>;
  };
  url: { scheme: string; host: string; timeRequest: number; intervalRefresh: number; amountRefresh: number };
  promo: { warranty: boolean; insurance: boolean };
  other: {
    recaptcha: Of<typeof Recaptcha>;
    cookie: Of<typeof Cookies>;
    sellAutoScreenConfig: Of<typeof SellAutoConfig>;
    buyoutRegionsAndCities: Of<typeof ServedPlaces>;
    buyoutBannerCardAuto: Of<typeof BuyoutBannerCardAuto>;
    buyoutBannerListing: BuyoutBannerListing;
    userMarketingSettingsFields: Record<string, boolean>;
    addStrapiAdsParam: boolean;
    clientDomain: string;
  };
  versionConfig: number;
  /** Differs between builds with other hosts, numbers or keys. */
  settings: number;
}

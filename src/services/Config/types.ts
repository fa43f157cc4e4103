import type { tables } from "./defaults/constants";
import type { link, makeLinkingTable } from "./defaults/deeplink";
import type { experiments, flags } from "./defaults/flags";

/**
 * An object that arrives remotely replaces the built-in one whole, and nobody checks that it is complete: each member
 * may be missing.
 */
export type Remote<T> = T extends object ? { [Key in keyof T]?: Remote<T[Key]> } : T;

export type ConstantTables = typeof tables;
export type LinkingKey = keyof ReturnType<typeof makeLinkingTable>;
/** The patterns of each kind of link. A table from a server may write a single pattern as a text. */
export type LinkingTable = { [Key in LinkingKey]?: string | string[] };

interface CallRetry {
  countAttempt: number;
  timeAwait: number;
}

/** How a web page opens in another app. */
export interface OtherApp {
  scheme: string;
  store: string;
  /** Web pattern to the path inside the app. */
  links: Record<string, string>;
  /** What to look for in place of the scheme when the app may not be installed. */
  checkScheme?: string;
}

interface ChatOnboarding {
  popupId: string;
  chatContext: string;
  link: string;
}

export interface OnboardingLink {
  popupId: string;
  link: string;
  redirectLink: string;
}

/** What the update screen does for apps from one store: `data` is a link, or tells where the package is. */
interface UpdateAppLink {
  actionType: string;
  data: unknown;
}

type PlaceId = number | string;

interface BuyoutBannerCardAuto {
  isShow?: boolean;
  regionIds?: PlaceId[];
  cityIds?: PlaceId[];
  uri?: string;
  finishButtonId?: string;
  advertisement?: { text?: string };
}

export interface BuyoutBannerListing {
  isShow?: boolean;
  regionIds?: PlaceId[];
  cityIds?: PlaceId[];
  positions?: number[];
}

export interface ConfigShape {
  persistedStore: { whitelist: string[] };
  easter: { game: Record<string, { searchText: string; url: string }>; isWinter: boolean };
  boolean: typeof flags;
  featureState: { wallet: string };
  ABTesting: typeof experiments;
  deeplink: {
    linking: LinkingTable;
    out: Record<string, { ios?: OtherApp; android?: OtherApp }>;
    link: Remote<typeof link>;
    webViewOption: Record<string, { title?: string }>;
    onboardingLinks: Record<string, OnboardingLink>;
    storeRatingThreshold: number;
    storeRatingLinks: Record<string, { link?: string; storeTitle?: string }>;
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
    updateAppLinks: Record<string, UpdateAppLink>;
    versionApp: string;
    deviceId: string;
  };
  dev: { standUrls: Record<string, string>; kavoIdEmulUrl?: string };
  safe: { kavoscope: { apiKey?: string; url?: string }; appMetrica: { apiKey?: string } };
  chat: {
    bots: Record<string, string>;
    botsRun: Record<string, string>;
    chatOnboarding: Record<string, ChatOnboarding>;
  };
  url: { scheme: string; host: string; timeRequest: number; intervalRefresh: number; amountRefresh: number };
  promo: { warranty: boolean; insurance: boolean };
  other: {
    recaptcha: {
      siteKey?: string;
      prodKey?: string;
      errorVariables?: { token?: string; user?: string; notFunction?: string };
      info?: string;
    };
    /** The hosts that get each cookie of the login. */
    cookie: Record<string, { host: string; domain: string }[]>;
    sellAutoScreenConfig: { isShow?: boolean; regions?: PlaceId[]; cities?: PlaceId[] };
    buyoutRegionsAndCities: { regions?: PlaceId[]; cities?: PlaceId[] };
    buyoutBannerCardAuto: BuyoutBannerCardAuto;
    buyoutBannerListing: BuyoutBannerListing;
    userMarketingSettingsFields: Record<string, boolean>;
    addStrapiAdsParam: boolean;
    clientDomain: string;
  };
  versionConfig: number;
}

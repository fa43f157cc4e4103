import { isProduction, productSettings, webHost } from "@/platform/productSettings";
import type { ConfigShape } from "../types";
import { rest, tables } from "./constants";
import { chatOnboarding, link, makeLinkingTable, onboardingLinks, out } from "./deeplink";
import { experiments, flags } from "./flags";

/** A stored configuration of a lower version is dropped: raise this when new defaults must reach installed apps. */
const VERSION = 2;

/** So is that of a build with other settings. Some of them are secret: only this tells them apart on the device. */
const SETTINGS = [...JSON.stringify([webHost, productSettings, process.env.EXPO_PUBLIC_STAND])].reduce(
  (sum, sign) => (Math.imul(sum, 31) + sign.charCodeAt(0)) | 0,
  0,
);

const SITE = { host: `https://${webHost}`, domain: `.${webHost}` };

interface Device {
  isIos: boolean;
  appDeeplinkSchema: string;
}

/** What the app runs on before anything was fetched. Its tables are shared: take a copy before changing anything. */
export const makeDefaults = ({ isIos, appDeeplinkSchema }: Device): ConfigShape => ({
  persistedStore: {
    whitelist: [
      "app",
      "chat",
      "favorites",
      "user",
      "options",
      "searchsub",
      "dictionaries",
      "ad",
      "report",
      "story",
      "promo",
      "news",
      "wallet",
      "dev",
    ],
  },
  easter: { game: { "780": { searchText: "780", url: `https://${webHost}/2048` } }, isWinter: false },
  boolean: flags,
  featureState: { wallet: "disable" },
  ABTesting: { ...experiments, isShowCardAutoV2: isIos },
  deeplink: {
    linking: makeLinkingTable(appDeeplinkSchema),
    out,
    link,
    webViewOption: {},
    onboardingLinks,
    storeRatingThreshold: 5,
    storeRatingLinks: {},
  },
  constants: {
    ...tables,
    rest,
    creditRatingRequestPeriod: 25,
    phoneSupport: productSettings.phoneSupport,
    phoneSupportSecondCall: productSettings.phoneSupportSecondCall,
    supportEmail: productSettings.supportEmail,
    rentPhoneSupport: productSettings.rentPhoneSupport,
    versionAppStore: "",
    versionMinSupport: "",
    updateAppLinks: {},
    versionApp: "",
    deviceId: "",
  },
  dev: { standUrls: {}, kavoIdEmulUrl: "kavoidemul" },
  safe: { kavoscope: { apiKey: "", url: "" }, appMetrica: { apiKey: "" } },
  chat: {
    bots: {
      OSAGO: "insurancev1",
      CREDIT: "creditv1",
      TESLA: "order_tesla",
      CHERY: "order_chery",
      AUTOHISTORY: "autohistory",
      COLLECTOR: "paccollectorv1",
    },
    botsRun: { osago: "OSAGO", credit: "CREDIT", tesla: "TESLA", chery: "CHERY" },
    chatOnboarding,
  },
  url: {
    scheme: "https",
    host: isIos && !isProduction ? productSettings.stagingApiHost : productSettings.apiHost,
    timeRequest: 900,
    intervalRefresh: 5000,
    amountRefresh: 3,
  },
  promo: { warranty: false, insurance: false },
  other: {
    recaptcha: {
      siteKey: productSettings.recaptchaSiteKey,
      prodKey: productSettings.recaptchaProdKey,
      errorVariables: {
        token: "Не удалось получить токен, попробуйте позже",
        user: "Действие заблокировано, попробуйте позже",
        notFunction: "Что-то пошло не так",
      },
      info:
        "This screen is protected by reCAPTCHA and the GooglePrivacy\n" +
        " [Policy](https://policies.google.com/privacy) and [Terms of Service](https://policies.google.com/terms) apply",
    },
    // Phones have no remote configuration that would name the site.
    cookie: process.env.EXPO_OS === "web" ? {} : { kv_client_j: [SITE], kv_client_t: [SITE] },
    sellAutoScreenConfig: { isShow: false, regions: [], cities: [] },
    buyoutRegionsAndCities: { regions: [], cities: [] },
    buyoutBannerCardAuto: { isShow: false },
    buyoutBannerListing: { isShow: false },
    userMarketingSettingsFields: { isMarketingActivityAllowed: true },
    addStrapiAdsParam: true,
    clientDomain: webHost,
  },
  versionConfig: VERSION,
  settings: SETTINGS,
});

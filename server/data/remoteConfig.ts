import { productSettings, webHost } from "@/platform/productSettings";
import { makeDefaults } from "@/services/Config/defaults";
import { buyoutForm } from "./content/links";
import { regions } from "./regions";

const everywhere = regions.map(({ id }) => id);
const { apiHost, stagingApiHost, appStore, playStore } = productSettings;
const STORES = {
  AppStore: { storeTitle: "App Store", link: appStore },
  GooglePlay: { storeTitle: "Google Play", link: playStore },
};

/** What the app leaves out until it is told. */
const onOffer = {
  isKasco: true,
  isSafeDeal: true,
  isShowComplaintWidget: true,
  isShowOnboardingCreditRating: true,
  isShowVeloracarSwitcherInFilter: true,
  // The delivery that asks for a city and knows its price.
  isNewWidgetDelivery: false,
  wallet: "enable",

  // Cars are bought back in all regions.
  buyoutBanner: { isShow: true, regionIds: everywhere, ...buyoutForm },
  buyoutBannerListing: { isShow: true, regionIds: everywhere, positions: [8] },
  buyoutRegionsAndCities: { regions: everywhere, cities: [] },
  sellAutoScreenConfig: { isShow: true, regions: everywhere, cities: [] },

  standUrls: { prod: `https://${apiHost}`, staging: `https://${stagingApiHost}` },
};

/** Every key of the remote configuration, with the value that the app has built in unless more is on offer. */
export function makeRemoteConfig(isIos = false): Record<string, unknown> {
  const { easter, boolean, ABTesting, deeplink, constants, dev, safe, chat, promo, other } = makeDefaults({
    isIos,
    appDeeplinkSchema: "velora",
  });
  const { isLog, ...flags } = boolean;
  /** For builds that name no store. */
  const ownStore = isIos ? STORES.AppStore : STORES.GooglePlay;
  return {
    ...flags,
    ...ABTesting,
    // The version of the iOS app that shows only the reduced login.
    isFakeKavoId: "",

    rating: constants.rating,
    socket: constants.socket,
    timeConstant: constants.timeConstant,
    constantListing: constants.constantListing,
    constantLimit: constants.constantLimit,
    phoneSupport: constants.phoneSupport,
    phoneSupportSecondCall: constants.phoneSupportSecondCall,
    supportEmail: constants.supportEmail,
    creditRatingRequestPeriod: constants.creditRatingRequestPeriod,
    versionAppStore: constants.versionAppStore,
    versionMinSupport: constants.versionMinSupport,

    // The stand-in has the hidden page itself.
    secret: Object.fromEntries(
      Object.entries(easter.game).map(([name, game]) => [name, { ...game, url: "/site/game/" }]),
    ),
    isWinter: easter.isWinter,
    promoWarranty: promo.warranty,
    insurance: promo.insurance,

    links: { ...deeplink.linking, urlsInAppWebView: [`${webHost}/services/osago`] },
    deeplinkLinks: deeplink.out,
    constantLinks: deeplink.link,
    webViewOption: deeplink.webViewOption,
    onboardingLinks: deeplink.onboardingLinks,
    storeRatingThreshold: deeplink.storeRatingThreshold,

    bots: chat.bots,
    chatOnboarding: chat.chatOnboarding,
    kavoIdEmulUrl: dev.kavoIdEmulUrl,
    safeAppMetric: safe.appMetrica,
    safeKavoscope: safe.kavoscope,

    recaptcha: other.recaptcha,
    cookie: other.cookie,
    userMarketingSettingsFields: other.userMarketingSettingsFields,
    addStrapiAdsParam: other.addStrapiAdsParam,
    ...onOffer,

    // As soon as there is a newer version: `versionAppStore`.
    updateAppLinks: { Velora: { actionType: "OpenLink", data: ownStore.link } },
    storeRatingLinks: { ...STORES, Velora: ownStore },
  };
}

import { makeDefaults } from "@/services/Config/defaults";
import { pageLink } from "./content/links";
import { regions } from "./regions";

/** What the app leaves out until it is told. */
const onOffer = {
  isKasco: true,
  isSafeDeal: true,
  wallet: "enable",
  buyoutBanner: {
    isShow: true,
    regionIds: regions.map(({ id }) => id),
    uri: pageLink("/sell_car_velora/"),
    finishButtonId: "finish",
    advertisement: { text: "" },
  },
};

/** Every key of the remote configuration, with the value that the app has built in unless more is on offer. */
export function makeRemoteConfig(): Record<string, unknown> {
  const { easter, boolean, ABTesting, deeplink, constants, dev, safe, chat, promo, other } = makeDefaults({
    isIos: false,
    appDeeplinkSchema: "velora",
  });
  const { isLog, ...flags } = boolean;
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
    updateAppLinks: constants.updateAppLinks,

    // The stand-in has the hidden page itself.
    secret: Object.fromEntries(
      Object.entries(easter.game).map(([name, game]) => [name, { ...game, url: "/site/game/" }]),
    ),
    isWinter: easter.isWinter,
    promoWarranty: promo.warranty,
    insurance: promo.insurance,

    links: deeplink.linking,
    deeplinkLinks: deeplink.out,
    constantLinks: deeplink.link,
    webViewOption: deeplink.webViewOption,
    onboardingLinks: deeplink.onboardingLinks,
    storeRatingLinks: deeplink.storeRatingLinks,
    storeRatingThreshold: deeplink.storeRatingThreshold,

    bots: chat.bots,
    chatOnboarding: chat.chatOnboarding,
    standUrls: dev.standUrls,
    kavoIdEmulUrl: dev.kavoIdEmulUrl,
    safeAppMetric: safe.appMetrica,
    safeKavoscope: safe.kavoscope,

    recaptcha: other.recaptcha,
    cookie: other.cookie,
    sellAutoScreenConfig: other.sellAutoScreenConfig,
    buyoutRegionsAndCities: other.buyoutRegionsAndCities,
    buyoutBannerListing: other.buyoutBannerListing,
    userMarketingSettingsFields: other.userMarketingSettingsFields,
    addStrapiAdsParam: other.addStrapiAdsParam,
    ...onOffer,
  };
}

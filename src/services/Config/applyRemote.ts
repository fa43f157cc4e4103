import { productSettings, webHost } from "@/platform/productSettings";
import type { PlatformService } from "@/services/Platform";
import { flags } from "./defaults/flags";
import type { RemoteConfigAdapter } from "./remoteConfig";
import type { ConfigShape, LinkingTable } from "./types";

/** Outside production, links of the development stands open the app just as those of the product's web site do. */
export function makeLinking(table: LinkingTable, isProduction: boolean): LinkingTable {
  if (isProduction) return table;
  const withCopy = (pattern: string) =>
    typeof pattern === "string" && pattern.startsWith(webHost)
      ? [pattern, `.${productSettings.developmentDomain}${pattern.slice(webHost.length)}`]
      : [pattern];
  return Object.fromEntries(
    Object.entries(table).map(([key, patterns]) => {
      const list = typeof patterns === "string" ? [patterns] : patterns;
      return [key, Array.isArray(list) ? list.flatMap(withCopy) : []];
    }),
  );
}

type Flag = keyof ConfigShape["boolean"];

/** The flags that have a remote key of their own name and kind. */
const remoteFlags = (Object.keys(flags) as Flag[]).filter((flag) => flag !== "isLog" && flag !== "isFakeKavoId");

/**
 * Takes every remote value into the configuration. A key that the server lacks reads as false, empty or not a number:
 * built-in defaults don't come back by themselves.
 */
export function applyRemote(config: ConfigShape, remote: RemoteConfigAdapter, platform: PlatformService): void {
  const { easter, featureState, ABTesting, deeplink, constants, dev, safe, chat, promo, other } = config;

  for (const flag of remoteFlags) config.boolean[flag] = remote.getValueBoolean(flag);
  // Names the one version of the iOS app that its store is reviewing.
  config.boolean.isFakeKavoId =
    platform.PlatformType.isIos && remote.getValueString("isFakeKavoId") === platform.version;

  ABTesting.isShowOnboardingCreditRating = remote.getValueBoolean("isShowOnboardingCreditRating");
  ABTesting.isShowUnauthorizedCreditBanner = remote.getValueBoolean("isShowUnauthorizedCreditBanner");
  ABTesting.bannerWithArrow = remote.getValueBoolean("bannerWithArrow");
  ABTesting.bannerWithButton = remote.getValueBoolean("bannerWithButton");
  ABTesting.isShowCardAutoV2 = remote.getValueBoolean("isShowCardAutoV2");

  constants.rating = remote.getValueObject("rating");
  constants.socket = remote.getValueObject("socket");
  constants.timeConstant = remote.getValueObject("timeConstant", { multiply: true });
  constants.constantListing = remote.getValueObject("constantListing");
  constants.constantLimit = remote.getValueObject("constantLimit");
  constants.phoneSupport = remote.getValueString("phoneSupport");
  constants.phoneSupportSecondCall = remote.getValueString("phoneSupportSecondCall");
  constants.supportEmail = remote.getValueString("supportEmail");
  constants.creditRatingRequestPeriod = remote.getValueNumber("creditRatingRequestPeriod");
  constants.versionAppStore = remote.getValueString("versionAppStore");
  constants.versionMinSupport = remote.getValueString("versionMinSupport");
  constants.updateAppLinks = remote.getValueObject("updateAppLinks");

  easter.game = remote.getValueObject("secret");
  easter.isWinter = remote.getValueBoolean("isWinter");
  featureState.wallet = remote.getValueString("wallet");
  promo.warranty = remote.getValueBoolean("promoWarranty");
  promo.insurance = remote.getValueBoolean("insurance");

  deeplink.linking = makeLinking(remote.getValueObject("links"), platform.BuildType.isProd);
  deeplink.out = remote.getValueObject("deeplinkLinks");
  deeplink.link = remote.getValueObject("constantLinks");
  deeplink.webViewOption = remote.getValueObject("webViewOption");
  deeplink.onboardingLinks = remote.getValueObject("onboardingLinks");
  deeplink.storeRatingLinks = remote.getValueObject("storeRatingLinks");
  deeplink.storeRatingThreshold = remote.getValueNumber("storeRatingThreshold") || 5;

  chat.bots = remote.getValueObject("bots");
  chat.chatOnboarding = remote.getValueObject("chatOnboarding");
  dev.standUrls = remote.getValueObject("standUrls");
  dev.kavoIdEmulUrl = remote.getValueString("kavoIdEmulUrl") || undefined;
  safe.appMetrica = remote.getValueObject("safeAppMetric");
  safe.kavoscope = remote.getValueObject("safeKavoscope");

  other.recaptcha = remote.getValueObject("recaptcha");
  other.cookie = remote.getValueObject("cookie");
  other.sellAutoScreenConfig = remote.getValueObject("sellAutoScreenConfig");
  other.buyoutRegionsAndCities = remote.getValueObject("buyoutRegionsAndCities");
  other.buyoutBannerCardAuto = remote.getValueObject("buyoutBanner");
  other.buyoutBannerListing = remote.getValueObject("buyoutBannerListing");
  other.userMarketingSettingsFields = remote.getValueObject("userMarketingSettingsFields");
  other.addStrapiAdsParam = remote.getValueBoolean("addStrapiAdsParam");
}

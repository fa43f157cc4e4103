import { map, type Shape } from "@/library/Utils/shapes";
import { productSettings, webHost } from "@/platform/productSettings";
import type { PlatformService } from "@/services/Platform";
import { tables } from "./defaults/constants";
import { flags } from "./defaults/flags";
import {
  AppMetrica,
  BuyoutBannerCardAuto,
  BuyoutBannerListing,
  ChatOnboardings,
  Cookies,
  Flags,
  Games,
  Kavoscope,
  Linking,
  OnboardingLinks,
  OtherApps,
  Recaptcha,
  SellAutoConfig,
  ServedPlaces,
  StoreRatingLinks,
  Texts,
  tableLike,
  UpdateAppLinks,
  WebViewOptions,
} from "./records";
import { checkMultiplication, type RemoteConfigAdapter } from "./remoteConfig";
import type { ConfigShape, LinkingTable } from "./types";

/** Outside production, links of the development stands open the app just as those of the product's web site do. */
export function makeLinking(table: LinkingTable, isProduction: boolean): LinkingTable {
  if (isProduction) return table;
  const withCopy = (pattern: string) =>
    pattern.startsWith(webHost)
      ? [pattern, `.${productSettings.developmentDomain}${pattern.slice(webHost.length)}`]
      : [pattern];
  return Object.fromEntries(Object.entries(table).map(([key, patterns]) => [key, [patterns].flat().flatMap(withCopy)]));
}

type Flag = keyof ConfigShape["boolean"];

/** The flags that have a remote key of their own name and kind. */
const remoteFlags = (Object.keys(flags) as Flag[]).filter((flag) => flag !== "isLog" && flag !== "isFakeKavoId");

/** Its members may be written as products: "60*1000". */
const TimeTable: Shape<Partial<typeof tables.timeConstant>> = (value) => map(checkMultiplication)(value);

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

  constants.rating = remote.getValueObject("rating", tableLike(tables.rating));
  constants.socket = remote.getValueObject("socket", tableLike(tables.socket));
  constants.timeConstant = remote.getValueObject("timeConstant", TimeTable);
  constants.constantListing = remote.getValueObject("constantListing", tableLike(tables.constantListing));
  constants.constantLimit = remote.getValueObject("constantLimit", tableLike(tables.constantLimit));
  constants.phoneSupport = remote.getValueString("phoneSupport");
  constants.phoneSupportSecondCall = remote.getValueString("phoneSupportSecondCall");
  constants.supportEmail = remote.getValueString("supportEmail");
  constants.creditRatingRequestPeriod = remote.getValueNumber("creditRatingRequestPeriod");
  constants.versionAppStore = remote.getValueString("versionAppStore");
  constants.versionMinSupport = remote.getValueString("versionMinSupport");
  constants.updateAppLinks = remote.getValueObject("updateAppLinks", UpdateAppLinks);

  easter.game = remote.getValueObject("secret", Games);
  easter.isWinter = remote.getValueBoolean("isWinter");
  featureState.wallet = remote.getValueString("wallet");
  promo.warranty = remote.getValueBoolean("promoWarranty");
  promo.insurance = remote.getValueBoolean("insurance");

  deeplink.linking = makeLinking(remote.getValueObject("links", Linking), platform.BuildType.isProd);
  deeplink.out = remote.getValueObject("deeplinkLinks", OtherApps);
  deeplink.link = remote.getValueObject("constantLinks", Texts);
  deeplink.webViewOption = remote.getValueObject("webViewOption", WebViewOptions);
  deeplink.onboardingLinks = remote.getValueObject("onboardingLinks", OnboardingLinks);
  deeplink.storeRatingLinks = remote.getValueObject("storeRatingLinks", StoreRatingLinks);
  deeplink.storeRatingThreshold = remote.getValueNumber("storeRatingThreshold") || 5;

  chat.bots = remote.getValueObject("bots", Texts);
  chat.chatOnboarding = remote.getValueObject("chatOnboarding", ChatOnboardings);
  dev.standUrls = remote.getValueObject("standUrls", Texts);
  dev.kavoIdEmulUrl = remote.getValueString("kavoIdEmulUrl") || undefined;
  safe.appMetrica = remote.getValueObject("safeAppMetric", AppMetrica);
  safe.kavoscope = remote.getValueObject("safeKavoscope", Kavoscope);

  other.recaptcha = remote.getValueObject("recaptcha", Recaptcha);
  other.cookie = remote.getValueObject("cookie", Cookies);
  other.sellAutoScreenConfig = remote.getValueObject("sellAutoScreenConfig", SellAutoConfig);
  other.buyoutRegionsAndCities = remote.getValueObject("buyoutRegionsAndCities", ServedPlaces);
  other.buyoutBannerCardAuto = remote.getValueObject("buyoutBanner", BuyoutBannerCardAuto);
  other.buyoutBannerListing = remote.getValueObject("buyoutBannerListing", BuyoutBannerListing);
  other.userMarketingSettingsFields = remote.getValueObject("userMarketingSettingsFields", Flags);
  other.addStrapiAdsParam = remote.getValueBoolean("addStrapiAdsParam");
}

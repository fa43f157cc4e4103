/** What the card can show. The ids also go to analytics. */
export const WidgetsAlias = {
  HeaderSpacer: "header_spacer",
  CarPriceHeader: "car_price_header",
  /** Analytics get the kind of the flyer behind it. */
  CreditFlyer: "credit_flyer_",
  Gallery: "gallery",
  CityAndStats: "city_and_stats",
  AdReview: "ad_review",
  Guarantee: "guarantee_kpp",
  Specs: "auto_specs",
  VeloraFlyer: "velora_flyer",
  VinCheck: "vin_check",
  VeloraCarAdvantages: "velora_car_advantages",
  OfferFlyers: "offer_flyers",
  ExpertInspection: "expert_inspection",
  CreditApplication: "credit_application",
  Banner1: "banner_1",
  Kasko: "kasko",
  TradeIn: "trade_in",
  DeliveryOld: "auto_delivery_old",
  Delivery: "auto_delivery",
  SafeDeal: "safe_deal",
  Description: "auto_description",
  Options: "auto_options",
  Complaint: "complaint",
  PartnersData: "partners_data",
  SimilarCars: "similar_cars",
  AdWriteChat: "write_chat",
} as const;
export type WidgetId = (typeof WidgetsAlias)[keyof typeof WidgetsAlias];

const W = WidgetsAlias;

const MARKET: readonly WidgetId[] = [
  W.HeaderSpacer,
  W.CarPriceHeader,
  W.CreditFlyer,
  W.Gallery,
  W.CityAndStats,
  W.Guarantee,
  W.Specs,
  W.VeloraFlyer,
  W.VinCheck,
  W.VeloraCarAdvantages,
  W.OfferFlyers,
  W.ExpertInspection,
  W.CreditApplication,
  W.Banner1,
  W.Kasko,
  W.TradeIn,
  W.DeliveryOld,
  W.Delivery,
  W.SafeDeal,
  W.Description,
  W.Options,
  W.Complaint,
  W.PartnersData,
  W.SimilarCars,
];
const WITH_ACCESS: readonly WidgetId[] = [W.CreditFlyer, W.CreditApplication, W.Banner1];
const MARKET_WITHOUT_ACCESS = MARKET.filter((id) => !WITH_ACCESS.includes(id));

const OWN_AD: readonly WidgetId[] = [
  W.HeaderSpacer,
  W.CarPriceHeader,
  W.Gallery,
  W.CityAndStats,
  W.AdReview,
  W.Specs,
  W.Options,
  W.Description,
  W.OfferFlyers,
  W.AdWriteChat,
];

/** The rows of a card from top to bottom. One that has nothing to show stays empty. */
export const widgetsOf = (isOwnAd: boolean, hasAccess: boolean): readonly WidgetId[] => {
  if (isOwnAd) return OWN_AD;
  return hasAccess ? MARKET : MARKET_WITHOUT_ACCESS;
};

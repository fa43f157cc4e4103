import { AD_TYPE } from "@/library/constants/cars";
import { DictionaryAlias } from "@/library/constants/dictionary";
import { PlaceApp } from "@/library/constants/places";
import { addFromLabel, isCarInRegionOrCity, priceOfCar } from "@/library/Utils/cars";
import { NO_BREAK_SPACE, rounding } from "@/library/Utils/numbers";
import { isCityIn } from "@/library/Utils/places";
import { id, list, number, type Of, record, text } from "@/library/Utils/shapes";
import { Config } from "@/services/Config";
import { getAdType } from "@/store/selectors/cars/openCar";
import { slConfigUpdate } from "@/store/selectors/config";
import { slConstant } from "@/store/selectors/constants";
import { createSelector } from "@/store/selectors/createSelector";
import { slAccess } from "@/store/selectors/user";
import type { RootState } from "@/store/types";

// Each selector has what its row on the card shows, or undefined when the open car has no such offer.

const slOpenCar = ({ searcher }: RootState) => searcher.openCar;

const inRoubles = (amount?: number) => `${rounding(amount)}${NO_BREAK_SPACE}₽`;
const explain = (words?: string, link?: string) => ({ text: words, link: addFromLabel(link, PlaceApp.infocar) });

const slWarranty = slConstant(DictionaryAlias.WidgetWarranty, record({}, { text }));

/** The extended warranty that comes with the car. */
export const slWarrantyWidget = createSelector([slOpenCar, slWarranty], ({ labels = [] }, constant) =>
  labels.some(({ code }) => code === "WARRANTY") ? { hint: constant?.text } : undefined,
);

/** The user's car taken in part payment. */
export const slTradeInWidget = createSelector([slOpenCar], ({ tradein }) => {
  if (!tradein) return undefined;
  const { title, description, tooltip, discount, badge_color } = tradein;
  return {
    title,
    empty: description,
    toolTip: { text: tooltip },
    badge:
      discount?.to && badge_color
        ? {
            name: `Выгода до${NO_BREAK_SPACE}${inRoubles(discount.to)}`,
            textColor: badge_color.text_color,
            backgroundColor: badge_color.background_color,
          }
        : undefined,
  };
});

const slKasco = slConstant(
  DictionaryAlias.WidgetKasco,
  record({}, { cost: number, percent: number, text, link: text, items: list(record({ text }, { source: text })) }),
);

/** An insurance that is paid by the kilometre, for new cars of dealers. */
export const slKascoWidget = createSelector([slOpenCar, slKasco, slConfigUpdate], (car, constant) => {
  const { cost, percent, items = [], ...about } = constant ?? {};
  if (!cost || !car.is_new || getAdType(car) !== AD_TYPE.B2C || !Config.checkFlag("isKasco")) return undefined;
  return {
    item: { title: `от ${inRoubles(cost)}` },
    toolTip: explain(about.text, about.link),
    list: items,
    badge: percent ? `Скидка на КАСКО до${NO_BREAK_SPACE}${percent}%` : undefined,
  };
});

const slSafeDeal = slConstant(DictionaryAlias.WidgetSafeDeal, record({}, { hint: text, link: text }));
const slSafeDealPrice = slConstant(
  DictionaryAlias.SafeDeal,
  record({}, { items: list(record({ car_price: number, service_price: number })) }),
);

/** A deal with a private person that the marketplace watches over. Its price depends on that of the car. */
export const slSafeDealWidget = createSelector(
  [slOpenCar, slSafeDealPrice, slSafeDeal, slConfigUpdate],
  (car, prices, constant) => {
    if (getAdType(car) !== AD_TYPE.C2C || !Config.checkFlag("isSafeDeal")) return undefined;
    const step = prices?.items?.findLast(({ car_price }) => car_price < (priceOfCar(car) || 0));
    return {
      item: { title: inRoubles(step?.service_price), value: "Стоимость услуги" },
      toolTip: explain(constant?.hint, constant?.link),
    };
  },
);

/** The marketplace buys the user's own car, in some cities and regions: his own, or those of the open car. */
export const slBuyoutBannerCardAuto = createSelector(
  [
    slOpenCar,
    ({ dictionariesGeo }: RootState) => dictionariesGeo.regions,
    ({ options }: RootState) => options.currentUserLocation,
    slAccess,
    slConfigUpdate,
  ],
  (car, regions, user, hasAccess) => {
    const { isShow, regionIds = [], cityIds = [], ...banner } = Config.config.other.buyoutBannerCardAuto;
    if (!hasAccess || !isShow) return undefined;
    const isNear =
      (user && isCityIn(user, { regions: regionIds, cities: cityIds })) ||
      isCarInRegionOrCity(car, regions, regionIds, cityIds);
    return isNear ? banner : undefined;
  },
);

const Advantage = record({ id }, { title: text, description: text, icon: text, background: list(text) });
export type Advantage = Of<typeof Advantage>;
const slAdvantages = slConstant(DictionaryAlias.VeloraCarAdvantagesBanners, record({}, { banners: list(Advantage) }));

/** What speaks for the cars of the marketplace itself. */
export const slVeloraCarAdvantagesBanners = createSelector([slAdvantages], (constant) => constant?.banners ?? []);

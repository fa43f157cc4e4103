import type { ServerFilter } from "@/api";
import { DictionaryAlias } from "@/library/constants/dictionary";
import { images } from "@/library/theme";
import { isMatchFilterParams, readIds } from "@/library/Utils/catalogue";
import { anything, flag, id, list, number, or, record, text } from "@/library/Utils/shapes";
import { Config } from "@/services/Config";
import { slConfigUpdate } from "@/store/selectors/config";
import { slConstant } from "@/store/selectors/constants";
import { createSelector } from "@/store/selectors/createSelector";
import { slFilterSetId, slFilterState } from "@/store/selectors/filter";
import { slGetFlyersForPlace } from "@/store/selectors/flyers";
import { slCarsCompilations } from "@/store/selectors/search";
import { slAccess } from "@/store/selectors/user";
import type { RootState } from "@/store/types";

const slListingFlyers = slGetFlyersForPlace("listing");

/** The flyers of the content service by the row that they stand above. Of two at one place the lighter one is shown. */
export const slFlyerList = createSelector(
  [slListingFlyers],
  (flyers) => new Map(flyers.flatMap((flyer) => (flyer.position === undefined ? [] : [[flyer.position, flyer]]))),
);

const BuyoutBanner = record(
  { uri: text, finishButtonId: or(text, "") },
  {
    title: text,
    description: text,
    buttonText: text,
    advertisement: record({}, { text }),
    isShow: flag,
    positions: list(number),
  },
);
const slBuyoutConstant = slConstant(DictionaryAlias.BuyoutBannerListing, BuyoutBanner);

/**
 * The offer to buy the user's own car, for searches in some regions and cities. Whether it shows, and where, its constant
 * may say instead of the configuration.
 */
export const slBuyoutBannerListing = createSelector(
  [
    ({ searcher }: RootState) => searcher.filter,
    ({ dictionariesGeo }: RootState) => dictionariesGeo.cities,
    slBuyoutConstant,
    slAccess,
    slConfigUpdate,
  ],
  (filter, cities, banner, hasAccess) => {
    const { isShow, regionIds = [], cityIds = [], positions = [] } = Config.config.other.buyoutBannerListing;
    if (!banner || !hasAccess) return undefined;
    const regions = new Set(regionIds.map(String));
    const places = new Set(cityIds.map(String));
    const isNear =
      readIds(filter.region_id).some((region) => regions.has(String(region))) ||
      readIds(filter.city_id).some((city) => places.has(String(city)) || regions.has(String(cities[city]?.regionId)));
    return (banner.isShow ?? (isShow && isNear)) ? { ...banner, positions: banner.positions ?? positions } : undefined;
  },
);

const Price = record({}, { from: number, to: number });
const slSellConstant = slConstant(
  DictionaryAlias.SellCheryListing,
  record(
    {},
    {
      isShow: flag,
      compilationName: text,
      models: list(record({ model_id: id }, { price: Price })),
      positions: list(number),
      title: text,
      buttonText: text,
    },
  ),
);

/** The offer of a compilation, for searches among certain models. */
export const slSellCheryFlyerListing = createSelector(
  [slFilterState, slSellConstant, slCarsCompilations],
  (filterState, constant, compilations) => {
    const { isShow, compilationName, models, positions = [], title, buttonText } = constant ?? {};
    const compilation = compilations.find(({ filter }) => filter.name === compilationName);
    if (!isShow || !compilation || !isMatchFilterParams({ targetFilter: { models }, filterState })) return undefined;
    return { positions, title, buttonText, image: images.IMG_CHERY, filter: compilation.filter.filter ?? {} };
  },
);

const slSelection = slConstant(
  "promo.carSelection",
  record({}, { listingCar: record({}, { start: number, interval: list(number) }), similarCars: anything }),
);

const START = 5;
const STEPS = [10];
/** How often the last step is repeated. */
const REPEATS = 10;

/** How far from the first place the others are. */
export function spread(steps: readonly number[]): number[] {
  const offsets: number[] = [];
  for (const step of [...steps, ...Array<number>(REPEATS).fill(steps.at(-1) ?? 0)]) {
    offsets.push((offsets.at(-1) ?? 0) + step);
  }
  return offsets;
}

/** Something that stands above a row. */
export type Spot =
  | { kind: "inspected" }
  | { kind: "buyout"; banner: NonNullable<ReturnType<typeof slBuyoutBannerListing>> }
  | { kind: "sell"; flyer: NonNullable<ReturnType<typeof slSellCheryFlyerListing>> & { filter: ServerFilter } }
  | { kind: "selection" }
  | { kind: "promo"; flyer: ReturnType<typeof slListingFlyers>[number] };
type Spots = ReadonlyMap<number, readonly Spot[]>;

/** The compilation of the cars that the marketplace has inspected itself. */
const INSPECTED = "filtersets_velora_cars";
const NOTHING: Spots = new Map();

/** All that stands between the cars, by the row below it. */
export const slSpots = createSelector(
  [slAccess, slFilterSetId, slSelection, slBuyoutBannerListing, slSellCheryFlyerListing, slFlyerList, slConfigUpdate],
  (hasAccess, filterSetId, selection, buyout, sell, flyers): Spots => {
    if (!hasAccess) return NOTHING;
    const { start, interval } = selection?.listingCar ?? {};
    const offsets = spread(interval?.length ? interval : STEPS);
    const spots = new Map<number, Spot[]>();
    const put = (positions: Iterable<number>, spot: Spot) => {
      for (const position of positions) spots.set(position, [...(spots.get(position) ?? []), spot]);
    };
    const isInspected = filterSetId === INSPECTED;
    if (isInspected) put([0, ...offsets], { kind: "inspected" });
    if (buyout && !isInspected) put(buyout.positions, { kind: "buyout", banner: buyout });
    if (sell) put(sell.positions, { kind: "sell", flyer: sell });
    if (!isInspected && Config.checkFlag("isCarSelect")) {
      const first = start || START;
      put([first, ...offsets.map((offset) => first + offset)], { kind: "selection" });
    }
    for (const [position, flyer] of flyers) put([position], { kind: "promo", flyer });
    return spots;
  },
);

import { weakMapMemoize } from "reselect";
import { Config } from "@/services/Config";
import type { CarMap } from "@/store/slices";
import type { RootState } from "@/store/types";
import { slConfigUpdate } from "../config";
import { createSelector } from "../createSelector";
import { slSavedSearch } from "../subsearch";
import { type AutoListItem, autoList, type CardSetting } from "./autoList";
import { slAutoGalleryMediaSequence, slBlankPictures } from "./gallery";
import { type LabelType, slDiscounts, slLabelsTypes, slPlainLabels } from "./labels";
import { slChosenPlaces, slSearchedCity } from "./place";

const slFavoriteCars = ({ favorites }: RootState) => favorites.cars;

const noCity = (_state: RootState): string | undefined => undefined;

/** What the cards of a list have in common. */
const slSetting = (
  slLabels: (state: RootState) => Record<string, LabelType>,
  { slCity = noCity, hasYearInName = false } = {},
) =>
  createSelector(
    [slLabels, slDiscounts, slAutoGalleryMediaSequence, slBlankPictures, slCity, slConfigUpdate],
    (labels, discounts, sequence, blanks, currentCity): CardSetting => ({
      labels,
      discounts,
      currentCity,
      hasYearInName,
      gallery: {
        sequence,
        blank: blanks?.car_without_photo_dark,
        hasVideos: Config.checkFlag("isShowYoutubeInAutoMediaGallery"),
      },
    }),
  );

type CarKind = "listAuto" | "recommendationAuto";
/** A row of the listing with a car. */
export interface CarRow extends AutoListItem {
  itemType: CarKind;
  /** Changed since the user last looked at the saved search; absent outside of one. */
  isNewBadge?: boolean;
}
/** A row without one. */
interface PlainRow {
  id: "emptyAutoList" | "recommendationsTitle";
  itemType: "emptyAutoList" | "recommendationsTitle";
}
export type ListingRow = CarRow | PlainRow;

const toRow = weakMapMemoize(
  (card: AutoListItem, itemType: CarKind, lastSeen?: string): CarRow => ({
    ...card,
    itemType,
    ...(lastSeen && { isNewBadge: (card.updated_at ?? "") > lastSeen }),
  }),
);

/** When the user last looked at the saved search that is shown. */
const slLastSeen = (state: RootState) => slSavedSearch(state)?.last_seen_at;

const slCarRows = (slCars: (state: RootState) => CarMap, itemType: CarKind, slCity: typeof noCity) =>
  createSelector(
    [slCars, slFavoriteCars, slSetting(slLabelsTypes, { slCity }), slLastSeen],
    (cars, favorites, setting, lastSeen) =>
      autoList(cars, favorites, setting).map((card) => toRow(card, itemType, lastSeen)),
  );
const slFound = ({ searcher }: RootState) => searcher.cars;
/** Around the whole country lie the cars that were found in it. */
const slFoundElsewhere = createSelector(
  [slFound, ({ searcher }: RootState) => searcher.recommendations],
  (found, others): CarMap => Object.fromEntries(Object.entries(others).filter(([uuid]) => !Object.hasOwn(found, uuid))),
);
export const slAutoListSearch = slCarRows(slFound, "listAuto", slSearchedCity);
export const slAutoListSearchRecommendations = slCarRows(slFoundElsewhere, "recommendationAuto", slChosenPlaces);

const EMPTY: PlainRow = { id: "emptyAutoList", itemType: "emptyAutoList" };
const TITLE: PlainRow = { id: "recommendationsTitle", itemType: "recommendationsTitle" };

/** All that the listing shows from top to bottom. */
export const slListSearch = createSelector(
  [slAutoListSearch, slAutoListSearchRecommendations, slConfigUpdate],
  (cars, recommendations): ListingRow[] => [
    ...(cars.length > 0 ? cars : [EMPTY]),
    ...(recommendations.length > 0 && Config.checkFlag("isListingRecommendationsEnabled")
      ? [TITLE, ...recommendations]
      : []),
  ],
);

/** The favourite cars, the latest first, among those that were just taken out and can still be put back. */
export const slFavorites = createSelector(
  [slFavoriteCars, ({ favorites }: RootState) => favorites.bufferDeleted, slSetting(slPlainLabels)],
  (cars, deleted, setting) => autoList({ ...cars, ...deleted }, cars, setting, "decrease"),
);

/** What the card of a car offers besides it: one photo of each. */
export const slSimilarCars = createSelector(
  [({ searcher }: RootState) => searcher.infoSimilarCars, slSetting(slLabelsTypes, { hasYearInName: true })],
  (cars, setting) => {
    const data = autoList(cars, {}, setting, "none").map((card) => ({
      ...card,
      photoList: card.photoList.slice(0, 1),
    }));
    return { isShow: data.length > 0, data };
  },
);

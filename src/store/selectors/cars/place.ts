import { REGIONS_CONSTANTS } from "@/library/constants/cars";
import type { RootState } from "@/store/types";
import { createSelector } from "../createSelector";

/** Where the user searches: "Москва, Химки +100км". */
export const slCurrentCity = createSelector(
  [
    ({ options }: RootState) => options.regionFilter,
    ({ options }: RootState) => options.radius,
    ({ dictionariesGeo }: RootState) => dictionariesGeo,
  ],
  ({ region_id = [], city_id = [] }, radius, { regions, cities }): string => {
    const names = [...region_id.map((id) => regions[id]?.name), ...city_id.map((id) => cities[id]?.name)];
    const places = names.filter(Boolean).join(", ");
    if (!places) return REGIONS_CONSTANTS;
    return radius?.text ? `${places} +${radius.text}` : places;
  },
);

import { REGIONS_CONSTANTS } from "@/library/constants/cars";
import { readIds } from "@/library/Utils/catalogue";
import type { RootState } from "@/store/types";
import { createSelector } from "../createSelector";

type Id = number | string;
interface Area {
  region_id?: readonly Id[];
  city_id?: readonly Id[];
}
const slGeo = ({ dictionariesGeo }: RootState) => dictionariesGeo;

/** "Москва, Химки". */
const namePlaces = (
  { region_id = [], city_id = [] }: Area,
  { regions, cities }: RootState["dictionariesGeo"],
): string =>
  [...region_id.map((id) => regions[id]?.name), ...city_id.map((id) => cities[id]?.name)].filter(Boolean).join(", ");

export const slChosenPlaces = createSelector([({ options }: RootState) => options.regionFilter, slGeo], namePlaces);

/** Where the user searches: "Москва, Химки +100км". */
export const slCurrentCity = createSelector(
  [slChosenPlaces, ({ options }: RootState) => options.radius],
  (places, radius) => {
    if (!places) return REGIONS_CONSTANTS;
    return radius?.text ? `${places} +${radius.text}` : places;
  },
);

/** Where the cars of the list were searched for: a link or a saved search may name another place. */
export const slSearchedCity = createSelector(
  [({ searcher }: RootState) => searcher.carsFilter, slGeo],
  ({ region_id, city_id }, geo) => namePlaces({ region_id: readIds(region_id), city_id: readIds(city_id) }, geo),
);

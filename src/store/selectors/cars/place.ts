import { geoRadiusList, REGIONS_CONSTANTS } from "@/library/constants/cars";
import { readIds } from "@/library/Utils/catalogue";
import { isObject } from "@/library/Utils/guards";
import type { RootState } from "@/store/types";
import { createSelector } from "../createSelector";

type Id = number | string;
interface Area {
  region_id?: readonly Id[];
  city_id?: readonly Id[];
}
const slGeo = ({ dictionariesGeo }: RootState) => dictionariesGeo;

/** "Москва, Химки +100км". */
function nameArea(
  { region_id = [], city_id = [] }: Area,
  radius: string | undefined,
  geo: RootState["dictionariesGeo"],
) {
  const names = [...region_id.map((id) => geo.regions[id]?.name), ...city_id.map((id) => geo.cities[id]?.name)];
  const places = names.filter(Boolean).join(", ");
  if (!places) return REGIONS_CONSTANTS;
  return radius ? `${places} +${radius}` : places;
}

/** Where the user searches. */
export const slCurrentCity = createSelector(
  [({ options }: RootState) => options.regionFilter, ({ options }: RootState) => options.radius, slGeo],
  (region, radius, geo) => nameArea(region, radius?.text, geo),
);

/** Where the cars of the list were searched for: a link or a saved search may name another place. */
export const slSearchedCity = createSelector(
  [({ searcher }: RootState) => searcher.carsFilter, slGeo],
  ({ region_id, city_id, geo_distance }, geo) => {
    const distance = isObject(geo_distance) ? geo_distance.value : undefined;
    const radius = geoRadiusList.find(({ value }) => value.value === distance);
    return nameArea({ region_id: readIds(region_id), city_id: readIds(city_id) }, radius?.text, geo);
  },
);

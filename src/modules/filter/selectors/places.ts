import { DictionaryAlias } from "@/library/constants/dictionary";
import { RegionType } from "@/library/constants/filter";
import { id, list, record } from "@/library/Utils/shapes";
import { slConstant } from "@/store/selectors/constants";
import { createSelector } from "@/store/selectors/createSelector";
import type { RootState } from "@/store/types";

type Id = number | string;

export interface CityItem {
  id: string;
  region_id: Id;
  city_id: Id;
  title: string;
  type: typeof RegionType.City;
}

/** A city or a region that was searched for by its name. */
export interface FoundPlace {
  id: string;
  title: string;
  regionTitle: string;
  type: RegionType;
  /** The city itself, or all cities of the region. */
  cities: CityItem[];
}

const slPopularCities = slConstant(DictionaryAlias.PopularCities, record({}, { popularCities: list(id) }));
const NONE: Id[] = [];
export const slFilterPopularCities = (state: RootState) => slPopularCities(state)?.popularCities ?? NONE;

const byName = ({ name: first }: { name: string }, { name: second }: { name: string }) =>
  first < second ? -1 : Number(first > second);

const toCity = ({ id: city_id, name, regionId }: { id: Id; name: string; regionId: Id }): CityItem => ({
  id: String(city_id),
  region_id: regionId,
  city_id,
  title: name,
  type: RegionType.City,
});

/** All cities: the most asked for first, then the others by name. */
export const slFilterCities = createSelector(
  [({ dictionariesGeo }: RootState) => dictionariesGeo.cities, slFilterPopularCities],
  (cities, popular) => {
    const first = new Set(popular.flatMap((city) => cities[city] ?? []));
    const others = Object.values(cities).filter((city) => !first.has(city));
    const citiesList = [...first, ...others.sort(byName)].map(toCity);
    return { citiesList, citiesMap: Object.fromEntries(citiesList.map((city) => [city.id, city])) };
  },
);

/** What the name of a place is looked up in: each region, followed by its cities. */
export const slSearchRegions = createSelector(
  [({ dictionariesGeo }: RootState) => dictionariesGeo.regions],
  (regions) =>
    Object.values(regions).flatMap(({ id: regionId, name: regionTitle, cities }): FoundPlace[] => {
      const items = cities.map((city) => toCity({ ...city, regionId }));
      return [
        { id: String(regionId), title: regionTitle, regionTitle, type: RegionType.Region, cities: items },
        ...items.map((city) => ({
          id: `${regionId}_${city.id}`,
          title: city.title,
          regionTitle,
          type: RegionType.City,
          cities: [city],
        })),
      ];
    }),
);

type Id = number | string;

interface Places {
  regions?: readonly Id[];
  cities?: readonly Id[];
}

const has = (ids: readonly Id[], id?: Id) => ids.some((one) => String(one) === String(id));

/** Whether a city is one of those that a setting names, or lies in one of its regions. */
export const isCityIn = (city: { id?: Id; regionId?: Id }, { regions = [], cities = [] }: Places): boolean =>
  has(regions, city.regionId) || has(cities, city.id);

import { BrandFilterItemType } from "@/library/constants/filter";
import { type CatalogueItem, type FilterState, readCatalogue, readIds } from "@/library/Utils/catalogue";
import { isNotNullable, isNullable } from "@/library/Utils/guards";
import type { RootState } from "../types";
import { createSelector } from "./createSelector";

const slFilter = ({ searcher }: RootState) => searcher.filter;

/** The event name of the compilation that the list came from; empty for a plain search. */
export const slFilterSetId = ({ searcher }: RootState) => searcher.filterSetId;

/** Each brand, model and generation that the search names, without those that the dictionaries don't know. */
export const slFlattenFilterCatalog = createSelector(
  [
    ({ dictionaries }: RootState) => dictionaries.brands,
    ({ dictionaries }: RootState) => dictionaries.models,
    ({ dictionaries }: RootState) => dictionaries.generations,
    slFilter,
  ],
  (brands, models, generations, filter): CatalogueItem[] => {
    const { Brand, Model, Generation } = BrandFilterItemType;
    return readCatalogue(filter).flatMap(({ brand_id, model_id, folder_id, mode }): CatalogueItem[] => {
      if (folder_id.length > 0) {
        return folder_id.flatMap((id) => {
          const model = models[generations[id]?.model_id ?? ""];
          const parents = { brand_id: String(model?.brand_id), model_id: String(model?.id) };
          return model ? [{ id: String(id), ...parents, type: Generation, mode }] : [];
        });
      }
      if (model_id.length > 0) {
        return model_id.flatMap((id) =>
          models[id] ? [{ id: String(id), brand_id: String(models[id].brand_id), type: Model, mode }] : [],
        );
      }
      return brand_id && brands[brand_id] ? [{ id: String(brand_id), type: Brand, mode }] : [];
    });
  },
);

export const slFilterState = createSelector(
  [slFilter, slFlattenFilterCatalog],
  (filter, flattenCatalog): FilterState => ({ filter, flattenCatalog }),
);

const BOUNDS = [
  "engine_power_to",
  "engine_power_from",
  "price_to",
  "price_from",
  "year_from",
  "year_to",
  "mileage_from",
  "mileage_to",
];
const LISTS = [
  "body_type_code",
  "engine_type_code",
  "color_code",
  "option_ids",
  "transmission_code",
  "transmission_drive_code",
];

/** How many criteria narrow the search down. All places together count as one. */
export const slNewPropertyFilter = createSelector([slFilterState], ({ filter, flattenCatalog }): number => {
  const others = [
    isNotNullable(filter.is_new),
    readIds(filter.region_id).length + readIds(filter.city_id).length > 0,
    !isNullable(filter.wheel_code) && filter.wheel_code !== "",
    isNotNullable(filter.domestic),
    Boolean(filter.max_monthly_payment),
  ];
  return (
    flattenCatalog.length +
    BOUNDS.filter((key) => Number(filter[key]) > 0).length +
    LISTS.reduce((count, key) => count + readIds(filter[key]).length, 0) +
    others.filter(Boolean).length
  );
});

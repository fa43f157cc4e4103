/*
 * Turns the stored brands, models and generations into typed items, and derives from them a brand
 * tree and a brand list with the popular ones in front. Three base selectors map the raw entries
 * to items by id. The tree joins these through brand_id and model_id, while the popular list picks
 * from the same brand items. The ids used for joining are made strings first, since they are
 * matched against string keys.
 */
import { DictionaryAlias } from "@/library/constants/dictionary";
import { BrandFilterItemType } from "@/library/constants/filter";
import { groupBy } from "@/library/Utils/lists";
import { objectToArray } from "@/library/Utils/objects";
import { id, list, map, record } from "@/library/Utils/shapes";
import { slConstant } from "@/store/selectors/constants";
import { createSelector } from "@/store/selectors/createSelector";
import type { Catalogue } from "@/store/slices";
import type { RootState } from "@/store/types";

interface Item {
  id: string;
  title: string;
  /** A generation's has its years, too. */
  fullTitle: string;
  /**
   * What byTitle compares, prepared once so that sorting need not convert the titles at each
   * comparison.
   */
  titleLowerCase: string;
}

export interface BrandItem extends Item {
  type: typeof BrandFilterItemType.Brand;
  brand_id: string;
}

/**
 * In models and generations parentId repeats the id of the level above: the brand for a model, the
 * model for a generation.
 */
export interface ModelItem extends Item {
  type: typeof BrandFilterItemType.Model;
  model_id: string;
  brand_id: string;
  parentId: string;
}

export interface GenerationItem extends Item {
  type: typeof BrandFilterItemType.Generation;
  generation_id: string;
  model_id: string;
  brand_id?: string;
  parentId: string;
  startYear?: number | null;
  endYear?: number | null;
  image?: string;
}

/**
 * An undefined name becomes an empty string, so lower-casing and sorting still work.
 */
const named = (key: string, name = ""): Item => ({
  id: key,
  title: name,
  fullTitle: name,
  titleLowerCase: name.toLowerCase(),
});

/**
 * Keys the result by the entry's id; if an id occurs twice, the later entry stays.
 */
const toMap = <T extends Item>(catalogue: Catalogue, read: (entry: Catalogue[string] & { id: string }) => T) =>
  Object.fromEntries(objectToArray(catalogue).map((entry): [string, T] => [entry.id, read(entry)]));

/**
 * A brand carries its own id as brand_id too, so code can ask a brand and a model for their brand
 * in the same way.
 */
export const slFilterBrands = createSelector([({ searcher }: RootState) => searcher.filterBrands], (brands) =>
  toMap(
    brands,
    ({ id: key, name }): BrandItem => ({
      ...named(key, name),
      type: BrandFilterItemType.Brand,
      brand_id: key,
    }),
  ),
);

export const slFilterModels = createSelector([({ searcher }: RootState) => searcher.models], (models) =>
  toMap(
    models,
    ({ id: key, name, brand_id }): ModelItem => ({
      ...named(key, name),
      type: BrandFilterItemType.Model,
      model_id: key,
      brand_id: String(brand_id),
      parentId: String(brand_id),
    }),
  ),
);

export const slFilterGenerations = createSelector([({ searcher }: RootState) => searcher.generations], (generations) =>
  toMap(generations, ({ id: key, name, model_id, brand_id, startYear, endYear, image }): GenerationItem => {
    // Empty years are dropped before joining, so no dash is left hanging: 2015 and 2019 give
    // "2015–2019", 2015 alone gives "2015". With the name "II" the full title is "2015–2019 II",
    // and without years just "II".
    const years = [startYear, endYear].filter(Boolean).join("–");
    return {
      ...named(key, name),
      fullTitle: [years, name].filter(Boolean).join(" "),
      type: BrandFilterItemType.Generation,
      generation_id: key,
      model_id: String(model_id),
      brand_id,
      parentId: String(model_id),
      startYear,
      endYear,
      image,
    };
  }),
);

/**
 * Orders by character code, not by the rules of a language. Equal titles give 0 and keep their
 * order, as sort is stable.
 */
export const byTitle = ({ titleLowerCase: first }: Item, { titleLowerCase: second }: Item) =>
  first < second ? -1 : Number(first > second);

export interface ModelNode extends ModelItem {
  children: GenerationItem[];
}
interface BrandNode extends BrandItem {
  children: ModelNode[];
}

/** Brands with their models, and these with their generations; each by title. */
export const slBrandHierarchy = createSelector(
  [slFilterBrands, slFilterModels, slFilterGenerations],
  (brands, models, generations) => {
    // Sorting comes before grouping so that the groups fill in title order. Object.values returns
    // a new array, so sorting in place leaves the input selectors' results untouched.
    const generationsOf = groupBy(Object.values(generations).sort(byTitle), ({ model_id }) => model_id);
    const modelsOf = groupBy(Object.values(models).sort(byTitle), ({ brand_id }) => brand_id);
    // A brand without models, or a model without generations, gets an empty list. A model whose
    // brand is unknown appears nowhere in the tree.
    const brandList = Object.values(brands)
      .sort(byTitle)
      .map(
        (brand): BrandNode => ({
          ...brand,
          children: (modelsOf.get(brand.id) ?? []).map((model) => ({
            ...model,
            children: generationsOf.get(model.id) ?? [],
          })),
        }),
      );
    // Both hold the same node objects, once in title order and once by id.
    return { brandList, brandMap: Object.fromEntries(brandList.map((brand) => [brand.id, brand])) };
  },
);

/**
 * One shared array, so that the fallback is the same reference on each call; a new one each time
 * would look like a changed input to the selector below.
 */
const NONE: (number | string)[] = [];

const slPopularBrands = slConstant(DictionaryAlias.PopularBrands, record({}, { popularBrands: list(id) }));
export const slFilterPopularBrands = (state: RootState) => slPopularBrands(state)?.popularBrands ?? NONE;

/** The ids of the models that are asked for most, by brand. */
export const slFilterPopularModelsByBrand = slConstant(DictionaryAlias.PopularModelsByBrand, map(list(id)));

export const slBrandListWithPopular = createSelector(
  [slFilterBrands, slFilterPopularBrands],
  (brands, popular): Record<"brands" | "popularBrandList" | "commonList", BrandItem[]> => {
    // Converting to strings first lets the set drop doubles such as 7 and "7", and ids without a
    // known brand vanish in flatMap. The order of the dictionary is kept here, not that of the
    // titles.
    const popularBrandList = [...new Set(popular.map(String))].flatMap((key) => brands[key] ?? []);
    // The check by reference works because both lists take their objects from the same map.
    const others = Object.values(brands)
      .filter((brand) => !popularBrandList.includes(brand))
      .sort(byTitle);
    return { brands: others, popularBrandList, commonList: [...popularBrandList, ...others] };
  },
);

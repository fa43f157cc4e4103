import { BrandFilterItemType, BrandSelectionMode } from "../constants/filter";
import { isObject } from "./guards";
import { getArray } from "./lists";

type Id = number | string;
/** A search filter as the servers read it. Links bring filters, too, so any key may hold anything. */
type Filter = Record<string, unknown>;

/** The ids or codes under a key that holds a list. A single one counts as a list of one. */
export const readIds = (value: unknown): Id[] =>
  getArray(value).filter((one): one is Id => typeof one === "number" || (typeof one === "string" && one !== ""));

const SWITCHES = ["is_velora_car", "has_video", "no_mileage_in_russia", "has_warranty"];

/** A filter without what restricts nothing: two that find the same cars may differ in that. */
export const readRestrictions = (filter: Filter): Filter =>
  Object.fromEntries(
    Object.entries(filter).filter(([key, value]) => {
      if (value === false) return !SWITCHES.includes(key);
      if (key === "geo_distance") return isObject(value) && Boolean(value.value);
      return Boolean(value) && !(Array.isArray(value) && value.length === 0);
    }),
  );

/** What a filter looks for: a brand, some of its models, or some generations of one of them. */
interface CatalogueEntry {
  brand_id?: Id;
  model_id: Id[];
  folder_id: Id[];
  mode: BrandSelectionMode;
}

export const readMode = (mode: unknown): BrandSelectionMode =>
  mode === BrandSelectionMode.Exclude ? mode : BrandSelectionMode.Include;

export const readCatalogue = ({ catalog }: Filter): CatalogueEntry[] =>
  (Array.isArray(catalog) ? catalog : []).filter(isObject).map(({ brand_id, model_id, folder_id, mode }) => ({
    brand_id: readIds(brand_id).at(0),
    model_id: readIds(model_id),
    folder_id: readIds(folder_id),
    mode: readMode(mode),
  }));

/** One brand, model or generation that was chosen; ids are texts. */
export interface CatalogueItem {
  id: string;
  /** Of a model or a generation. */
  brand_id?: string;
  /** Of a generation. */
  model_id?: string;
  type?: string;
  mode?: BrandSelectionMode;
}

/** What was chosen, each item by its id and mode. */
export interface ChosenCatalogue {
  /** Whole brands. */
  brandList?: Record<string, CatalogueItem>;
  /** Whole models. */
  modelList?: Record<string, CatalogueItem>;
  generationList?: Record<string, CatalogueItem>;
}

/** A brand may be searched for and left out at once, with other models each time. */
export const generateBrandBlockId = (id: Id, mode?: BrandSelectionMode): string => `${id}-${mode ?? ""}`;

const ascending = (first: number, second: number) => first - second;

/** The catalogue of a filter for what was chosen. Models whose generations were chosen stand for these alone. */
export function convertCatalogToServerFormat({ brandList, modelList, generationList }: ChosenCatalogue) {
  const blocks = new Map<string, { brand_id: number; mode: BrandSelectionMode; models: Map<number, number[]> }>();
  const open = (brandId: string | undefined, mode: BrandSelectionMode = BrandSelectionMode.Include) => {
    const id = generateBrandBlockId(brandId ?? "", mode);
    const block = blocks.get(id) ?? { brand_id: Number(brandId), mode, models: new Map<number, number[]>() };
    blocks.set(id, block);
    return block.models;
  };
  for (const { id, mode } of Object.values(brandList ?? {})) open(id, mode);
  for (const { id, brand_id, mode } of Object.values(modelList ?? {})) open(brand_id, mode).set(Number(id), []);
  for (const { id, brand_id, model_id, mode } of Object.values(generationList ?? {})) {
    const models = open(brand_id, mode);
    models.set(Number(model_id), [...(models.get(Number(model_id)) ?? []), Number(id)]);
  }

  const catalog = [...blocks.values()].flatMap(({ brand_id, mode, models }) => {
    if (models.size === 0) return [{ brand_id, mode }];
    const sorted = [...models].sort(([first], [second]) => first - second);
    const narrowed = sorted.filter(([, generations]) => generations.length > 0);
    const whole = sorted.filter(([, generations]) => generations.length === 0).map(([model]) => model);
    return [
      ...narrowed.map(([model, generations]) => ({
        brand_id,
        model_id: [model],
        folder_id: generations.sort(ascending),
        mode,
      })),
      ...(whole.length > 0 ? [{ brand_id, model_id: whole, mode }] : []),
    ];
  });
  return { catalog };
}

/** Cities and regions to search in. What names neither stands for the whole country. */
export function getFilterRegions(places: Record<string, { region_id?: Id; city_id?: Id }>) {
  const city_id = new Set<Id>();
  const region_id = new Set<Id>();
  for (const place of Object.values(places)) {
    if (place.city_id) city_id.add(place.city_id);
    else if (place.region_id) region_id.add(place.region_id);
  }
  return { region_id: [...region_id], city_id: [...city_id] };
}

/** The current search, for flyers that are shown beside certain cars only. */
export interface FilterState {
  filter: Filter;
  flattenCatalog: readonly CatalogueItem[];
}

interface PriceRange {
  from?: number;
  to?: number;
}

interface TargetModel {
  model_id: Id;
  price?: PriceRange;
}

export const findTargetModelsInFilter = <Model extends TargetModel>({
  params: { targetModels },
  filterState,
}: {
  params: { targetModels: readonly Model[] };
  filterState: FilterState;
}): Model[] => {
  const models = filterState.flattenCatalog.filter(({ type }) => type === BrandFilterItemType.Model);
  return targetModels.filter(({ model_id }) => models.some(({ id }) => id === String(model_id)));
};

export const hasAnyModelInFilter = (search: Parameters<typeof findTargetModelsInFilter>[0]): boolean =>
  findTargetModelsInFilter(search).length > 0;

/** Whether the prices that are searched for lie within a range. */
export const isInPriceRange = ({
  params,
  filterState: { filter },
}: {
  params?: PriceRange | null;
  filterState: FilterState;
}): boolean => {
  const { from, to } = params ?? {};
  return (
    (!from || Number(filter.price_from ?? 0) >= from) && (!to || !filter.price_to || Number(filter.price_to) <= to)
  );
};

export const isMatchFilterParams = ({
  targetFilter: { models },
  filterState,
}: {
  targetFilter: { models?: readonly TargetModel[] };
  filterState: FilterState;
}): boolean =>
  !models ||
  findTargetModelsInFilter({ params: { targetModels: models }, filterState }).some(({ price }) =>
    isInPriceRange({ params: price, filterState }),
  );

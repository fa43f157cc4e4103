import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { BrandSelectionMode } from "@/library/constants/filter";
import { I } from "@/library/I";
import { type ChosenCatalogue, generateBrandBlockId } from "@/library/Utils/catalogue";
import { getPluralWord } from "@/library/Utils/numbers";
import type { BrandItem, GenerationItem, ModelItem } from "./selectors/catalogue";

/** A brand that is searched for or left out, whole or narrowed to some of its models and their generations. */
export interface BrandBlock {
  brand: BrandItem;
  models: readonly ModelItem[];
  generations: readonly GenerationItem[];
  mode: BrandSelectionMode;
}

/** By the ids of the blocks, in the order in which they are shown. */
export type BrandBlocks = Readonly<Record<string, BrandBlock>>;

export const blockIdOf = ({ brand, mode }: Pick<BrandBlock, "brand" | "mode">) => generateBrandBlockId(brand.id, mode);

export const isIncluded = ({ mode }: Pick<BrandBlock, "mode">) => mode === BrandSelectionMode.Include;

/** Whether one block leaves out all that the other searches for. */
function contradicts(first: BrandBlock, second: BrandBlock): boolean {
  if (first.brand.id !== second.brand.id || first.mode === second.mode) return false;
  const [included, excluded] = isIncluded(first) ? [first, second] : [second, first];
  const left = new Set(excluded.models.map(({ id }) => id));
  const isLeft = left.size === 0 || (included.models.length > 0 && included.models.every(({ id }) => left.has(id)));
  return isLeft && excluded.generations.length === 0;
}

/** Puts a new block first, and a known one in its place. A block that it contradicts goes. */
export function putBlock(blocks: BrandBlocks, block: BrandBlock): BrandBlocks {
  const id = blockIdOf(block);
  const others = Object.fromEntries(Object.entries(blocks).filter(([, other]) => !contradicts(other, block)));
  return blocks[id] ? { ...others, [id]: block } : { [id]: block, ...others };
}

const withItem = <Item extends { id: string }>(items: readonly Item[], item: Item | undefined): readonly Item[] =>
  !item || items.some(({ id }) => id === item.id) ? items : [...items, item];

/** The blocks of what was chosen, without what the dictionaries don't know. */
export function getBrandBlocks(
  brands: Record<string, BrandItem>,
  models: Record<string, ModelItem>,
  generations: Record<string, GenerationItem>,
  { brandList, modelList, generationList }: ChosenCatalogue = {},
): BrandBlocks {
  const blocks: Record<string, BrandBlock> = {};
  const add = (brandId = "", mode: BrandSelectionMode = BrandSelectionMode.Include, modelId = "", id = "") => {
    const brand = brands[brandId];
    if (!brand) return;
    const block = blocks[generateBrandBlockId(brandId, mode)] ?? { brand, models: [], generations: [], mode };
    blocks[blockIdOf(block)] = {
      ...block,
      models: withItem(block.models, models[modelId]),
      generations: withItem(block.generations, generations[id]),
    };
  };
  for (const { id, mode } of Object.values(brandList ?? {})) add(id, mode);
  for (const { id, brand_id, mode } of Object.values(modelList ?? {})) add(brand_id, mode, id);
  for (const { id, brand_id, model_id, mode } of Object.values(generationList ?? {})) add(brand_id, mode, model_id, id);
  return blocks;
}

const byId = <Item extends { id: string }>(items: readonly Item[], mode: BrandSelectionMode) =>
  items.map((item) => [generateBrandBlockId(item.id, mode), { ...item, mode }] as const);

/** Each block by its narrowest items alone: a model with chosen generations isn't listed itself, nor is its brand. */
export function transformBrandsToSearcherList(blocks: BrandBlocks): Required<ChosenCatalogue> {
  const lists = Object.values(blocks).map(({ brand, models, generations, mode }) => ({
    brands: byId(models.length + generations.length > 0 ? [] : [brand], mode),
    models: byId(
      models.filter(({ id }) => !generations.some(({ model_id }) => model_id === id)),
      mode,
    ),
    generations: byId(generations, mode),
  }));
  return {
    brandList: Object.fromEntries(lists.flatMap(({ brands }) => brands)),
    modelList: Object.fromEntries(lists.flatMap(({ models }) => models)),
    generationList: Object.fromEntries(lists.flatMap(({ generations }) => generations)),
  };
}

const { SEARCH_MARK, SEARCH_MARK_EXCLUDE, SEARCH_MODEL, SEARCH_MODEL_EXCLUDE } = ANALYTICS_EVENT_TYPE;
const { SEARCH_MODIFICATION, SEARCH_MODIFICATION_EXCLUDE } = ANALYTICS_EVENT_TYPE;
const SELECTION_EVENTS = {
  brand: { include: SEARCH_MARK, exclude: SEARCH_MARK_EXCLUDE },
  model: { include: SEARCH_MODEL, exclude: SEARCH_MODEL_EXCLUDE },
  generation: { include: SEARCH_MODIFICATION, exclude: SEARCH_MODIFICATION_EXCLUDE },
};

/** What analytics calls a choice in the list of brands, models or generations. */
export const getBrandFilterItemSelectionAnalyticsEvent = (
  kind: keyof typeof SELECTION_EVENTS,
  mode: BrandSelectionMode,
) => SELECTION_EVENTS[kind][mode];

/** How many offers there are, in words; nothing for none. What isn't a number stays as it is. */
export function getBtnText(count: string | undefined): string | undefined {
  const number = Number(count);
  if (count === undefined || Number.isNaN(number)) return count;
  const word = getPluralWord(number, I.text("предложение"), I.text("предложения"), I.text("предложений"));
  return number === 0 ? "" : `${count} ${word}`;
}

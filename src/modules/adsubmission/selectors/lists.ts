import { I } from "@/library/I";
import { Theme } from "@/library/theme";
import { groupBy } from "@/library/Utils/lists";
import { createSelector } from "@/store/selectors/createSelector";
import type { CatalogueRecord, Dictionary } from "@/store/slices";
import type { RootState } from "@/store/types";
import { NO_GENERATION } from "../fields";
import type { PickerItem } from "../wizard";
import { slEntered } from "./draft";
import { slAdFieldValues } from "./form";

/** The years in which a model or a generation was made. */
export interface Production {
  start_year?: number;
  end_year?: number;
}
export interface CatalogueItem extends PickerItem, Production {}

/** By character code, as the server sorts. */
const byTitle = (first: PickerItem, second: PickerItem) =>
  first.title < second.title ? -1 : Number(first.title > second.title);

const toItem = ({ id, name = "" }: { id?: number | string; name?: string }): PickerItem => ({
  id: String(id),
  title: name,
});

/** The search's lists of models and generations lie in the same place, and name the years otherwise. */
const readYears = ({ start_year, end_year, startYear, endYear }: CatalogueRecord & Production): Production => ({
  start_year: start_year ?? startYear ?? undefined,
  end_year: end_year ?? endYear ?? undefined,
});

export const slAdBrandList = createSelector([({ searcher }: RootState) => searcher.brands], (brands) =>
  Object.values(brands)
    .filter(({ isAdForm }) => isAdForm)
    .map(toItem)
    .sort(byTitle),
);

export const slAdModelList = createSelector(
  [({ dictionaries }: RootState) => dictionaries.models, (state: RootState) => slEntered(state).brand?.id],
  (models, brandId): CatalogueItem[] =>
    brandId
      ? Object.values(models)
          .filter(({ brand_id }) => String(brand_id) === String(brandId))
          .map((model) => ({ ...toItem(model), ...readYears(model) }))
          .sort(byTitle)
      : [],
);

const thisYear = () => new Date().getFullYear();

export const slAdGenerationList = createSelector(
  [({ dictionaries }: RootState) => dictionaries.generations, (state: RootState) => slEntered(state).model?.id],
  (generations, modelId): CatalogueItem[] => {
    const ofModel = Object.values(generations)
      .filter(({ model_id }) => String(model_id) === String(modelId))
      .sort((first, second) => Number(first.idSort ?? 0) - Number(second.idSort ?? 0));
    if (ofModel.length === 0) return [NO_GENERATION];
    return ofModel.map((generation) => {
      const years = readYears(generation);
      const title = `${generation.name} [${years.start_year ?? ""}-${years.end_year || thisYear()}]`;
      return { id: String(generation.id), title, ...years };
    });
  },
);

const toYear = (year: number): PickerItem => ({ id: String(year), title: String(year) });

/** All years up to the last; without one, or with 0, the car is still made. */
export function listYears(first: number, last?: number): PickerItem[] {
  const count = Math.max(0, (last || thisYear()) - first + 1);
  return Array.from({ length: count }, (_year, place) => toYear(first + place));
}

/** The years in which the car can have been made. */
export const slAdYearList = createSelector(
  [slEntered, ({ dictionaries }: RootState) => dictionaries],
  ({ folder, model }, { generations, models }): PickerItem[] => {
    const ofFolder = readYears({ ...generations[folder?.id ?? ""], ...folder });
    const ofModel = readYears({ ...models[model?.id ?? ""], ...model });
    const first = ofFolder.start_year || ofModel.start_year;
    return first ? listYears(first, ofFolder.end_year ?? ofModel.end_year) : [];
  },
);

const toItems = (dictionary: Dictionary): PickerItem[] =>
  Object.values(dictionary).map(({ code = "", name = "" }) => ({ id: code, title: name }));

export const slAdBodyList = createSelector([slAdFieldValues], ({ bodyTypes }) => toItems(bodyTypes));
export const slAdEngineList = createSelector([slAdFieldValues], ({ engineTypes }) => toItems(engineTypes));

/** Would be lost on white. */
const LIGHT = ["BEIGE", "WHITE"];

interface ColorItem extends PickerItem {
  code: string;
  /** As styles write it. */
  color?: string;
  borderColor?: string;
}
export const slAdColorList = createSelector([slAdFieldValues], ({ colors }): ColorItem[] =>
  Object.values(colors).map(({ code = "", name = "", color_code }) => ({
    id: code,
    title: name,
    code,
    color: typeof color_code === "string" ? color_code : undefined,
    borderColor: LIGHT.includes(code) ? Theme.getColors().GRAY_BORDER : undefined,
  })),
);

interface ConditionItem extends PickerItem {
  /** A car in this state isn't sold here; the comment says so. */
  isNotValid: boolean;
  notValidComment: string;
}
export const slAdStateStatusList = createSelector([slAdFieldValues], ({ conditionsTypes }): ConditionItem[] =>
  toItems(conditionsTypes).map((item) => ({
    ...item,
    isNotValid: item.id === "BROKEN",
    notValidComment: I.text("К сожалению, мы не публикуем объявления о продаже автомобилей не на ходу"),
  })),
);

/** The cities that the latest search has found, in the server's order. */
export const slAdRegionList = createSelector([({ dictionaries }: RootState) => dictionaries.catalogCities], (cities) =>
  Object.values(cities)
    .map(({ id, name, weight }) => ({ id, title: name, weight }))
    .sort((first, second) => second.weight - first.weight),
);

interface OptionGroup {
  id: number;
  title: string;
  data: { id: number; title: string }[];
}
/** The equipment that can be ticked. What only the search knows can't be saved. */
export const slAdOptionList = createSelector([slAdFieldValues], ({ options }): OptionGroup[] => {
  const ofForm = Object.values(options).filter(({ isAdForm }) => isAdForm);
  return [...groupBy(ofForm, ({ group_id }) => Number(group_id))]
    .map(([id, group]) => ({
      id,
      title: String(group[0].group_name),
      data: group
        .map((option) => ({ id: Number(option.id), title: option.name ?? "" }))
        .sort((first, second) => first.id - second.id),
    }))
    .sort((first, second) => first.id - second.id);
});

import { Color } from "@/api/records";
import { LABEL_TYPE } from "@/library/constants/cars";
import { imageOf } from "@/library/theme";
import { inRoubles } from "@/library/Utils/cars";
import { isNullable } from "@/library/Utils/guards";
import { map, number, type Of, record, text } from "@/library/Utils/shapes";
import type { Dictionary, StoredCar } from "@/store/slices";
import type { RootState } from "@/store/types";
import { slConstant } from "../constants";
import { createSelector } from "../createSelector";

const Label = record(
  {},
  { code: text, name: text, color: Color, text_color: Color, weight: number, type: text, text, link: text },
);

export interface LabelType extends Of<typeof Label> {
  title?: string;
  icon?: { uri: string } | ReturnType<typeof imageOf>;
}

/** A tag or badge of a car. */
export interface CarBadge {
  id: string;
  code: string;
  type?: string;
  title: string;
  color?: string;
  textColor?: string;
  weight: number;
  icon?: LabelType["icon"];
  isShow: boolean;
}

/** The labels of cars by code, as the dictionary describes them and the constants restyle them. */
export const slLabelsTypes = createSelector(
  [
    ({ dictionaries }: RootState) => dictionaries.labelsTypes,
    ({ dictionaries }: RootState) => dictionaries.constantsSupport,
  ],
  (labels, constants): Record<string, LabelType> =>
    Object.fromEntries(
      Object.entries(labels ?? {}).map(([code, label]) => {
        const style = constants[`label.${code.toLowerCase()}`]?.value;
        const icon = typeof style?.icon === "string" ? { uri: style.icon } : imageOf(code);
        return [code, { ...Label({ ...label, ...style }), title: label.name, icon }];
      }),
    ),
);

/** The labels as the dictionary alone describes them: they have no pictures. */
export const slPlainLabels = createSelector(
  [({ dictionaries }: RootState) => dictionaries.labelsTypes],
  (labels: Dictionary | undefined): Record<string, LabelType> =>
    Object.fromEntries(Object.entries(labels ?? {}).map(([code, label]) => [code, Label(label) ?? {}])),
);

/** By the code of the label, and there by the model. */
export type Discounts = Record<string, Record<string, number>>;
const NO_DISCOUNTS: Discounts = {};
const slDiscountTable = slConstant("label.discount", map(map(number)));
export const slDiscounts = (state: RootState): Discounts => slDiscountTable(state) ?? NO_DISCOUNTS;

/**
 * The labels of a car, the weightiest first, without those that the dictionary lacks. One that stands for a discount
 * names it, and is hidden for a model that has none.
 */
export const readBadges = (
  { labels = [], model = "" }: Partial<StoredCar>,
  types: Record<string, LabelType>,
  discounts: Discounts,
): CarBadge[] =>
  labels
    .filter(({ code }) => Object.hasOwn(types, code))
    .map(({ code }): CarBadge => {
      const { name = "", color, text_color: textColor, weight = 0, icon, type } = types[code];
      const discount = discounts[code] ? (discounts[code][model] ?? 0) : undefined;
      const title = discount ? `${name} ${inRoubles(discount)}` : name;
      const isShow = name !== "" && (isNullable(discount) || discount > 0);
      return { id: code, code, type, title, color, textColor, weight, icon, isShow };
    })
    .sort((first, second) => second.weight - first.weight);

/** Of a card in a list: tags below it, and one badge on its photo. */
export const splitBadges = (badges: readonly CarBadge[]) => {
  const shown = badges.filter(({ isShow }) => isShow);
  return {
    bages: shown.filter(({ type }) => type === LABEL_TYPE.TAG),
    label: shown.find(({ type }) => type === LABEL_TYPE.BADGE),
  };
};

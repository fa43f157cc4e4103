import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { I } from "@/library/I";
import { isNullable } from "@/library/Utils/guards";
import { round } from "@/library/Utils/numbers";
import { isEmpty, objectLen } from "@/library/Utils/objects";
import type { Remark } from "@/store/selectors/cars/review";
import { createSelector } from "@/store/selectors/createSelector";
import type { AdFieldValues, DictionariesSlice, Dictionary } from "@/store/slices";
import type { RootState } from "@/store/types";
import type { AdData } from "../types";
import type { WizardRoutes } from "../wizard";
import { slAdRemarks, slDraft } from "./draft";

const EVENT = ANALYTICS_EVENT_TYPE;

export type AdPickerId = "brand" | "model" | "generation" | "year" | "body" | "engine_type" | "color" | "stateStatus";
type AdRadioId =
  "door_count" | "seat_count" | "transmission" | "transmission_drive" | "wheel" | "owners_count" | "pts_type";
type AdInputId = "engine_capacity" | "engine_power" | "mileage";
export type AdFieldId = AdPickerId | AdRadioId | AdInputId;

interface AdField {
  title: string;
  /** Told when the field is used. */
  analyticsEvent: string;
}

/** Chosen from a list that opens over the form. */
export interface AdPickerField extends AdField {
  id: AdPickerId;
  type: "picker";
  /** Which list that is. */
  listType: WizardRoutes["list"]["listType"];
  /** The field on which the list depends, and the one that depends on this. */
  parrent?: AdPickerId;
  children?: AdPickerId;
  /** Told when something was chosen that can't be sold. */
  analyticsEventError?: string;
}

export interface AdRadioItem {
  id: string | number;
  text: string;
}

export interface AdRadioField extends AdField {
  id: AdRadioId;
  type: "radio";
  items: AdRadioItem[];
  /** Items in a row. */
  rowLen?: number;
}

export interface AdInputField extends AdField {
  id: AdInputId;
  type: "textInput";
  keyboardType: "decimal-pad" | "number-pad";
  maxLength: number;
  maxValue?: number;
}

export type AdFormField = AdPickerField | AdRadioField | AdInputField;

type FieldValues = Record<keyof AdFieldValues, Dictionary>;
const DICTIONARIES = [
  "bodyTypes",
  "colors",
  "engineTypes",
  "ptsTypes",
  "steeringWheels",
  "transmissionDrives",
  "transmissions",
  "conditionsTypes",
  "options",
] as const satisfies (keyof AdFieldValues & keyof DictionariesSlice)[];

/** What the form offers; the search's own words stand in for what hasn't come. */
export const slAdFieldValues = createSelector([({ dictionaries }: RootState) => dictionaries], (dictionaries) => {
  const ofForm = dictionaries.adsubmissionFieldValues;
  const entries = DICTIONARIES.map((name) => [
    name,
    (objectLen(ofForm[name]) > 0 ? ofForm[name] : dictionaries[name]) ?? {},
  ]);
  return Object.fromEntries(entries) as FieldValues;
});

const toItems = (dictionary: Dictionary): AdRadioItem[] =>
  Object.values(dictionary).map(({ code = "", name = "" }) => ({ id: code, text: name }));
/** The last of the numbers stands for all above it, too. */
const countTo = (numbers: number[], last: string): AdRadioItem[] => [
  ...numbers.slice(0, -1).map((number) => ({ id: number, text: String(number) })),
  { id: numbers[numbers.length - 1], text: I.text(last) },
];

const listFields = (values: FieldValues): AdFormField[] => [
  {
    id: "brand",
    type: "picker",
    title: "Марка",
    listType: "brand",
    children: "model",
    analyticsEvent: EVENT.ADFORM_FIELD_MARK,
  },
  {
    id: "model",
    type: "picker",
    title: "Модель",
    listType: "model",
    parrent: "brand",
    children: "generation",
    analyticsEvent: EVENT.ADFORM_FIELD_MODEL,
  },
  {
    id: "generation",
    type: "picker",
    title: "Поколение",
    listType: "generation",
    parrent: "model",
    children: "year",
    analyticsEvent: EVENT.ADFORM_FIELD_GENERATION,
  },
  {
    id: "year",
    type: "picker",
    title: "Год",
    listType: "year",
    parrent: "model",
    analyticsEvent: EVENT.ADFORM_FIELD_YEAR,
  },
  {
    id: "body",
    type: "picker",
    title: "Тип кузова",
    listType: "body",
    analyticsEvent: EVENT.ADFORM_FIELD_BODY_TYPE,
  },
  {
    id: "door_count",
    type: "radio",
    title: "Количество дверей",
    items: countTo([2, 3, 4, 5], "5"),
    rowLen: 4,
    analyticsEvent: EVENT.ADFORM_FIELD_DOORS,
  },
  {
    id: "seat_count",
    type: "radio",
    title: "Количество мест",
    items: countTo([2, 3, 4, 5, 7], "7+"),
    rowLen: 5,
    analyticsEvent: EVENT.ADFORM_FIELD_SEATS,
  },
  {
    id: "engine_type",
    type: "picker",
    title: "Тип двигателя",
    listType: "engine",
    analyticsEvent: EVENT.ADFORM_FIELD_ENGINE_TYPE,
  },
  {
    id: "engine_capacity",
    type: "textInput",
    title: "Объем, л",
    keyboardType: "decimal-pad",
    maxLength: 3,
    maxValue: 10,
    analyticsEvent: EVENT.ADFORM_FIELD_ENGINE_VOLUME,
  },
  {
    id: "engine_power",
    type: "textInput",
    title: "Мощность, л.с.",
    keyboardType: "number-pad",
    maxLength: 5,
    analyticsEvent: EVENT.ADFORM_FIELD_ENGINE_POWER,
  },
  {
    id: "transmission",
    type: "radio",
    title: "Коробка",
    items: toItems(values.transmissions),
    rowLen: 2,
    analyticsEvent: EVENT.ADFORM_FIELD_KPP_TYPE,
  },
  {
    id: "transmission_drive",
    type: "radio",
    title: "Привод",
    items: toItems(values.transmissionDrives),
    analyticsEvent: EVENT.ADFORM_FIELD_TRANSMISSION_DRIVE,
  },
  {
    id: "wheel",
    type: "radio",
    title: "Руль",
    items: toItems(values.steeringWheels),
    analyticsEvent: EVENT.ADFORM_FIELD_WHEEL,
  },
  {
    id: "color",
    type: "picker",
    title: "Цвет",
    listType: "color",
    analyticsEvent: EVENT.ADFORM_FIELD_COLOR,
  },
  {
    id: "mileage",
    type: "textInput",
    title: "Пробег, км",
    keyboardType: "number-pad",
    maxLength: 9,
    analyticsEvent: EVENT.ADFORM_FIELD_MILEAGE,
  },
  {
    id: "stateStatus",
    type: "picker",
    title: "Состояние",
    listType: "stateStatus",
    analyticsEvent: EVENT.ADFORM_FIELD_CONDITION,
    analyticsEventError: EVENT.ADFORM_FIELD_CONDITION_BROKEN,
  },
  {
    id: "owners_count",
    type: "radio",
    title: "Количество владельцев",
    items: countTo([1, 2, 3, 4, 5], "5+"),
    rowLen: 5,
    analyticsEvent: EVENT.ADFORM_FIELD_OWNERS,
  },
  {
    id: "pts_type",
    type: "radio",
    title: "ПТС",
    items: toItems(values.ptsTypes),
    analyticsEvent: EVENT.ADFORM_FIELD_PTS,
  },
];

/** Under which name the ad keeps a field, where the form has another. */
const keyOf = (field: AdFieldId) => {
  if (field === "generation") return "folder";
  return field === "stateStatus" ? "condition" : field;
};

/** A cleared brand or model has no id. A generation without one stands for a model that has no generations. */
function isMissing(ad: AdData, field: AdFieldId): boolean {
  switch (field) {
    case "brand":
    case "model":
      return !ad[field]?.id;
    case "year":
      return !ad.year || !ad.folder;
    case "engine_type":
      return isEmpty(ad.engine_type);
    default:
      return !ad[keyOf(field)];
  }
}

/** The fields of the form; when the car was found by its number, only those that are still unknown. */
export const slFieldConfiguration = createSelector(
  [slDraft, ({ ad }: RootState) => ad.isTypeAuto, slAdFieldValues],
  (ad, isFound, values): AdFormField[] => {
    const fields = listFields(values).map((field) => ({ ...field, title: I.text(field.title) }));
    return isFound ? fields.filter(({ id }) => isMissing(ad, id)) : fields;
  },
);

/** The moderator wants the value changed. */
interface Verdict {
  isNotValid?: boolean;
  notValidComment?: string;
}
export interface AdPickerValue extends Verdict {
  id: string;
  title: string;
}
export interface AdRadioValue extends Verdict, AdRadioItem {}
export interface AdInputValue extends Verdict {
  value: string;
}
export type AdFormValues = { [F in AdPickerId]?: AdPickerValue } & { [F in AdRadioId]?: AdRadioValue } & {
  [F in AdInputId]?: AdInputValue;
};

const picked = (id: string | number | undefined, title = "") => ({ id: String(id ?? ""), title });
const pickedById = (item: { id?: number; name?: string } | undefined) =>
  item?.name ? picked(item.id ?? 0, item.name) : undefined;
const pickedByCode = (item: { code: string; name: string } | undefined) => item && picked(item.code, item.name);
const ticked = (item: { code: string; name: string } | undefined) =>
  item?.name ? { id: item.code, text: item.name } : undefined;
const counted = (count: number | undefined) => (count ? { id: count, text: String(count) } : undefined);
const typed = (value: number | undefined) => (isNullable(value) ? undefined : { value: String(value) });

const readValues = (ad: AdData): AdFormValues => ({
  brand: pickedById(ad.brand),
  model: pickedById(ad.model),
  generation: ad.folder && picked(ad.folder.id ?? 0, ad.folder.name),
  year: ad.year ? picked(ad.year, String(ad.year)) : undefined,
  body: pickedByCode(ad.body),
  engine_type: pickedByCode(ad.engine_type),
  color: pickedByCode(ad.color),
  stateStatus: pickedByCode(ad.condition),
  mileage: typed(ad.mileage),
  engine_capacity: typed(ad.engine_capacity && round(ad.engine_capacity / 1000)),
  engine_power: typed(ad.engine_power),
  door_count: counted(ad.door_count),
  seat_count: counted(ad.seat_count),
  owners_count: counted(ad.owners_count),
  transmission: ticked(ad.transmission),
  transmission_drive: ticked(ad.transmission_drive),
  wheel: ticked(ad.wheel),
  pts_type: ticked(ad.pts_type),
});

const judge = (remark: Remark | undefined): Verdict => {
  const message = remark?.message?.trim();
  return message ? { isNotValid: true, notValidComment: message } : { isNotValid: false };
};

/** What the form starts from: the fields that the ad has, with the remarks on them. */
export const slAdFormInitValues = createSelector(
  [slDraft, slAdRemarks],
  (ad, remarks): AdFormValues =>
    Object.fromEntries(
      Object.entries(readValues(ad)).flatMap(([field, value]) =>
        value ? [[field, { ...value, ...judge(remarks[keyOf(field as AdFieldId)]) }]] : [],
      ),
    ),
);

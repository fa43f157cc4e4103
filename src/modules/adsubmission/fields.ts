import type { AdUpdate } from "@/api";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { isNullable } from "@/library/Utils/guards";
import { round } from "@/library/Utils/numbers";
import { flag, id, number, type Of, record, text } from "@/library/Utils/shapes";
import type { AdFieldValues } from "@/store/slices";
import type { AdData } from "./types";
import type { WizardRoutes } from "./wizard";

const EVENT = ANALYTICS_EVENT_TYPE;

/** What was chosen from a list or a row of buttons, or typed. */
const Choice = record(
  {},
  { id, title: text, text, value: text, start_year: number, end_year: number, isNotValid: flag },
);
export type Choice = Of<typeof Choice>;
/** Typed values come as plain texts, too. */
export const readChoice = (value: unknown): Choice => Choice(value) ?? { value: text(value) };

/** Numbers are typed with spaces between the groups. */
export const readNumber = (typed: number | string): number => Number(String(typed).replace(/\s/g, "") || 0);

export type AdPickerId = "brand" | "model" | "generation" | "year" | "body" | "engine_type" | "color" | "stateStatus";
type AdRadioId =
  "door_count" | "seat_count" | "transmission" | "transmission_drive" | "wheel" | "owners_count" | "pts_type";
type AdInputId = "engine_capacity" | "engine_power" | "mileage";
export type AdFieldId = AdPickerId | AdRadioId | AdInputId;

/** A part of the ad that the form of the car asks for. */
interface AdField {
  /** Under which name the ad keeps it. */
  name: keyof AdData;
  /** What the form starts from, and what the ad gets of a choice. */
  start(ad: AdData): Choice | undefined;
  keep(choice: Choice): AdData;
  /** What the server gets of it. */
  save(ad: AdData): unknown;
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
  /** What can be chosen, or the dictionary that has it. */
  items: AdRadioItem[] | keyof AdFieldValues;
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

interface Saved<Value> {
  save(ad: AdData): Value;
}
type Asked<Value> = Pick<AdField, "name" | "start" | "keep"> & Saved<Value>;

type Named = "brand" | "model" | "folder";
type Coded =
  "body" | "engine_type" | "transmission" | "transmission_drive" | "wheel" | "color" | "pts_type" | "condition";
type Counted = "door_count" | "seat_count" | "owners_count";
type Typed = "engine_capacity" | "engine_power" | "mileage";

function only<Name extends keyof AdData>(name: Name, value: AdData[Name]): AdData {
  const part: AdData = {};
  part[name] = value;
  return part;
}

const byId = (name: Named): Asked<number | undefined> => ({
  name,
  // What was cleared has no name.
  start: ({ [name]: item }) => (item?.name ? { id: String(item.id ?? 0), title: item.name } : undefined),
  keep: ({ id: chosen, title = "", start_year, end_year }) =>
    only(name, { id: Number(chosen) || 0, name: title, start_year, end_year }),
  save: ({ [name]: item }) => item?.id,
});

const byCode = (name: Coded): Asked<string | undefined> => ({
  name,
  start: ({ [name]: item }) => item && { id: item.code, title: item.name, text: item.name },
  keep: ({ id: code = "", title, text: label = "" }) => only(name, { code: String(code), name: title ?? label }),
  save: ({ [name]: item }) => item?.code,
});

const asCount = (name: Counted): Asked<number | undefined> => ({
  name,
  start: ({ [name]: count }) => (count ? { id: count, text: String(count) } : undefined),
  keep: ({ id: chosen }) => only(name, chosen === undefined ? undefined : Number(chosen)),
  save: ({ [name]: count }) => count,
});

/** `unit`: how much of what the ad keeps is 1 of what is typed. */
const asNumber = (name: Typed, unit = 1): Asked<number | undefined> => ({
  name,
  start: ({ [name]: kept }) => (isNullable(kept) ? undefined : { value: String(round(kept / unit)) }),
  keep: ({ value = "" }) => only(name, Math.round(readNumber(value) * unit)),
  save: ({ [name]: kept }) => kept,
});

/** The last of the numbers stands for all above it, too. */
const countTo = (numbers: number[], last: string): AdRadioItem[] => [
  ...numbers.slice(0, -1).map((count) => ({ id: count, text: String(count) })),
  { id: numbers[numbers.length - 1], text: last },
];

export const ALL_GENERATIONS = "ALL";
export const NO_GENERATION = { id: ALL_GENERATIONS, title: "Нет поколения" };
const generation = byId("folder");
const condition = byCode("condition");

/** An electric car has no cylinders. */
const isElectric = ({ engine_type }: AdData): boolean => /^electr/i.test(engine_type?.code ?? "");
const capacity = asNumber("engine_capacity", 1000);

/** A part that has a step or a screen of its own. */
type OtherPart = Pick<AdField, "name"> & { type?: undefined };

/**
 * All that an ad says, under the names by which the server takes it. A field stands here once, with how it is asked,
 * started from, kept and saved; the form shows its fields in this order. Answers are read by `AdCarData`.
 */
export const FIELDS: { readonly [Name in keyof AdUpdate]-?: Saved<AdUpdate[Name]> & (AdFormField | OtherPart) } = {
  brand_id: {
    ...byId("brand"),
    id: "brand",
    type: "picker",
    title: "Марка",
    listType: "brand",
    children: "model",
    analyticsEvent: EVENT.ADFORM_FIELD_MARK,
  },
  model_id: {
    ...byId("model"),
    id: "model",
    type: "picker",
    title: "Модель",
    listType: "model",
    parrent: "brand",
    children: "generation",
    analyticsEvent: EVENT.ADFORM_FIELD_MODEL,
  },
  folder_id: {
    ...generation,
    // An empty one stands for a model that has none.
    start: (ad) => generation.start(ad) ?? (ad.folder && NO_GENERATION),
    keep(choice) {
      if (choice.id === undefined) return { folder: undefined };
      return choice.id === ALL_GENERATIONS ? { folder: {} } : generation.keep(choice);
    },
    id: "generation",
    type: "picker",
    title: "Поколение",
    listType: "generation",
    parrent: "model",
    children: "year",
    analyticsEvent: EVENT.ADFORM_FIELD_GENERATION,
  },
  year: {
    name: "year",
    start: ({ year }) => (year ? { id: String(year), title: String(year) } : undefined),
    keep: ({ id: chosen }) => ({ year: chosen === undefined ? undefined : Number(chosen) }),
    save: ({ year }) => year,
    id: "year",
    type: "picker",
    title: "Год",
    listType: "year",
    parrent: "model",
    analyticsEvent: EVENT.ADFORM_FIELD_YEAR,
  },
  body_code: {
    ...byCode("body"),
    id: "body",
    type: "picker",
    title: "Тип кузова",
    listType: "body",
    analyticsEvent: EVENT.ADFORM_FIELD_BODY_TYPE,
  },
  door_count: {
    ...asCount("door_count"),
    id: "door_count",
    type: "radio",
    title: "Количество дверей",
    items: countTo([2, 3, 4, 5], "5"),
    rowLen: 4,
    analyticsEvent: EVENT.ADFORM_FIELD_DOORS,
  },
  seat_count: {
    ...asCount("seat_count"),
    id: "seat_count",
    type: "radio",
    title: "Количество мест",
    items: countTo([2, 3, 4, 5, 7], "7+"),
    rowLen: 5,
    analyticsEvent: EVENT.ADFORM_FIELD_SEATS,
  },
  engine_type_code: {
    ...byCode("engine_type"),
    id: "engine_type",
    type: "picker",
    title: "Тип двигателя",
    listType: "engine",
    analyticsEvent: EVENT.ADFORM_FIELD_ENGINE_TYPE,
  },
  engine_capacity: {
    ...capacity,
    save: (ad) => (isElectric(ad) ? undefined : capacity.save(ad)),
    id: "engine_capacity",
    type: "textInput",
    title: "Объем, л",
    keyboardType: "decimal-pad",
    maxLength: 3,
    maxValue: 10,
    analyticsEvent: EVENT.ADFORM_FIELD_ENGINE_VOLUME,
  },
  engine_power: {
    ...asNumber("engine_power"),
    id: "engine_power",
    type: "textInput",
    title: "Мощность, л.с.",
    keyboardType: "number-pad",
    maxLength: 5,
    analyticsEvent: EVENT.ADFORM_FIELD_ENGINE_POWER,
  },
  transmission_code: {
    ...byCode("transmission"),
    id: "transmission",
    type: "radio",
    title: "Коробка",
    items: "transmissions",
    rowLen: 2,
    analyticsEvent: EVENT.ADFORM_FIELD_KPP_TYPE,
  },
  transmission_drive_code: {
    ...byCode("transmission_drive"),
    id: "transmission_drive",
    type: "radio",
    title: "Привод",
    items: "transmissionDrives",
    analyticsEvent: EVENT.ADFORM_FIELD_TRANSMISSION_DRIVE,
  },
  wheel_code: {
    ...byCode("wheel"),
    id: "wheel",
    type: "radio",
    title: "Руль",
    items: "steeringWheels",
    analyticsEvent: EVENT.ADFORM_FIELD_WHEEL,
  },
  color_code: {
    ...byCode("color"),
    id: "color",
    type: "picker",
    title: "Цвет",
    listType: "color",
    analyticsEvent: EVENT.ADFORM_FIELD_COLOR,
  },
  mileage: {
    ...asNumber("mileage"),
    id: "mileage",
    type: "textInput",
    title: "Пробег, км",
    keyboardType: "number-pad",
    maxLength: 9,
    analyticsEvent: EVENT.ADFORM_FIELD_MILEAGE,
  },
  condition_code: {
    ...condition,
    keep: (choice) => (choice.isNotValid ? {} : condition.keep(choice)),
    id: "stateStatus",
    type: "picker",
    title: "Состояние",
    listType: "stateStatus",
    analyticsEvent: EVENT.ADFORM_FIELD_CONDITION,
    analyticsEventError: EVENT.ADFORM_FIELD_CONDITION_BROKEN,
  },
  owners_count: {
    ...asCount("owners_count"),
    id: "owners_count",
    type: "radio",
    title: "Количество владельцев",
    items: countTo([1, 2, 3, 4, 5], "5+"),
    rowLen: 5,
    analyticsEvent: EVENT.ADFORM_FIELD_OWNERS,
  },
  pts_type_code: {
    ...byCode("pts_type"),
    id: "pts_type",
    type: "radio",
    title: "ПТС",
    items: "ptsTypes",
    analyticsEvent: EVENT.ADFORM_FIELD_PTS,
  },
  option_ids: {
    name: "option_groups",
    save: ({ option_groups = [] }) => option_groups.flatMap(({ options = [] }) => options.map((option) => option.id)),
  },
  city_id: { name: "city", save: ({ city }) => city?.id },
  price: { name: "price", save: ({ price }) => price },
  images: {
    name: "images",
    save: ({ images = [] }) =>
      images.map(({ filename, urls, uuid }, place) => ({ filename, urls, uuid, order: place + 1 })),
  },
  description: { name: "description", save: ({ description }) => description },
  documents: { name: "documents", save: ({ documents }) => documents },
  message: { name: "message", save: ({ message }) => message },
};

/** The ad as the server takes it: always whole. */
export const toUpdate = (ad: AdData): object =>
  Object.fromEntries(Object.entries(FIELDS).map(([name, field]) => [name, field.save(ad)]));

/** The fields of the form in their order. */
export const FORM_FIELDS: AdFormField[] = Object.values(FIELDS).flatMap((field) => (field.type ? field : []));

const byFieldId = new Map<string, AdFormField>(FORM_FIELDS.map((field) => [field.id, field]));
export const findField = (fieldId: string): AdFormField | undefined => byFieldId.get(fieldId);

/** What the check by number hasn't found. The years that are offered come with the generation. */
export function isMissing(ad: AdData, field: AdFormField): boolean {
  const known = field.start(ad);
  return isAsked(ad, field) && (!known || known.value === "0" || (field.id === "year" && !ad.folder));
}

export const isAsked = (ad: AdData, field: AdFormField): boolean => field.id !== "engine_capacity" || !isElectric(ad);

/** Whether the ad would get the same of both. What is typed may still be "1." on its way to "1.5". */
export function isSameChoice({ keep, save }: AdFormField, first: unknown, second: unknown): boolean {
  const read = (value: unknown) => save(keep(readChoice(value)));
  return read(first) === read(second);
}

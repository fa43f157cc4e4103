import type { AdUpdate } from "@/api";
import { ANALYTICS_EVENT_TYPE, type EventName } from "@/library/constants/analytics";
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

type Named = "brand" | "model" | "folder";
type Coded =
  "body" | "engine_type" | "transmission" | "transmission_drive" | "wheel" | "color" | "pts_type" | "condition";
type Counted = "door_count" | "seat_count" | "owners_count";
type Typed = "engine_capacity" | "engine_power" | "mileage";
/** In the form two have names of their own. */
export type AdFieldId = Named | Coded | Counted | Typed | "year" | "generation" | "stateStatus";

/** How a field gets from the ad into the form, back, and to the server. */
interface Asked<Saved> {
  id: AdFieldId;
  /** Under which name the ad keeps it. */
  name: keyof AdData;
  /** What the form starts from, and what the ad gets of a choice. */
  start(ad: AdData): Choice | undefined;
  keep(choice: Choice): AdData;
  save(ad: AdData): Saved;
}

interface AdField extends Asked<unknown> {
  title: string;
  /** Told when the field is used. */
  analyticsEvent: EventName;
}

interface Picker {
  /** Which list opens over the form. */
  listType: WizardRoutes["list"]["listType"];
  /** The field on which the list depends, and the one that depends on this. */
  parrent?: AdFieldId;
  children?: AdFieldId;
  /** Told when something was chosen that can't be sold. */
  analyticsEventError?: EventName;
}
export interface AdPickerField extends AdField, Picker {
  type: "picker";
}

export interface AdRadioItem {
  id: string | number;
  text: string;
}
export interface AdRadioField extends AdField {
  type: "radio";
  /** What can be chosen, or the dictionary that has it. */
  items: AdRadioItem[] | keyof AdFieldValues;
  /** Items in a row. */
  rowLen?: number;
}

interface Input {
  keyboardType: "decimal-pad" | "number-pad";
  maxLength: number;
  maxValue?: number;
}
export interface AdInputField extends AdField, Input {
  type: "textInput";
}

export type AdFormField = AdPickerField | AdRadioField | AdInputField;

function only<Name extends keyof AdData>(name: Name, value: AdData[Name]): AdData {
  const part: AdData = {};
  part[name] = value;
  return part;
}

const byId = (name: Named, id: AdFieldId = name): Asked<number | undefined> => ({
  id,
  name,
  // What was cleared has no name.
  start: ({ [name]: item }) => (item?.name ? { id: String(item.id ?? 0), title: item.name } : undefined),
  keep: ({ id: chosen, title = "", start_year, end_year }) =>
    only(name, { id: Number(chosen) || 0, name: title, start_year, end_year }),
  save: ({ [name]: item }) => item?.id,
});

const byCode = (name: Coded, id: AdFieldId = name): Asked<string | undefined> => ({
  id,
  name,
  start: ({ [name]: item }) => item && { id: item.code, title: item.name, text: item.name },
  keep: ({ id: code = "", title, text: label = "" }) => only(name, { code: String(code), name: title ?? label }),
  save: ({ [name]: item }) => item?.code,
});

const asCount = (name: Counted): Asked<number | undefined> => ({
  id: name,
  name,
  start: ({ [name]: count }) => (count ? { id: count, text: String(count) } : undefined),
  keep: ({ id: chosen }) => only(name, chosen === undefined ? undefined : Number(chosen)),
  save: ({ [name]: count }) => count,
});

/** `unit`: how much of what the ad keeps is 1 of what is typed. */
const asNumber = (name: Typed, unit = 1): Asked<number | undefined> => ({
  id: name,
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
const byGeneration = byId("folder", "generation");
const generation: typeof byGeneration = {
  ...byGeneration,
  // An empty one stands for a model that has none.
  start: (ad) => byGeneration.start(ad) ?? (ad.folder && NO_GENERATION),
  keep(choice) {
    if (choice.id === undefined) return { folder: undefined };
    return choice.id === ALL_GENERATIONS ? { folder: {} } : byGeneration.keep(choice);
  },
};
const year: Asked<number | undefined> = {
  id: "year",
  name: "year",
  start: (ad) => (ad.year ? { id: String(ad.year), title: String(ad.year) } : undefined),
  keep: ({ id: chosen }) => ({ year: chosen === undefined ? undefined : Number(chosen) }),
  save: (ad) => ad.year,
};
const anyCondition = byCode("condition", "stateStatus");
const condition = {
  ...anyCondition,
  keep: (choice: Choice) => (choice.isNotValid ? {} : anyCondition.keep(choice)),
};
/** An electric car has no cylinders. */
const isElectric = ({ engine_type }: AdData): boolean => /^electr/i.test(engine_type?.code ?? "");
const litres = asNumber("engine_capacity", 1000);
const capacity = { ...litres, save: (ad: AdData) => (isElectric(ad) ? undefined : litres.save(ad)) };

const picker = <Saved>(asked: Asked<Saved>, title: string, analyticsEvent: EventName, more: Picker) =>
  ({ ...asked, ...more, title, analyticsEvent, type: "picker" }) as const;
const radio = <Saved>(
  asked: Asked<Saved>,
  title: string,
  analyticsEvent: EventName,
  items: AdRadioField["items"],
  rowLen?: number,
) => ({ ...asked, title, analyticsEvent, items, rowLen, type: "radio" }) as const;
const input = <Saved>(asked: Asked<Saved>, title: string, analyticsEvent: EventName, more: Input) =>
  ({ ...asked, ...more, title, analyticsEvent, type: "textInput" }) as const;

/** A part that has a step or a screen of its own. */
const part = <Saved>(name: keyof AdData, save: (ad: AdData) => Saved) => ({ type: undefined, name, save });

/**
 * All that an ad says, under the names by which the server takes it. A field stands here once, with how it is asked,
 * started from, kept and saved; the form shows its fields in this order. Answers are read by `AdCarData`.
 */
export const FIELDS: {
  readonly [Name in keyof AdUpdate]-?: { save(ad: AdData): AdUpdate[Name] } & (AdFormField | ReturnType<typeof part>);
} = {
  brand_id: picker(byId("brand"), "Марка", EVENT.ADFORM_FIELD_MARK, { listType: "brand", children: "model" }),
  model_id: picker(byId("model"), "Модель", EVENT.ADFORM_FIELD_MODEL, {
    listType: "model",
    parrent: "brand",
    children: "generation",
  }),
  folder_id: picker(generation, "Поколение", EVENT.ADFORM_FIELD_GENERATION, {
    listType: "generation",
    parrent: "model",
    children: "year",
  }),
  year: picker(year, "Год", EVENT.ADFORM_FIELD_YEAR, { listType: "year", parrent: "model" }),
  body_code: picker(byCode("body"), "Тип кузова", EVENT.ADFORM_FIELD_BODY_TYPE, { listType: "body" }),
  door_count: radio(
    asCount("door_count"),
    "Количество дверей",
    EVENT.ADFORM_FIELD_DOORS,
    countTo([2, 3, 4, 5], "5"),
    4,
  ),
  seat_count: radio(
    asCount("seat_count"),
    "Количество мест",
    EVENT.ADFORM_FIELD_SEATS,
    countTo([2, 3, 4, 5, 7], "7+"),
    5,
  ),
  engine_type_code: picker(byCode("engine_type"), "Тип двигателя", EVENT.ADFORM_FIELD_ENGINE_TYPE, {
    listType: "engine",
  }),
  engine_capacity: input(capacity, "Объем, л", EVENT.ADFORM_FIELD_ENGINE_VOLUME, {
    keyboardType: "decimal-pad",
    maxLength: 3,
    maxValue: 10,
  }),
  engine_power: input(asNumber("engine_power"), "Мощность, л.с.", EVENT.ADFORM_FIELD_ENGINE_POWER, {
    keyboardType: "number-pad",
    maxLength: 5,
  }),
  transmission_code: radio(byCode("transmission"), "Коробка", EVENT.ADFORM_FIELD_KPP_TYPE, "transmissions", 2),
  transmission_drive_code: radio(
    byCode("transmission_drive"),
    "Привод",
    EVENT.ADFORM_FIELD_TRANSMISSION_DRIVE,
    "transmissionDrives",
  ),
  wheel_code: radio(byCode("wheel"), "Руль", EVENT.ADFORM_FIELD_WHEEL, "steeringWheels"),
  color_code: picker(byCode("color"), "Цвет", EVENT.ADFORM_FIELD_COLOR, { listType: "color" }),
  mileage: input(asNumber("mileage"), "Пробег, км", EVENT.ADFORM_FIELD_MILEAGE, {
    keyboardType: "number-pad",
    maxLength: 9,
  }),
  condition_code: picker(condition, "Состояние", EVENT.ADFORM_FIELD_CONDITION, {
    listType: "stateStatus",
    analyticsEventError: EVENT.ADFORM_FIELD_CONDITION_BROKEN,
  }),
  owners_count: radio(
    asCount("owners_count"),
    "Количество владельцев",
    EVENT.ADFORM_FIELD_OWNERS,
    countTo([1, 2, 3, 4, 5], "5+"),
    5,
  ),
  pts_type_code: radio(byCode("pts_type"), "ПТС", EVENT.ADFORM_FIELD_PTS, "ptsTypes"),
  option_ids: part("option_groups", ({ option_groups = [] }) =>
    option_groups.flatMap(({ options = [] }) => options.map((option) => option.id)),
  ),
  city_id: part("city", ({ city }) => city?.id),
  price: part("price", ({ price }) => price),
  images: part("images", ({ images = [] }) =>
    images
      .filter(({ file }) => !file)
      .map(({ filename, urls, uuid }, place) => ({ filename, urls, uuid, order: place + 1 })),
  ),
  description: part("description", ({ description }) => description),
  documents: part("documents", ({ documents }) => documents),
  message: part("message", ({ message }) => message),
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

import { weakMapMemoize } from "reselect";
import type { ServerFilter } from "@/api";
import { DEFAULT_MAX_MONTHLY_PAYMENT, geoRadiusList } from "@/library/constants/cars";
import { convertCatalogToServerFormat, getFilterRegions, readRestrictions } from "@/library/Utils/catalogue";
import { isNotNullable } from "@/library/Utils/guards";
import { numberFormat } from "@/library/Utils/numbers";
import type {
  BrandFieldValue,
  Choice,
  CreditValue,
  FilterFormValues,
  PickerItem,
  PickerValue,
  RangeValue,
  RegionValue,
} from "./types";

/** Writes what a field of the form holds into a filter; one that restricts nothing writes nothing. */
type Writer = (filter: ServerFilter) => ServerFilter;

export const createFilter = ({ fields, initFilter }: { fields: readonly Writer[]; initFilter: ServerFilter }) =>
  fields.reduce<ServerFilter>((filter, write) => write(filter), { ...initFilter });

const setWhen =
  (condition: unknown, keys: () => ServerFilter): Writer =>
  (filter) =>
    condition ? { ...filter, ...keys() } : filter;

/** The number in what was typed; 0 without one. */
export const readAmount = (value: string | number | undefined): number => numberFormat.read(String(value ?? "")) ?? 0;

/** A range whose ends were typed in the wrong order counts as the other way round. */
export function getValue({ startValue, endValue }: RangeValue): { startValue: number; endValue: number } {
  const [start, end] = [readAmount(startValue), readAmount(endValue)];
  return start > end && end > 0 ? { startValue: end, endValue: start } : { startValue: start, endValue: end };
}

export const createRangeSliderValues =
  (fieldName: string, value: RangeValue | undefined): Writer =>
  (filter) => {
    if (!value) return filter;
    const { startValue, endValue } = getValue(value);
    const { [`${fieldName}_from`]: from, [`${fieldName}_to`]: to, ...others } = filter;
    const bounds = { [`${fieldName}_from`]: startValue || from, [`${fieldName}_to`]: endValue || to };
    return { ...others, ...Object.fromEntries(Object.entries(bounds).filter(([, bound]) => bound)) };
  };

export const createSwitchValue = (fieldName: string, value: unknown): Writer =>
  setWhen(value, () => ({ [fieldName]: true }));

export const createScrolledRadioValue = (fieldName: string, value: Choice | undefined): Writer =>
  setWhen(value?.code, () => ({ [fieldName]: value?.code }));

const createPickerValues = (fieldName: string, value: PickerValue | undefined, read: (item: PickerItem) => unknown) => {
  const chosen = Object.values(value?.type ?? {})
    .map(read)
    .filter(isNotNullable);
  return setWhen(chosen.length > 0, () => ({ [fieldName]: chosen }));
};
const codeOf = ({ code }: PickerItem) => code;

const AGES: Record<string, boolean | undefined> = { 2: true, 3: false };
const writeAge =
  (age: Choice | undefined): Writer =>
  ({ is_new: _any, ...filter }) => {
    const isNew = age && AGES[age.id];
    return isNew === undefined ? filter : { ...filter, is_new: isNew };
  };

const writeBrand = (brand: BrandFieldValue = {}): Writer => {
  const { catalog } = convertCatalogToServerFormat(brand);
  const { domestic, notDomestic } = brand.other ?? {};
  return (filter) => ({
    ...filter,
    ...(catalog.length > 0 && { catalog }),
    ...(domestic || notDomestic ? { domestic: !notDomestic } : {}),
  });
};

const writeCredit = ({ enable, inputValue }: CreditValue = {}): Writer =>
  setWhen(enable, () => ({ max_monthly_payment: readAmount(inputValue) || DEFAULT_MAX_MONTHLY_PAYMENT }));

/** A radius is drawn around a single city only. */
const writeRegion = ({ regionList = {} }: RegionValue = {}, radius?: number): Writer => {
  const { city_id, region_id } = getFilterRegions(regionList);
  const distance = city_id.length === 1 && radius ? geoRadiusList.find(({ id }) => id === radius)?.value : undefined;
  return (filter) => ({
    ...filter,
    ...(city_id.length > 0 && { city_id }),
    ...(region_id.length > 0 && { region_id }),
    ...(distance && { geo_distance: distance }),
  });
};

/** The form has no fields for these. */
const STATIC_KEYS = ["id", "uuid", "label_code", "partner_name"];

const rangeOf = (key: string) => [`${key}_from`, `${key}_to`];
/** What each field stands for in a filter. A radius belongs to its region. */
const KEYS: Record<string, readonly string[]> = {
  region: ["region_id", "city_id", "geo_distance"],
  age: ["is_new"],
  brand: ["catalog", "domestic"],
  year: rangeOf("year"),
  price: rangeOf("price"),
  credit: ["max_monthly_payment"],
  transmission: ["transmission_code"],
  body: ["body_type_code"],
  engine: ["engine_type_code"],
  transmissionDrive: ["transmission_drive_code"],
  mileage: rangeOf("mileage"),
  noMileageInRussia: ["no_mileage_in_russia"],
  engineCapacity: rangeOf("engine_capacity"),
  power: rangeOf("engine_power"),
  color: ["color_code"],
  rudder: ["wheel_code"],
  contactType: ["contact_type"],
  ownerCountType: ["owners_count_type"],
  isVeloraCar: ["is_velora_car"],
  hasVideo: ["has_video"],
  hasWarranty: ["has_warranty"],
  option: ["option_ids"],
};

const FORM_KEYS = new Set(Object.values(KEYS).flat());
/** What the form can say of a search. */
export const partOfForm = (search: ServerFilter): ServerFilter =>
  Object.fromEntries(Object.entries(search).filter(([key]) => FORM_KEYS.has(key)));

/**
 * A search after what was changed in the form. All else stays as it was, also what the form can't show. A credit without
 * an amount is one for the payment that the bank has approved, as the empty field says.
 */
export const changeSearch = weakMapMemoize(
  (search: ServerFilter, changes: FilterFormValues, approved: number): ServerFilter => {
    const replaced = new Set(Object.keys(changes).flatMap((name) => KEYS[name] ?? []));
    const kept = Object.entries(search).filter(([key]) => !replaced.has(key));
    const { credit } = changes;
    const { filter } = getFilter({ ...changes, credit: { ...credit, inputValue: credit?.inputValue || approved } });
    return readRestrictions({ ...Object.fromEntries(kept), ...filter });
  },
);

/** What the form says, as the servers read it. */
export function getFilter(values: FilterFormValues = {}): { filter: ServerFilter } {
  const {
    region,
    radius,
    age,
    brand,
    year,
    price,
    credit,
    transmission,
    body,
    engine,
    transmissionDrive,
    mileage,
    noMileageInRussia,
    engineCapacity,
    power,
    color,
    rudder,
    contactType,
    ownerCountType,
    isVeloraCar,
    hasVideo,
    hasWarranty,
    option,
    ...others
  } = values;
  const isSet = ([key, value]: [string, unknown]) => (STATIC_KEYS.includes(key) ? Boolean(value) : value !== undefined);
  const initFilter = Object.fromEntries(Object.entries(others).filter(isSet));
  const fields = [
    createRangeSliderValues("year", year),
    createRangeSliderValues("price", price),
    createRangeSliderValues("mileage", mileage),
    createRangeSliderValues("engine_power", power),
    createRangeSliderValues("engine_capacity", engineCapacity),
    createScrolledRadioValue("contact_type", contactType),
    createScrolledRadioValue("owners_count_type", ownerCountType),
    createScrolledRadioValue("wheel_code", rudder),
    createSwitchValue("is_velora_car", isVeloraCar),
    createSwitchValue("has_video", hasVideo),
    createSwitchValue("no_mileage_in_russia", noMileageInRussia),
    createSwitchValue("has_warranty", hasWarranty),
    createPickerValues("color_code", color, codeOf),
    createPickerValues("body_type_code", body, codeOf),
    createPickerValues("engine_type_code", engine, codeOf),
    createPickerValues("transmission_code", transmission, codeOf),
    createPickerValues("transmission_drive_code", transmissionDrive, codeOf),
    createPickerValues("option_ids", option, ({ id }) => id),
    writeAge(age),
    writeBrand(brand),
    writeCredit(credit),
    writeRegion(region, radius),
  ];
  return { filter: createFilter({ fields, initFilter }) };
}

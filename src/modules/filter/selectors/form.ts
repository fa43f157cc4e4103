import type { ServerFilter } from "@/api";
import { geoRadiusList, REGIONS_CONSTANTS } from "@/library/constants/cars";
import { BrandFilterItemType, RegionType } from "@/library/constants/filter";
import { I } from "@/library/I";
import {
  type CatalogueItem,
  type ChosenCatalogue,
  generateBrandBlockId,
  readIds,
  readRestrictions,
} from "@/library/Utils/catalogue";
import { isNullable, isObject } from "@/library/Utils/guards";
import { isEmpty } from "@/library/Utils/objects";
import { number } from "@/library/Utils/shapes";
import { Config } from "@/services/Config";
import { slConfigUpdate } from "@/store/selectors/config";
import { createSelector } from "@/store/selectors/createSelector";
import { slFlattenFilterCatalog } from "@/store/selectors/filter";
import { slAccess, slCreditLimitPotential } from "@/store/selectors/user";
import type { Dictionary, DictionaryRecord } from "@/store/slices";
import type { RootState } from "@/store/types";
import { changeSearch } from "../getFilter";
import type {
  BrandFieldValue,
  Choice,
  CreditValue,
  FilterFormValues,
  PickerItem,
  PickerValue,
  Place,
  RangeValue,
} from "../types";

const ANY_AGE = { id: 1, text: I.text("Все"), code: "all" };
const NEW = { id: 2, text: I.text("Новые"), code: "new" };
const USED = { id: 3, text: I.text("С пробегом"), code: "used" };
const ageMap: Record<number, Choice & { text: string }> = { 1: ANY_AGE, 2: NEW, 3: USED };
const ageList = Object.values(ageMap);
export const slAgeMap = () => ageMap;
export const slAgeList = () => ageList;

/** The properties of cars that have codes. */
export const slFilterFieldValues = createSelector([({ dictionaries }: RootState) => dictionaries], (dictionaries) => {
  const { bodyTypes, colors, engineTypes, ptsTypes, steeringWheels, transmissionDrives, transmissions } = dictionaries;
  const { conditionsTypes, options, contactTypes, ownerCountTypes } = dictionaries;
  return {
    bodyTypes,
    colors,
    engineTypes,
    ptsTypes,
    steeringWheels,
    transmissionDrives,
    transmissions,
    conditionsTypes,
    options,
    contactTypes,
    ownerCountTypes,
  };
});

/** Every city of every region. */
export const slCityArr = createSelector([({ dictionariesGeo }: RootState) => dictionariesGeo.regions], (regions) =>
  Object.values(regions ?? {}).flatMap(({ id: region_id, cities }) =>
    cities.map(({ id: city_id, name }) => ({ region_id, city_id, name })),
  ),
);

const WHOLE_COUNTRY: Place = { id: "all", title: REGIONS_CONSTANTS };

const slFilter = ({ searcher }: RootState) => searcher.filter;

/** The places of the search as cities, and the radius around them. There is no list until the cities have names. */
export const slCityFilter = createSelector(
  [slFilter, ({ options }: RootState) => options.radius, slCityArr],
  (filter, userRadius, cities) => {
    const regions = new Set(readIds(filter.region_id).map(String));
    const chosen = new Set(readIds(filter.city_id).map(String));
    const found = cities.filter(
      ({ region_id, city_id }) => regions.has(String(region_id)) || chosen.has(String(city_id)),
    );
    const regionList: Record<string, Place> = Object.fromEntries(
      found.map(({ region_id, city_id, name }) => [
        String(city_id),
        { region_id, city_id, title: name, type: RegionType.City },
      ]),
    );
    const isSomewhere = regions.size + chosen.size > 0;
    const distance = isObject(filter.geo_distance) ? filter.geo_distance.value : undefined;
    const radius = geoRadiusList.find(({ value }) => value.value === distance)?.id;
    return {
      regionList:
        found.length > 0 ? regionList : isSomewhere && cities.length === 0 ? undefined : { all: WHOLE_COUNTRY },
      // A search in a city without a radius keeps to the city.
      radius: radius ?? (isSomewhere ? 0 : userRadius?.id),
    };
  },
);

const findByCode = (dictionary: Dictionary | undefined, code: unknown): Choice | undefined => {
  const { id, name, code: found } = Object.values(dictionary ?? {}).find((entry) => entry.code === code) ?? {};
  return isNullable(id) || !code ? undefined : { id, text: name, code: found };
};

const toItem = ({ name, code }: DictionaryRecord) => ({ title: name, code });
/** What web pages call the colour: "DARK_BLUE" is "darkblue". */
const toColor = (color: DictionaryRecord) => ({
  ...toItem(color),
  color: color.code?.replace("_", "").toLowerCase(),
});

function readPicker(
  dictionary: Dictionary | undefined,
  codes: unknown,
  read: (entry: DictionaryRecord) => Omit<PickerItem, "id"> = toItem,
): PickerValue {
  const byCode = new Map(Object.values(dictionary ?? {}).map((entry) => [entry.code, entry]));
  const type: PickerValue["type"] = {};
  for (const code of readIds(codes)) {
    const entry = byCode.get(String(code));
    if (entry?.id !== undefined) type[entry.id] = { id: entry.id, ...read(entry) };
  }
  return { type };
}

function readOptions(options: Dictionary, ids: unknown): PickerValue {
  const type: PickerValue["type"] = {};
  for (const id of readIds(ids)) {
    const option = options?.[id];
    if (option) type[id] = { id: option.id ?? id, title: option.name };
  }
  return { type };
}

const listOf = {
  [BrandFilterItemType.Model]: "modelList",
  [BrandFilterItemType.Generation]: "generationList",
} as const;

function readBrand(catalogue: readonly CatalogueItem[], domestic: unknown): BrandFieldValue {
  const chosen: ChosenCatalogue = {};
  for (const item of catalogue) {
    const name = listOf[item.type as keyof typeof listOf] ?? "brandList";
    chosen[name] = { ...chosen[name], [generateBrandBlockId(item.id, item.mode)]: item };
  }
  if (typeof domestic !== "boolean") return chosen;
  const other = domestic
    ? { domestic: { id: "domestic", title: "Только отечественные" } }
    : { notDomestic: { id: "notDomestic", title: "Только иномарки" } };
  return { ...chosen, other };
}

/** Nothing for what is no amount: a link may say anything. */
const readBound = (value: unknown): string => {
  const bound = number(value) ?? 0;
  return bound > 0 ? String(bound) : "";
};
const readRange = (filter: ServerFilter, key: string): RangeValue => ({
  startValue: readBound(filter[`${key}_from`]),
  endValue: readBound(filter[`${key}_to`]),
});

/** Whether the form asks for credit at all. A user who can't see the field must not search by it unknowingly. */
export const slIsCreditField = createSelector([slAccess, slConfigUpdate], (hasAccess) =>
  Boolean(hasAccess && Config.checkFlag("isCreditFieldInFilter")),
);

function readCredit(payment: unknown): CreditValue {
  const asked = number(payment) ?? 0;
  return asked > 0 ? { enable: true, inputValue: asked } : { enable: false };
}

/** A search that begins is one for the payment that the bank has approved, if the user can see that. */
export const slFirstChanges = createSelector(
  [slFilter, slCreditLimitPotential, slIsCreditField],
  (
    { city_id: _cities, region_id: _regions, geo_distance: _radius, ...filter },
    { amount },
    isShown,
  ): FilterFormValues =>
    isShown && amount > 0 && isEmpty(readRestrictions(filter)) ? { credit: { enable: true } } : {},
);

/** The current search as the form of the filter shows it. */
export const slGlobalFilter = createSelector(
  [slFilter, slFlattenFilterCatalog, slCityFilter, slFilterFieldValues],
  (filter, catalogue, { regionList, radius }, dictionaries): FilterFormValues => ({
    age: isNullable(filter.is_new) ? ANY_AGE : filter.is_new ? NEW : USED,
    color: readPicker(dictionaries.colors, filter.color_code, toColor),
    option: readOptions(dictionaries.options, filter.option_ids),
    body: readPicker(dictionaries.bodyTypes, filter.body_type_code),
    engine: readPicker(dictionaries.engineTypes, filter.engine_type_code),
    transmission: readPicker(dictionaries.transmissions, filter.transmission_code),
    transmissionDrive: readPicker(dictionaries.transmissionDrives, filter.transmission_drive_code),
    brand: readBrand(catalogue, filter.domestic),
    rudder: findByCode(dictionaries.steeringWheels, filter.wheel_code),
    contactType: findByCode(dictionaries.contactTypes, filter.contact_type),
    ownerCountType: findByCode(dictionaries.ownerCountTypes, filter.owners_count_type),
    credit: readCredit(filter.max_monthly_payment),
    price: readRange(filter, "price"),
    year: readRange(filter, "year"),
    mileage: readRange(filter, "mileage"),
    power: readRange(filter, "engine_power"),
    engineCapacity: readRange(filter, "engine_capacity"),
    region: { regionList },
    radius,
    noMileageInRussia: Boolean(filter.no_mileage_in_russia),
    isVeloraCar: Boolean(filter.is_velora_car),
    hasVideo: Boolean(filter.has_video),
    hasWarranty: Boolean(filter.has_warranty),
  }),
);

/** What the server says when it doesn't know. */
const UNKNOWN_COUNT = "100500";

/** How many offers the form finds, as the server wrote it; nothing while that isn't known. */
export const slCarsCountInFilter = ({ searcher: { cars_count_in_filter: count } }: RootState): string | undefined =>
  Number.isNaN(Number(count)) || count === UNKNOWN_COUNT ? undefined : count;

/** The search that the form asks for, once these were changed in it. */
export const slChangedSearch = (state: RootState, changes: FilterFormValues): ServerFilter =>
  changeSearch(slFilter(state), changes, slCreditLimitPotential(state).amount);

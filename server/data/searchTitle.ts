import type { Filter } from "../search";
import { brands } from "./catalogue";
import * as dictionaries from "./dictionaries";
import { findCity, regions } from "./regions";

const models = brands.flatMap((brand) => brand.models);
const generations = models.flatMap((model) => model.generations);
const options = dictionaries.optionGroups.flatMap((group) => group.options);

const grouped = (value: number) => value.toLocaleString("ru-RU").replace(/\s/g, " ");
const nameById = (entries: readonly { id: number; name: string }[], wanted: number | string) =>
  entries.find((entry) => entry.id === Number(wanted))?.name ?? "";
const namesOf = (entries: readonly { code: string; name: string }[], codes: readonly string[] = []) =>
  entries.filter(({ code }) => codes.includes(code)).map(({ name }) => name.toLowerCase());

/** "от 2015 до 2020 года" */
function range(from = 0, to = 0, unit = ""): string {
  const bounds = [from && `от ${from < 10_000 ? from : grouped(from)}`, to && `до ${to < 10_000 ? to : grouped(to)}`];
  const said = bounds.filter(Boolean).join(" ");
  return said && `${said} ${unit}`;
}

/** Puts a filter into words: all that tells it from others. */
export function entitle(filter: Filter): string {
  const cars = (filter.catalog ?? []).map(({ brand_id, model_id = [], folder_id = [], mode }) => {
    const ofBrand = model_id.map((model) => nameById(models, model)).join(", ");
    const made = folder_id.map((folder) => nameById(generations, folder)).join(", ");
    return [mode === "exclude" && "кроме", nameById(brands, brand_id), ofBrand, made].filter(Boolean).join(" ");
  });
  const places = [
    ...(filter.region_id ?? []).map((region) => nameById(regions, region)),
    ...(filter.city_id ?? []).map((city) => findCity(Number(city))?.name),
  ];
  const parts = [
    ...cars,
    filter.domestic !== undefined && (filter.domestic ? "отечественные" : "иномарки"),
    ...namesOf(dictionaries.bodyTypes, filter.body_type_code),
    filter.is_new !== undefined && (filter.is_new ? "новые" : "с пробегом"),
    range(filter.year_from, filter.year_to, "года"),
    range(filter.price_from, filter.price_to, "₽"),
    filter.max_monthly_payment && `до ${grouped(filter.max_monthly_payment)} ₽ в месяц`,
    range(filter.mileage_from, filter.mileage_to, "км"),
    ...namesOf(dictionaries.transmissions, filter.transmission_code),
    ...namesOf(dictionaries.engineTypes, filter.engine_type_code),
    range(filter.engine_capacity_from, filter.engine_capacity_to, "см³"),
    range(filter.engine_power_from, filter.engine_power_to, "л.с."),
    ...namesOf(dictionaries.transmissionDrives, filter.transmission_drive_code).map((drive) => `${drive} привод`),
    ...namesOf(dictionaries.steeringWheels, [filter.wheel_code ?? ""]).map((wheel) => `${wheel} руль`),
    ...namesOf(dictionaries.colors, filter.color_code),
    ...(filter.option_ids ?? []).map((option) => nameById(options, option).toLowerCase()),
    ...namesOf(dictionaries.contactTypes, [filter.contact_type ?? ""]),
    ...namesOf(dictionaries.ownersCountTypes, [filter.owners_count_type ?? ""]).map(
      (owners) => `владельцев: ${owners}`,
    ),
    filter.is_velora_car && "проверены Велорой",
    filter.has_video && "с видео",
    filter.has_warranty && "на гарантии",
    filter.no_mileage_in_russia && "без пробега по РФ",
    ...places,
    filter.geo_distance?.value && `в радиусе ${filter.geo_distance.value} км`,
  ];
  const title = parts.filter(Boolean).join(", ") || "Все автомобили";
  return title[0]?.toUpperCase() + title.slice(1);
}

import type { Filter } from "../search";
import { brands } from "./catalogue";
import { bodyTypes } from "./dictionaries";
import { findCity, regions } from "./regions";

const models = brands.flatMap((brand) => brand.models);

const money = (value: number) => `${value.toLocaleString("ru-RU").replace(/\s/g, " ")} ₽`;
const nameById = (entries: readonly { id: number; name: string }[], wanted: number | string) =>
  entries.find((entry) => entry.id === Number(wanted))?.name ?? "";

/** Puts a filter into words. */
export function entitle(filter: Filter): string {
  const cars = (filter.catalog ?? [])
    .filter(({ mode }) => mode !== "exclude")
    .map(({ brand_id, model_id = [] }) =>
      [nameById(brands, brand_id), model_id.map((model) => nameById(models, model)).join(", ")].join(" ").trim(),
    );
  const bodies = bodyTypes.filter(({ code }) => filter.body_type_code?.includes(code)).map(({ name }) => name);
  const places = [
    ...(filter.region_id ?? []).map((region) => nameById(regions, region)),
    ...(filter.city_id ?? []).map((city) => findCity(Number(city))?.name),
  ];
  const parts = [
    ...cars,
    ...bodies,
    filter.is_new !== undefined && (filter.is_new ? "новые" : "с пробегом"),
    filter.year_from && `от ${filter.year_from} года`,
    filter.price_from && `от ${money(filter.price_from)}`,
    filter.price_to && `до ${money(filter.price_to)}`,
    ...places,
  ];
  const title = parts.filter(Boolean).join(", ") || "Все автомобили";
  return title[0]?.toUpperCase() + title.slice(1);
}

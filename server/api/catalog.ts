import { partners } from "../data/cars";
import { brands } from "../data/catalogue";
import * as dictionaries from "../data/dictionaries";
import { distanceKm, findCity, regions } from "../data/regions";
import { endpoint } from "../endpoint";
import { flag, id, optional, text } from "../input";

const models = brands.flatMap((brand) => brand.models.map((model) => ({ ...model, brand_id: brand.id })));
const CITY_FOR_NEW_GUESTS = "Москва";
const MAX_CITIES = 50;

const cities = regions.flatMap((region) =>
  region.cities.map(({ id, name }) => ({
    id,
    name,
    has_name_dupe: false,
    region: { id: region.id, name: region.name },
  })),
);

const unpublishReasons = Object.entries({
  sold_here: "Продал через Велору",
  sold_elsewhere: "Продал в другом месте",
  changed_mind: "Передумал продавать",
  few_calls: "Мало звонков",
  other: "Другая причина",
}).map(([code, name], index) => ({ id: index + 1, code, name }));

const DAYS_TO_LEAVE = 5;
const KM_A_DAY = 700;
const PRICE_OF_KM = 35;

/** Cars are brought from where they stand to the centres of all regions; within the city at once and for nothing. */
function listTariffs(fromId: number) {
  const from = findCity(fromId);
  return regions.flatMap(({ cities: [to] }) => {
    if (!from || !to) return [];
    const distance = distanceKm(from, to);
    return {
      from: from.id,
      to: to.id,
      from_name: from.name,
      to_name: to.name,
      days: distance > 0 ? DAYS_TO_LEAVE + Math.floor(distance / KM_A_DAY) : 0,
      price: Math.ceil((distance * PRICE_OF_KM) / 1000) * 1000,
    };
  });
}

const isCalled = (name: string) => (entry: { name: string }) => entry.name.toLowerCase() === name.trim().toLowerCase();
const justNames = (entries: readonly { id: number; name: string }[]) => entries.map(({ id, name }) => ({ id, name }));

export const catalog = {
  "/catalog/getModels": endpoint(
    {
      brand_id: optional(id),
      id: optional(id),
      name: optional(text),
      _comment: optional(text),
      dict_type: optional(text),
    },
    (wanted) => ({
      list: models
        .filter((model) => wanted.brand_id === undefined || model.brand_id === Number(wanted.brand_id))
        .filter((model) => wanted.id === undefined || model.id === Number(wanted.id))
        .filter(({ name }) => name.toLowerCase().includes((wanted.name ?? "").toLowerCase()))
        .map(({ id, name, brand_id, generations }) => ({
          id,
          name,
          brand_id,
          start_year: Math.min(...generations.map(({ start_year }) => start_year)),
          end_year: generations.at(-1)?.end_year || undefined,
        })),
    }),
  ),

  "/catalog/getGenerations": endpoint({ model_id: id }, ({ model_id }) => ({
    list: models
      .filter((model) => model.id === Number(model_id))
      .flatMap(({ id, generations }) =>
        generations.map(({ id: folder_id, name, start_year, end_year }) => ({
          folder_id,
          model_id: id,
          name,
          start_year,
          end_year: end_year || undefined,
        })),
      ),
  })),

  "/catalog/getDictionaries": endpoint({ dict_type: optional(text) }, ({ dict_type }) => ({
    body_types: dictionaries.bodyTypes,
    colors: dictionaries.colors,
    transmissions: dictionaries.transmissions,
    steering_wheels: dictionaries.steeringWheels,
    pts_types: dictionaries.ptsTypes,
    transmission_drives: dictionaries.transmissionDrives,
    engine_types: dictionaries.engineTypes,
    conditions: dict_type === "car_add_form" ? dictionaries.conditionsOfAd : dictionaries.conditions,
    contact_types: dictionaries.contactTypes,
    owners_count_types: dictionaries.ownersCountTypes,
    labels: dictionaries.labels,
    marks_reasons: dictionaries.marksReasons,
  })),

  "/catalog/getCarUnpublishReasons": endpoint({}, () => ({ items: unpublishReasons })),

  "/catalog/getDeliveryTariffs": endpoint({ from: id, car_uuid: optional(text) }, ({ from, car_uuid }, { world }) => {
    const car = world.cars.find(({ uuid }) => uuid === car_uuid);
    return { tariffs: listTariffs(car?.city_id ?? Number(from)) };
  }),

  "/catalog/getCatalogByPartnerCar": endpoint({ brand: text, model: text, partner: text }, (named) => {
    const found = brands.filter(isCalled(named.brand));
    const itsModels = found.flatMap((brand) => brand.models).filter(isCalled(named.model));
    return { brands: { list: justNames(found) }, models: { list: justNames(itsModels) } };
  }),

  "/catalog/getOptions": endpoint({ is_add_form_options: optional(flag) }, () => ({ list: dictionaries.optionGroups })),

  "/catalog/getCities": endpoint({ name: text, is_add_form_city: optional(flag) }, ({ name }) => ({
    list: cities.filter((city) => city.name.toLowerCase().startsWith(name.trim().toLowerCase())).slice(0, MAX_CITIES),
  })),
};

export const feedloader = {
  "/feedloader/api/getPartners": endpoint({}, () => ({ items: partners })),
};

export const geo = {
  "/geo/getCurrentCity": endpoint({}, () => {
    const city = cities.find(({ name }) => name === CITY_FOR_NEW_GUESTS);
    const place = city && findCity(city.id);
    return {
      id: city?.id,
      region_id: city?.region.id,
      name: city?.name,
      geo: `${place?.latitude},${place?.longitude}`,
    };
  }),
};

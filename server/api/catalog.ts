import { partners } from "../data/cars";
import { brands } from "../data/catalogue";
import * as dictionaries from "../data/dictionaries";
import { distanceKm, findCity, regions } from "../data/regions";
import { anonymous, endpoint } from "../endpoint";
import { filled, number, oneOf, optional, text, yes } from "../input";

const models = brands.flatMap((brand) => brand.models.map((model) => ({ ...model, brand_id: brand.id })));
const CITY_FOR_NEW_GUESTS = "Москва";
const MAX_CITIES = 50;

const names = regions.flatMap((region) => region.cities.map(({ name }) => name));
const cities = regions.flatMap((region) =>
  region.cities.map(({ id, name }) => ({
    id,
    name,
    has_name_dupe: names.indexOf(name) !== names.lastIndexOf(name) || undefined,
    region: region.name === name ? undefined : { name: region.name },
  })),
);

export const unpublishReasons = Object.entries({
  sold_here: "Продано через Велору",
  sold_elsewhere: "Продано в другом месте",
  changed_mind: "Больше не продаю",
  few_calls: "Мало откликов",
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
      days: distance > 0 ? DAYS_TO_LEAVE + Math.floor(distance / KM_A_DAY) : undefined,
      price: Math.ceil((distance * PRICE_OF_KM) / 1000) * 1000 || undefined,
    };
  });
}

const isCalled = (name: string) => (entry: { name: string }) => entry.name.toLowerCase() === name.trim().toLowerCase();
const justIds = (entries: readonly { id: number }[]) => ({ list: entries.map(({ id }) => ({ id })) });

export const catalog = {
  "/catalog/getModels": anonymous(
    {
      brand_id: optional(number),
      id: optional(number),
      name: optional(filled),
      _comment: optional(filled),
      dict_type: optional(text),
    },
    (wanted) => ({
      list: models
        .filter((model) => wanted.brand_id === undefined || model.brand_id === wanted.brand_id)
        .filter((model) => wanted.id === undefined || model.id === wanted.id)
        .filter(({ name }) => name.toLowerCase().includes((wanted.name ?? "").toLowerCase()))
        .map(({ id, name, generations }) => ({
          id,
          name,
          start_year: Math.min(...generations.map(({ start_year }) => start_year)),
          end_year: generations.at(-1)?.end_year,
        })),
    }),
  ),

  "/catalog/getGenerations": anonymous({ model_id: optional(number) }, ({ model_id }) => ({
    list: models
      .filter((model) => model.id === model_id)
      .flatMap(({ id, generations }) =>
        generations.map(({ id: folder_id, name, start_year, end_year }) => ({
          folder_id,
          model_id: id,
          name,
          start_year,
          end_year,
        })),
      ),
  })),

  "/catalog/getDictionaries": anonymous({ dict_type: optional(oneOf("car_add_form")) }, ({ dict_type }) => ({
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

  "/catalog/getCarUnpublishReasons": anonymous({}, () => ({ items: unpublishReasons })),

  "/catalog/getDeliveryTariffs": anonymous(
    { from: optional(number), car_uuid: optional(filled) },
    ({ from = 0, car_uuid }, { world }) => {
      const car = world.cars.find(({ uuid }) => uuid === car_uuid);
      const tariffs = listTariffs(car?.city_id ?? from);
      return { tariffs: tariffs.length > 0 ? tariffs : undefined };
    },
  ),

  "/catalog/getCatalogByPartnerCar": endpoint({ brand: text, model: text, partner: text }, (named) => {
    const found = brands.filter(isCalled(named.brand));
    const itsModels = found.flatMap((brand) => brand.models).filter(isCalled(named.model));
    return { brands: justIds(found), models: itsModels.length > 0 ? justIds(itsModels) : undefined };
  }),

  "/catalog/getOptions": anonymous({ is_add_form_options: optional(yes) }, () => ({ list: dictionaries.optionGroups })),

  "/catalog/getCities": anonymous({ name: text, is_add_form_city: optional(yes) }, ({ name }) => {
    const found = cities.filter((city) => city.name.toLowerCase().startsWith(name.trim().toLowerCase()));
    return { list: found.length > 0 ? found.slice(0, MAX_CITIES) : undefined };
  }),
};

export const feedloader = {
  "/feedloader/api/getPartners": anonymous({}, () => ({ items: partners })),
};

export const geo = {
  "/geo/getCurrentCity": anonymous({}, () => {
    const region = regions.find(({ cities: [centre] }) => centre?.name === CITY_FOR_NEW_GUESTS);
    const city = region?.cities[0];
    return {
      id: city?.id,
      region_id: region?.id,
      name: city?.name,
      geo: { lon: city?.longitude, lat: city?.latitude },
    };
  }),
};

import { brands } from "../data/catalogue";
import * as dictionaries from "../data/dictionaries";
import { findCity, regions } from "../data/regions";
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
          end_year: generations.at(-1)?.end_year ?? 0,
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
          end_year,
        })),
      ),
  })),

  "/catalog/getDictionaries": endpoint({ dict_type: optional(text) }, () => ({
    body_types: dictionaries.bodyTypes,
    colors: dictionaries.colors,
    transmissions: dictionaries.transmissions,
    steering_wheels: dictionaries.steeringWheels,
    pts_types: dictionaries.ptsTypes,
    transmission_drives: dictionaries.transmissionDrives,
    engine_types: dictionaries.engineTypes,
    conditions: dictionaries.conditions,
    contact_types: dictionaries.contactTypes,
    owners_count_types: dictionaries.ownersCountTypes,
    labels: dictionaries.labels,
    marks_reasons: dictionaries.marksReasons,
  })),

  "/catalog/getOptions": endpoint({ is_add_form_options: optional(flag) }, () => ({ list: dictionaries.optionGroups })),

  "/catalog/getCities": endpoint({ name: text, is_add_form_city: optional(flag) }, ({ name }) => ({
    list: cities.filter((city) => city.name.toLowerCase().startsWith(name.trim().toLowerCase())).slice(0, MAX_CITIES),
  })),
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

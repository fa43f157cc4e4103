import { flag, id, list, listOrEmpty, number, or, record, text } from "@/library/Utils/shapes";
import { connect, createGeoAPI } from "../clients";
import { answering, type Endpoint, given, post } from "../endpoint";
import { Color, type Id, NamedItem, UserCity } from "../records";
import { transformRequestData } from "../transform";

export const getBrandsCatalog = post<{ id?: Id; name?: string }>("/catalog/getBrands", {
  body: ({ id, name }) => ({ id: given(id), name: given(name) }),
});

interface ModelQuery {
  brandId?: Id;
  modelId?: Id;
  name?: string;
  comment?: string;
  dict_type?: string;
}

export const getModelsCatalog = answering(
  record({ list: list(record({ id: number, name: text }, { start_year: number, end_year: number })) }),
  post<ModelQuery>("/catalog/getModels", {
    body: ({ brandId, modelId, name, comment, dict_type }) => ({
      brand_id: brandId,
      id: given(modelId),
      name: given(name),
      _comment: given(comment),
      dict_type,
    }),
  }),
);

const Generation = record(
  { folder_id: number, name: or(text, "") },
  { model_id: number, start_year: number, end_year: number },
);

export const getGenerationsCatalog = answering(
  record({ list: list(Generation) }),
  post<{ modelId: Id }>("/catalog/getGenerations", { body: ({ modelId }) => ({ model_id: modelId }) }),
);

/** Each is kept by what it can't do without. */
const ById = list(record({ id, name: text }, { code: text, color_code: Color }));
const ByCode = list(record({ code: text, name: text }, { id }));

export const getDictionaries = answering(
  record(
    {},
    {
      body_types: list(record({ name: text }, { id, code: text })),
      colors: ById,
      transmissions: ById,
      steering_wheels: ById,
      pts_types: ById,
      transmission_drives: ById,
      engine_types: ById,
      conditions: ById,
      contact_types: ByCode,
      owners_count_types: ByCode,
      labels: list(record({ code: text }, { name: text })),
      marks_reasons: list(record({ id, reason: text }, { icon_link: text })),
    },
  ),
  post<{ dict_type?: string }>("/catalog/getDictionaries", {
    isShared: true,
    body: ({ dict_type }) => ({ dict_type }),
  }),
);

export const getOptions = answering(
  record({ list: listOrEmpty(record({ options: or(list(NamedItem), []) }, { group_id: id, group_name: text })) }),
  post<{ is_add_form_options?: boolean }>("/catalog/getOptions", {
    body: ({ is_add_form_options }) => ({ is_add_form_options: given(is_add_form_options) }),
  }),
);

const DeliveryTariff = record({
  from: or(number, 0),
  to: or(number, 0),
  from_name: or(text, ""),
  to_name: text,
  days: or(number, 0),
  price: or(number, 0),
});

export const getDeliveryTariffs = answering(
  record({ tariffs: listOrEmpty(DeliveryTariff) }),
  post<{ from?: Id; car_uuid?: string }>("/catalog/getDeliveryTariffs", {
    body: ({ from, car_uuid }) => ({ from, car_uuid: given(car_uuid) }),
  }),
);

const CatalogCity = record(
  { id: number, name: text },
  { has_name_dupe: flag, region: record({ name: text }, { id: number }) },
);

export const catalogGetCities = answering(
  record({ list: listOrEmpty(CatalogCity) }),
  post<{ name: string; is_add_form_city?: boolean }>("/catalog/getCities", {
    isShared: true,
    isCancellable: true,
    body: ({ name, is_add_form_city }) => ({ name, is_add_form_city: given(is_add_form_city) }),
  }),
);

export const getCarUnpublishReasons = answering(
  record({ items: list(record({ id, code: text, name: text })) }),
  post("/catalog/getCarUnpublishReasons", { isShared: true, isCancellable: true, body: () => ({}) }),
);

const Found = record({ list: listOrEmpty(record({ id: number })) });

export const getCatalogByPartnerCar = answering(
  record({}, { brands: Found, models: Found }),
  post<{ brand: string; model: string; partner?: string }>("/catalog/getCatalogByPartnerCar", {
    jwt: "ifAny",
    isCamelCase: true,
    body: ({ brand, model, partner = "finara" }) => transformRequestData({ brand, model, partner }),
  }),
);

export const getCurrentCity: Endpoint<object, UserCity> = answering(
  UserCity,
  connect(createGeoAPI, "geo").getCurrentCity,
);

const Partner = record(
  { name: text },
  { legal_name: text, legal_address: text, psrn: text, legal_info: text, delivery_info: text },
);

export const getPartners = answering(
  record({ items: listOrEmpty(Partner) }),
  post("/feedloader/api/getPartners", { body: () => ({}) }),
);

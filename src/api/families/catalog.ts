import { connect, createGeoAPI } from "../clients";
import { type Endpoint, given, post } from "../endpoint";
import type { DictionaryItem, Id, NamedItem } from "../records";
import { transformRequestData } from "../transform";

export const getBrandsCatalog = post<{ id?: Id; name?: string }>("/catalog/getBrands", {
  body: ({ id, name }) => ({ id: given(id), name: given(name) }),
});

interface CatalogModel extends NamedItem {
  start_year?: number;
  end_year?: number;
}
interface ModelQuery {
  brandId?: Id;
  modelId?: Id;
  name?: string;
  comment?: string;
  dict_type?: string;
}

export const getModelsCatalog = post<ModelQuery, { list: CatalogModel[] }>("/catalog/getModels", {
  body: ({ brandId, modelId, name, comment, dict_type }) => ({
    brand_id: brandId,
    id: given(modelId),
    name: given(name),
    _comment: given(comment),
    dict_type,
  }),
});

interface CatalogGeneration {
  folder_id: number;
  model_id: number;
  name: string;
  start_year?: number;
  end_year?: number;
}

export const getGenerationsCatalog = post<{ modelId: Id }, { list: CatalogGeneration[] }>("/catalog/getGenerations", {
  body: ({ modelId }) => ({ model_id: modelId }),
});

type DictionaryName =
  | "body_types"
  | "colors"
  | "transmissions"
  | "steering_wheels"
  | "pts_types"
  | "transmission_drives"
  | "engine_types"
  | "conditions"
  | "contact_types"
  | "owners_count_types"
  | "labels"
  | "marks_reasons";

export const getDictionaries = post<{ dict_type?: string }, Partial<Record<DictionaryName, DictionaryItem[]>>>(
  "/catalog/getDictionaries",
  { body: ({ dict_type }) => ({ dict_type }) },
);

interface OptionGroup {
  group_id: Id;
  group_name: string;
  options: NamedItem[];
}

export const getOptions = post<{ is_add_form_options?: boolean }, { list: OptionGroup[] }>("/catalog/getOptions", {
  body: ({ is_add_form_options }) => ({ is_add_form_options: given(is_add_form_options) }),
});

interface DeliveryTariff {
  from: number;
  to: number;
  from_name: string;
  to_name: string;
  days: number;
  price: number;
}

export const getDeliveryTariffs = post<{ from: Id; car_uuid?: string }, { tariffs: DeliveryTariff[] }>(
  "/catalog/getDeliveryTariffs",
  { body: ({ from, car_uuid }) => ({ from, car_uuid: given(car_uuid) }) },
);

interface CatalogCity extends NamedItem {
  has_name_dupe?: boolean;
  region?: { id?: number; name: string };
}

export const catalogGetCities = post<{ name: string; is_add_form_city?: boolean }, { list: CatalogCity[] }>(
  "/catalog/getCities",
  {
    isCancellable: true,
    body: ({ name, is_add_form_city }) => ({ name, is_add_form_city: given(is_add_form_city) }),
  },
);

export const getCarUnpublishReasons = post<object, { items: { id: Id; code: string; name: string }[] }>(
  "/catalog/getCarUnpublishReasons",
  { isCancellable: true, body: () => ({}) },
);

interface Found {
  list: { id: number }[];
}

export const getCatalogByPartnerCar = post<
  { brand: string; model: string; partner?: string },
  { brands: Found; models: Found }
>("/catalog/getCatalogByPartnerCar", {
  jwt: "ifAny",
  isCamelCase: true,
  body: ({ brand, model, partner = "finara" }) => transformRequestData({ brand, model, partner }),
});

interface CurrentCity {
  id: number;
  regionId: number;
  geo: string;
  name: string;
}

export const getCurrentCity: Endpoint<object, CurrentCity> = connect(createGeoAPI, "geo").getCurrentCity;

interface Partner {
  name: string;
  legal_name?: string;
  legal_address?: string;
  psrn?: string;
  legal_info?: string;
}

export const getPartners = post<object, { items: Partner[] }>("/feedloader/api/getPartners", { body: () => ({}) });

import { type Id, RestV2 } from "@/api";
import { ask } from "@/feature/ask";
import { arrayToMap } from "@/library/Utils/lists";
import { functionLast } from "@/library/Utils/timing";
import type { Dictionary } from "@/store/slices";
import type { Action } from "@/store/types";
import {
  ADSUBMISSION_LOAD_BRANDS_CATALOG,
  ADSUBMISSION_LOAD_CITIES,
  ADSUBMISSION_LOAD_DICTIONARIE,
  ADSUBMISSION_LOAD_GANARATIONS_CATALOG,
  ADSUBMISSION_LOAD_MODELS_CATALOG,
  ADSUBMISSION_LOAD_OPTIONS,
} from "../types";

const TYPING_MS = 300;

async function loadBrands(name: string) {
  const { list } = await RestV2.request("getBrands", { name, ignore_cars_count: true, deep_search: false });
  const brands = list.map((brand) => ({ id: brand.id, name: brand.name, isAdForm: true }));
  return { list: arrayToMap(brands, "id") };
}

/** The brands of which cars are taken, by a part of their name. */
export const loadBrandsCatalog: Action<{ name?: string }> =
  ({ name = "" }) =>
  async (dispatch, getState) => {
    if (!getState().options.isAuth) return;
    // Of a burst only the last is sent: the others never end.
    const wait = () =>
      new Promise<void>((resolve) => {
        functionLast("loadBrandsCatalog", resolve, TYPING_MS);
      });
    void dispatch(ask(ADSUBMISSION_LOAD_BRANDS_CATALOG, () => wait().then(() => loadBrands(name))));
  };

/** The search keeps its models in the same place: what it knows of them stays. */
export const loadModelsCatalog: Action<{ brandId: Id }> =
  ({ brandId }) =>
  async (dispatch, getState) => {
    const load = async () => {
      const { list } = await RestV2.request("getModelsCatalog", { brandId: Number(brandId) });
      const known = getState().dictionaries.models;
      const models = list.map((model) => ({ ...model, ...known[model.id], brand_id: Number(brandId) }));
      return { modelsList: arrayToMap<Dictionary[string]>(models, "id"), brandId: String(brandId) };
    };
    await dispatch(ask(ADSUBMISSION_LOAD_MODELS_CATALOG, load));
  };

export const loadGenerationsCatalog: Action<{ modelId: Id }, Promise<boolean>> =
  ({ modelId }) =>
  async (dispatch, getState) => {
    const load = async () => {
      const { list } = await RestV2.request("getGenerationsCatalog", { modelId: Number(modelId) });
      const known = getState().dictionaries.generations;
      const generations = list.map(({ folder_id: id, model_id, name, start_year, end_year }, idSort) => {
        const years = { start_year, end_year };
        return { ...known[id], ...years, id, folder_id: id, model_id: String(model_id), name, idSort };
      });
      return { list: arrayToMap<Dictionary[string]>(generations, "id") };
    };
    return dispatch(ask(ADSUBMISSION_LOAD_GANARATIONS_CATALOG, load));
  };

async function loadDictionaries() {
  const loaded = await RestV2.request("getDictionaries", { dict_type: "car_add_form" });
  const bodyTypes = loaded.body_types?.map((body, _id) => ({ ...body, _id }));
  return {
    colors: arrayToMap(loaded.colors, "id"),
    transmissions: arrayToMap(loaded.transmissions, "id"),
    steeringWheels: arrayToMap(loaded.steering_wheels, "id"),
    ptsTypes: arrayToMap(loaded.pts_types, "id"),
    transmissionDrives: arrayToMap(loaded.transmission_drives, "id"),
    engineTypes: arrayToMap(loaded.engine_types, "id"),
    conditionsTypes: arrayToMap(loaded.conditions, "id"),
    labelsTypes: arrayToMap(loaded.labels, "code"),
    bodyTypes: arrayToMap(bodyTypes, "_id"),
  };
}

/** What the form offers to choose from. */
export const onGetDictionaries: Action<{ resolve?(): void; reject?(): void }> =
  ({ resolve, reject }) =>
  async (dispatch) => {
    const isThere = await dispatch(ask(ADSUBMISSION_LOAD_DICTIONARIE, loadDictionaries));
    (isThere ? resolve : reject)?.();
  };

async function loadOptions() {
  const { list: groups } = await RestV2.request("getOptions", { is_add_form_options: true });
  const options = groups.flatMap(({ group_name, group_id, options: ofGroup }) =>
    ofGroup.map(({ id, name }) => ({ group_name, group_id, id, name, isAdForm: true })),
  );
  return { list: arrayToMap(options, "id") };
}

/** The equipment that a seller can tick for his car. */
export const onLoadOptions: Action<object, Promise<boolean>> = () => ask(ADSUBMISSION_LOAD_OPTIONS, loadOptions);

async function loadCities(text: string) {
  const { list } = await RestV2.request("catalogGetCities", { name: text.trim(), is_add_form_city: true });
  const first = Date.now();
  const cities = list.map((city, place) => ({
    ...city,
    name: city.has_name_dupe && city.region?.name ? `${city.name}, ${city.region.name}` : city.name,
    weight: first - place,
  }));
  return { catalogCities: arrayToMap(cities, "id") };
}

/** The cities in which cars are sold, by the beginning of their name. */
export const onSearchRegion: Action<{ text?: string }> =
  ({ text = "" }) =>
  async (dispatch, getState) => {
    if (getState().options.isAuth) await dispatch(ask(ADSUBMISSION_LOAD_CITIES, () => loadCities(text)));
  };

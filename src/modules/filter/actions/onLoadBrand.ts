import { RestV2 } from "@/api";
import { log } from "@/library/log";
import { arrayToMap } from "@/library/Utils/lists";
import { Config } from "@/services/Config";
import type { Catalogue, CatalogueRecord } from "@/store/slices";
import type { Action } from "@/store/types";
import {
  FILTER_LOAD_DICTIONARIE_BRANDS,
  FILTER_LOAD_DICTIONARIE_BRANDS_FAILD,
  FILTER_LOAD_DICTIONARIE_BRANDS_SUCCESS,
} from "../types";

async function loadCatalogue() {
  const { list } = await RestV2.request("getBrands", { name: "", recursive_load: true }, { alongside: true });
  const hasPictures = Config.checkFlag("isShowGenerationsPhoto");
  const brands: CatalogueRecord[] = [];
  const models: CatalogueRecord[] = [];
  const generations: CatalogueRecord[] = [];
  for (const brand of list) {
    const brandId = String(brand.id);
    brands.push({ id: brandId, cars_count: brand.cars_count, name: brand.name, isLoad: true });
    for (const { id: modelId, name, cars_count, generations: ofModel = [] } of brand.models ?? []) {
      models.push({ cars_count, id: modelId, name, isLoad: true, brand_id: brandId });
      for (const { id, start_year, end_year, preview_url, ...generation } of ofModel) {
        generations.push({
          cars_count: generation.cars_count,
          id,
          folder_id: id,
          name: generation.name,
          model_id: String(modelId),
          brand_id: brandId,
          startYear: start_year || null,
          endYear: end_year || null,
          ...(hasPictures && preview_url && { image: preview_url }),
        });
      }
    }
  }
  return {
    brandsSearch: arrayToMap(brands, "id"),
    modelsSearch: arrayToMap(models, "id"),
    generationsSearch: arrayToMap(generations, "id"),
  };
}

/** What is known but no longer offered stays known, with no cars. */
const withoutCars = (known: Catalogue): Catalogue =>
  arrayToMap(
    Object.values(known).map((item) => (item.cars_count ? { ...item, cars_count: 0 } : item)),
    "id",
  );

const offered = (known: Catalogue): Catalogue =>
  arrayToMap(
    Object.values(known).filter((item) => item.cars_count),
    "id",
  );

/** Brands with their models and generations. */
export const onLoadBrand: Action = () => async (dispatch, getState) => {
  dispatch({ type: FILTER_LOAD_DICTIONARIE_BRANDS });
  try {
    const found = await loadCatalogue();
    const { brands, models, generations } = getState().dictionaries;
    const payload = {
      brandsList: { ...withoutCars(brands), ...found.brandsSearch },
      modelsList: { ...withoutCars(models), ...found.modelsSearch },
      generationsList: { ...withoutCars(generations), ...found.generationsSearch },
      ...found,
    };
    dispatch({ type: FILTER_LOAD_DICTIONARIE_BRANDS_SUCCESS, payload });
  } catch (error) {
    log("@func", "filter.onLoadBrand err", error);
    const { brands, models, generations } = getState().dictionaries;
    const payload = {
      brandsSearch: offered(brands),
      modelsSearch: offered(models),
      generationsSearch: offered(generations),
    };
    dispatch({ type: FILTER_LOAD_DICTIONARIE_BRANDS_FAILD, payload });
  }
};

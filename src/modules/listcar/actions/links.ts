import type { ServerFilter } from "@/api";
import type { Link } from "@/feature";
import {
  type CatalogueItem,
  convertCatalogToServerFormat,
  generateBrandBlockId,
  readIds,
} from "@/library/Utils/catalogue";
import { isNullable } from "@/library/Utils/guards";
import { isEmpty } from "@/library/Utils/objects";
import { rusToLatin } from "@/library/Utils/text";
import { loadMissing } from "@/library/Utils/timing";
import { convertWebParams, getInfoSeoLink, readSearch } from "@/library/Utils/webLinks";
import { Config } from "@/services/Config";
import { watch } from "@/store/session";
import type { Catalogue, DictionariesSlice } from "@/store/slices";
import type { Action, GetState } from "@/store/types";
import { LISTCAR_INIT_DEEPLINK, LISTCAR_NEED_SHOW_MODAL_PROMO } from "../types";

type Id = number | string;
type Parameters = Record<string, unknown>;

const byId = (items: CatalogueItem[]) =>
  Object.fromEntries(items.map((item) => [generateBrandBlockId(item.id, item.mode), item]));

/** The catalogue of a filter for ids that a link names. Models and generations must be known. */
export function generateCatalog(
  brands: readonly Id[],
  models: readonly Id[],
  generations: readonly Id[],
  knownModels: Catalogue,
  knownGenerations: Catalogue,
) {
  const pick = (ids: readonly Id[], known: Catalogue) =>
    ids.flatMap((id): CatalogueItem[] => {
      const { brand_id, model_id } = known[id] ?? {};
      return brand_id ? [{ id: String(id), brand_id, model_id, mode: "include" }] : [];
    });
  return convertCatalogToServerFormat({
    brandList: byId(brands.map((id) => ({ id: String(id), mode: "include" }))),
    modelList: byId(pick(models, knownModels)),
    generationList: byId(pick(generations, knownGenerations)),
  });
}

interface Named {
  id?: Id;
  name?: string;
}

const withName = <Item extends Named>(known: Record<string, Item>, name: string | null): Item[] =>
  name ? Object.values(known).filter((item) => rusToLatin(item.name) === name) : [];
const idsOf = (items: readonly Named[]) => items.slice(0, 1).map(({ id }) => Number(id));

function toFilter(url: string, property: Parameters, getState: GetState): ServerFilter {
  const { brands, models, generations } = getState().dictionaries;
  const { cities } = getState().dictionariesGeo;
  const path = getInfoSeoLink(url);
  const { generation, model, brand, city, isNew, ...others } = property;
  const filter: Parameters = others;

  if (path.brand || !isNullable(brand)) {
    const pathBrands = idsOf(withName(brands, path.brand));
    // Other brands may have a model of that name, too.
    const namesakes = withName(models, path.model);
    const ofBrand = namesakes.filter(({ brand_id }) => pathBrands.includes(Number(brand_id)));
    const pathModels = idsOf(ofBrand.length > 0 ? ofBrand : namesakes);
    const { catalog } = generateCatalog(
      [...pathBrands, ...readIds(brand)],
      [...pathModels, ...readIds(model)],
      readIds(generation),
      models,
      generations,
    );
    filter.catalog = catalog;
  }
  if (path.city || !isNullable(city)) {
    filter.city_id = [...idsOf(withName(cities, path.city)), ...readIds(city)];
    filter.region_id = [];
  }
  const isNewWanted = isNew || (path.isNew ?? isNew);
  if (!isNullable(isNewWanted)) filter.isNew = isNewWanted;
  return convertWebParams(filter);
}

/** The search that a link of the web site stands for. */
export const convertWebUrlParamsToAppParams: Action<{ url: string; property: Parameters }, ServerFilter> =
  ({ url, property }) =>
  (_dispatch, getState) =>
    toFilter(url, property, getState);

/** What advertisers and the app itself add to links. */
const NOT_SEARCHED = [
  ...["af_deeplink", "ad_dp", "af_dp", "campaign", "deep_link_value", "deep_link_sub1", "is_retargeting"],
  ...["media_source", "shortlink", "pid", "c", "type", "from", "from_label", "promoModal", "promo_is_repeat"],
];

const CAR_ID_LENGTH = 36;

/** Opens what a link shows that must be read with the dictionaries: a search, a compilation, or a car after all. */
export const onOpenSearchLink: Action<Link> =
  ({ infoUrl }, func) =>
  async (dispatch, getState) => {
    // Whoever has gone on isn't called back.
    const isWanted = watch(getState, { isPublic: true, screen: true });
    const { url, ending } = infoUrl;
    let { parameters } = infoUrl;
    /** Without these dictionaries the link can't be read, and opens nothing. */
    const need = (names: readonly (keyof DictionariesSlice)[], load: Action) =>
      loadMissing(
        () => names.some((name) => isEmpty(getState().dictionaries[name])),
        async () => dispatch(load({}, func)),
        Config.config.constants.rest.default,
      );

    if (url.includes("category")) {
      await need(["compilations"], func.search.onLoadCompilations);
      const { compilations } = getState().dictionaries;
      parameters = compilations.find(({ filter }) => Number(filter.id) === Number(ending))?.filter.filter ?? {};
    }

    const isSearch =
      parameters.catalog || readIds(parameters.city_id).length > 0 || readIds(parameters.region_id).length > 0;
    const isName = ending && !["new", "used"].includes(ending) && url.includes(`cars/${ending}`);
    const hasNoSearch = Object.keys(parameters).every((key) => NOT_SEARCHED.includes(key));
    const needBrands = () => need(["brands", "models", "generations"], func.filter.onLoadBrand);
    const isCar = async () => {
      if (!isName || isSearch || !hasNoSearch) return false;
      // A brand may stand in its place. The longest name is shorter than the id of a car.
      if (ending.length < CAR_ID_LENGTH) await needBrands();
      return withName(getState().dictionaries.brands, ending).length === 0;
    };
    const isOneCar = await isCar();
    if (!isWanted()) return;
    if (isOneCar) {
      await dispatch(func.infocar.onInitDeeplink({ infoUrl }, func));
      return;
    }

    await needBrands();
    const isCityUnknown = getInfoSeoLink(url).city && isEmpty(getState().dictionariesGeo.cities);
    if (isCityUnknown) await dispatch(func.search.onLoadRegions({}, func));
    if (!isWanted()) return;
    const { catalog, ...found } = toFilter(url, parameters, getState);
    const kept = Object.entries(found).filter(([key]) => !NOT_SEARCHED.includes(key));
    const filter = readSearch({ ...Object.fromEntries(kept), catalog });
    const { promoModal, promo_is_repeat } = parameters;
    const modal = {
      currentOpenModalInListCars: isNullable(promoModal) ? undefined : String(promoModal),
      openModalIsRepeat: promo_is_repeat === true,
    };
    dispatch({ type: LISTCAR_NEED_SHOW_MODAL_PROMO, payload: modal });
    dispatch({ type: LISTCAR_INIT_DEEPLINK, payload: { filter } });
  };

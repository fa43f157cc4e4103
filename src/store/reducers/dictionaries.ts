import { AD_LIST_SET_UNPUBLISH_REASONS } from "@/modules/adList/types";
import {
  ADSUBMISSION_LOAD_CITIES_SUCCESS,
  ADSUBMISSION_LOAD_DICTIONARIE_SUCCESS,
  ADSUBMISSION_LOAD_GANARATIONS_CATALOG_SUCCESS,
  ADSUBMISSION_LOAD_MODELS_CATALOG_SUCCESS,
  ADSUBMISSION_LOAD_OPTIONS_SUCCESS,
} from "@/modules/adsubmission/types";
import {
  CHERY_LOAD_STRAPI,
  FILTER_LOAD_CONSTANTS,
  FILTER_LOAD_DICTIONARIE_BRANDS_SUCCESS,
  FILTER_LOAD_DICTIONARIE_SUCCESS,
  FILTER_LOAD_OPTIONS_SUCCESS,
  FILTER_LOAD_PARNERS_NAME,
  TESLA_LOAD_STRAPI,
} from "@/modules/filter/types";
import { ORDER_INFO_LOAD_LEGAL_TEXTS_SUCCESS } from "@/modules/orderInfo/types";
import { SEARCH_LOAD_COMPILATIONS, SEARCH_LOAD_SHELF_SUCCESS } from "@/modules/search/types";
import { createReducer } from "../createReducer";
import type { AdFieldValues, DictionariesSlice, Dictionary } from "../slices";

const initial: DictionariesSlice = {
  brands: {},
  models: {},
  generations: {},
  constantsSupport: {},
  labelsTypes: {},
  partnersNames: {},
  catalogCities: {},
  bodyTypes: {},
  colors: {},
  transmissions: {},
  steeringWheels: {},
  ptsTypes: {},
  transmissionDrives: {},
  engineTypes: {},
  options: {},
  adsubmissionFieldValues: {},
  unpublishReasons: [],
  shelfItems: [],
  tesla: {},
  chery: {},
  compilations: [],
};

type Given<Member extends keyof DictionariesSlice> = Partial<Pick<DictionariesSlice, Member>>;
type Landing = { value?: Record<string, unknown> };
type SearchDictionaries = Pick<
  DictionariesSlice,
  | "bodyTypes"
  | "colors"
  | "engineTypes"
  | "labelsTypes"
  | "ptsTypes"
  | "steeringWheels"
  | "transmissionDrives"
  | "transmissions"
  | "conditionsTypes"
  | "contactTypes"
  | "ownerCountTypes"
>;
type Catalogue = { brandsList?: Dictionary; modelsList?: Dictionary; generationsList?: Dictionary };

function addModels(state: DictionariesSlice, { modelsList, brandId }: Catalogue & { brandId: string }) {
  const { [brandId]: brand } = state.brands;
  return {
    ...state,
    models: { ...state.models, ...modelsList },
    brands: brand ? { ...state.brands, [brandId]: { ...brand, isLoad: true } } : state.brands,
  };
}

/** Reference data outlives a sign-out. The catalogue grows as the user opens brands; everything else is replaced. */
export const dictionaries = createReducer<DictionariesSlice>(initial, {
  [FILTER_LOAD_PARNERS_NAME]: (state, { partners }: { partners: DictionariesSlice["partnersNames"] }) => ({
    ...state,
    partnersNames: partners,
  }),
  [ADSUBMISSION_LOAD_CITIES_SUCCESS]: (state, { catalogCities }: Given<"catalogCities">) =>
    catalogCities ? { ...state, catalogCities } : state,
  [ADSUBMISSION_LOAD_GANARATIONS_CATALOG_SUCCESS]: (state, { list }: { list?: Dictionary }) => ({
    ...state,
    generations: { ...state.generations, ...list },
  }),
  [ADSUBMISSION_LOAD_MODELS_CATALOG_SUCCESS]: addModels,
  [FILTER_LOAD_DICTIONARIE_BRANDS_SUCCESS]: (state, { brandsList, modelsList, generationsList }: Catalogue) => ({
    ...state,
    brands: { ...state.brands, ...brandsList },
    models: { ...state.models, ...modelsList },
    generations: { ...state.generations, ...generationsList },
  }),
  [FILTER_LOAD_CONSTANTS]: (state, { blocks }: { blocks: DictionariesSlice["constantsSupport"] }) => ({
    ...state,
    constantsSupport: blocks,
  }),
  [FILTER_LOAD_DICTIONARIE_SUCCESS]: (state, loaded: SearchDictionaries) => ({
    ...state,
    bodyTypes: loaded.bodyTypes,
    colors: loaded.colors,
    engineTypes: loaded.engineTypes,
    labelsTypes: loaded.labelsTypes,
    ptsTypes: loaded.ptsTypes,
    steeringWheels: loaded.steeringWheels,
    transmissionDrives: loaded.transmissionDrives,
    transmissions: loaded.transmissions,
    conditionsTypes: loaded.conditionsTypes,
    contactTypes: loaded.contactTypes,
    ownerCountTypes: loaded.ownerCountTypes,
  }),
  [ADSUBMISSION_LOAD_DICTIONARIE_SUCCESS]: (state, loaded: AdFieldValues & Given<"labelsTypes">) => ({
    ...state,
    labelsTypes: { ...state.labelsTypes, ...loaded.labelsTypes },
    adsubmissionFieldValues: {
      bodyTypes: loaded.bodyTypes,
      colors: loaded.colors,
      engineTypes: loaded.engineTypes,
      ptsTypes: loaded.ptsTypes,
      steeringWheels: loaded.steeringWheels,
      transmissionDrives: loaded.transmissionDrives,
      transmissions: loaded.transmissions,
      conditionsTypes: loaded.conditionsTypes,
      options: state.adsubmissionFieldValues.options,
    },
  }),
  [ADSUBMISSION_LOAD_OPTIONS_SUCCESS]: (state, { list }: { list: Dictionary }) => ({
    ...state,
    adsubmissionFieldValues: { ...state.adsubmissionFieldValues, options: list },
  }),
  [FILTER_LOAD_OPTIONS_SUCCESS]: (state, { list }: { list: Dictionary }) => ({ ...state, options: list }),
  [AD_LIST_SET_UNPUBLISH_REASONS]: (state, { unpublishReasons }: Given<"unpublishReasons">) => ({
    ...state,
    unpublishReasons: unpublishReasons ?? [],
  }),
  [SEARCH_LOAD_SHELF_SUCCESS]: (state, { shelfItems }: Given<"shelfItems">) => ({
    ...state,
    shelfItems: shelfItems ?? [],
  }),
  [TESLA_LOAD_STRAPI]: (state, { teslaLanding }: { teslaLanding?: Landing }) => ({
    ...state,
    tesla: teslaLanding?.value ?? {},
  }),
  [CHERY_LOAD_STRAPI]: (state, { cheryLanding }: { cheryLanding?: Landing }) => ({
    ...state,
    chery: cheryLanding?.value ?? {},
  }),
  [SEARCH_LOAD_COMPILATIONS]: (state, { data }: { data: DictionariesSlice["compilations"] }) => ({
    ...state,
    compilations: data,
  }),
  [ORDER_INFO_LOAD_LEGAL_TEXTS_SUCCESS]: (state, { legalTexts }: Given<"legalTexts">) => ({ ...state, legalTexts }),
});

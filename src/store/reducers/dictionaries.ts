import { isObject } from "@/library/Utils/guards";
import { RESET_ROOT_STORAGE } from "../app/types";
import { createReducer, takeOld } from "../createReducer";
import type { DictionariesGeoSlice, DictionariesSlice } from "../slices";

export const dictionariesGeo = createReducer<DictionariesGeoSlice>(
  { regions: {}, cities: {} },
  {
    "Search/SEARCH_LOAD_CITY_DICTIONARIES_SUCCESS": (state, { list, city }) => ({
      ...state,
      regions: list,
      cities: city,
    }),
    [RESET_ROOT_STORAGE]: takeOld("dictionariesGeo"),
  },
);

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

const toRecord = (value: unknown) => (isObject(value) ? value : {});

/** Reference data outlives a sign-out. The catalogue grows as the user opens brands; everything else is replaced. */
export const dictionaries = createReducer<DictionariesSlice>(initial, {
  "Listcar/FILTER_LOAD_PARNERS_NAME": (state, { partners }) => ({ ...state, partnersNames: partners }),
  "Adsubmission/ADSUBMISSION_LOAD_CITIES_SUCCESS": (state, { catalogCities }) =>
    catalogCities ? { ...state, catalogCities } : state,
  "Adsubmission/ADSUBMISSION_LOAD_GANARATIONS_CATALOG_SUCCESS": (state, { list }) => ({
    ...state,
    generations: { ...state.generations, ...list },
  }),
  "Adsubmission/ADSUBMISSION_LOAD_MODELS_CATALOG_SUCCESS": (state, { modelsList, brandId }) => {
    const { [brandId]: brand } = state.brands;
    return {
      ...state,
      models: { ...state.models, ...modelsList },
      brands: brand ? { ...state.brands, [brandId]: { ...brand, isLoad: true } } : state.brands,
    };
  },
  "Filter/FILTER_LOAD_DICTIONARIE_BRANDS_SUCCESS": (state, { brandsList, modelsList, generationsList }) => ({
    ...state,
    brands: { ...state.brands, ...brandsList },
    models: { ...state.models, ...modelsList },
    generations: { ...state.generations, ...generationsList },
  }),
  "Listcar/FILTER_LOAD_CONSTANTS": (state, { blocks }) => ({ ...state, constantsSupport: blocks }),
  "Filter/FILTER_LOAD_DICTIONARIE_SUCCESS": (state, loaded) => ({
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
  "Adsubmission/ADSUBMISSION_LOAD_DICTIONARIE_SUCCESS": (state, loaded) => ({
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
  "Adsubmission/ADSUBMISSION_LOAD_OPTIONS_SUCCESS": (state, { list }) => ({
    ...state,
    adsubmissionFieldValues: { ...state.adsubmissionFieldValues, options: list },
  }),
  "Filter/FILTER_LOAD_OPTIONS_SUCCESS": (state, { list }) => ({ ...state, options: list }),
  "Adlist/AD_LIST_SET_UNPUBLISH_REASONS": (state, { unpublishReasons }) => ({
    ...state,
    unpublishReasons: unpublishReasons ?? [],
  }),
  "Search/SEARCH_LOAD_SHELF_SUCCESS": (state, { shelfItems }) => ({ ...state, shelfItems: shelfItems ?? [] }),
  "Tesla/TESLA_LOAD_STRAPI": (state, { teslaLanding }) => ({ ...state, tesla: toRecord(teslaLanding?.value) }),
  "Chery/CHERY_LOAD_STRAPI": (state, { cheryLanding }) => ({ ...state, chery: toRecord(cheryLanding?.value) }),
  "Search/SEARCH_LOAD_COMPILATIONS": (state, { data }) => ({ ...state, compilations: data }),
  "OrderInfo/ORDER_INFO_LOAD_LEGAL_TEXTS_SUCCESS": (state, { legalTexts }) => ({ ...state, legalTexts }),
});

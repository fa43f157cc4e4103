import { Car, SearchSubscription } from "@/api/records";
import { event, type Feature, laterCode, toHomeTab } from "@/feature";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { flag, map, number, record } from "@/library/Utils/shapes";
import { CarsToCome } from "@/smartComponents/CarsToCome";
import { favorites as reducer, searchsub } from "./reducer";
import {
  FAVORITES_ADD,
  FAVORITES_DEL,
  FAVORITES_GET_TITLE_SEARCH_SUB,
  FAVORITES_LOAD_CARS,
  FAVORITES_LOAD_SEARCH_SUB,
  FAVORITES_OPEN_SEARCH,
  FAVORITES_SAVE_SEARCH_SUB,
} from "./types";

const { group, screen } = laterCode(() => import("./code"));

/** The cars and searches that the user keeps. */
export const favorites = {
  actions: { favorites: group("favoritesActions") },
  screens: { favorites: screen("FavoritesScreen", { ToCome: CarsToCome }) },
  slices: { favorites: reducer, searchsub },
  stored: {
    favorites: {
      shapes: {
        cars: map(Car),
        bufferDeleted: map(Car),
        unsent: map(record({ id: number, isWanted: flag })),
      },
    },
    searchsub: { shapes: { subs: map(SearchSubscription) } },
  },
  open: {
    favorites: { why: "phones hold it so: public offers" },
    searchsub: { why: "phones hold it so: searches for public offers" },
  },
  busy: [FAVORITES_LOAD_SEARCH_SUB, FAVORITES_LOAD_CARS, FAVORITES_GET_TITLE_SEARCH_SUB, FAVORITES_SAVE_SEARCH_SUB],
  nav: { [FAVORITES_OPEN_SEARCH]: toHomeTab },
  reports: {
    [FAVORITES_ADD]: event(ANALYTICS_EVENT_TYPE.ADD_FAVORITE, ({ info, label }) => {
      const { brand, model, modification, region, is_new, engine_type } = info;
      return { brand, model, modification, region, is_new, engine_type, label };
    }),
    [FAVORITES_DEL]: event(ANALYTICS_EVENT_TYPE.REMOVE_FAVORITE, ({ label }) => ({ label })),
  },
} satisfies Feature;

import { KAVOID_STEP_TWO_SUCCESS } from "@/modules/kavoid/types";
import { createReducer } from "@/store/createReducer";
import {
  FAVORITES_ADD,
  FAVORITES_ADD_BUFFER,
  FAVORITES_CLEAR_BUFFER,
  FAVORITES_CLEAR_LOCAL,
  FAVORITES_DEL,
  FAVORITES_DEL_BUFFER,
  FAVORITES_DELETE_SEARCH_SUB_SUCCESS,
  FAVORITES_KEEP_UNSENT,
  FAVORITES_LOAD_CARS_SUCCESS,
  FAVORITES_LOAD_SEARCH_SUB_SUCCESS,
  FAVORITES_PUSH_UPDATE_SEARCH_SUB,
  FAVORITES_READ_SEARCH_SUB_SUCCESS,
  FAVORITES_SAVE_SEARCH_SUB_SUCCESS,
  FAVORITES_SELECT_TAB,
  FAVORITES_SYNC_CARS,
  FAVORITES_UPDATE_SEARCH_SUB_SUCCESS,
  type FavoritesSlice,
  type SearchsubSlice,
} from "./types";

const noFavorites: FavoritesSlice = {
  cars: {},
  bufferDeleted: {},
  activeTab: "ads",
  isUploadOwed: false,
  unsent: {},
};
const noSearches: SearchsubSlice = { subs: {} };

const without = <Entry>(entries: Record<string, Entry>, uuid: string): Record<string, Entry> => {
  const { [uuid]: _gone, ...others } = entries;
  return others;
};

export const favorites = createReducer<FavoritesSlice>(noFavorites, {
  [FAVORITES_ADD]: (state, { uuid, info }) => ({ ...state, cars: { ...state.cars, [uuid]: info } }),
  [FAVORITES_DEL]: (state, { uuid }) => ({ ...state, cars: without(state.cars, uuid) }),
  [FAVORITES_ADD_BUFFER]: (state, { uuid }) => {
    const car = state.cars[uuid];
    return car ? { ...state, bufferDeleted: { ...state.bufferDeleted, [uuid]: car } } : state;
  },
  [FAVORITES_DEL_BUFFER]: (state, { uuid }) => ({ ...state, bufferDeleted: without(state.bufferDeleted, uuid) }),
  [FAVORITES_CLEAR_BUFFER]: (state) => ({ ...state, bufferDeleted: {} }),
  [FAVORITES_CLEAR_LOCAL]: (state) => ({ ...state, cars: {}, bufferDeleted: {} }),
  [FAVORITES_LOAD_CARS_SUCCESS]: (state, { cars }) => ({ ...state, cars }),
  [FAVORITES_KEEP_UNSENT]: (state, { uuid, heart }) => ({
    ...state,
    unsent: heart ? { ...state.unsent, [uuid]: heart } : without(state.unsent, uuid),
  }),
  [FAVORITES_SELECT_TAB]: (state, { tab }) => ({ ...state, activeTab: tab }),
  // What another device has taken out of the account must not come back.
  [KAVOID_STEP_TWO_SUCCESS]: (state, payload) => (payload?.isAgain ? state : { ...state, isUploadOwed: true }),
  [FAVORITES_SYNC_CARS]: (state) => ({ ...state, isUploadOwed: false }),
});

const mergeSubs = (state: SearchsubSlice, { sub }: { sub: SearchsubSlice["subs"] }): SearchsubSlice => ({
  ...state,
  subs: { ...state.subs, ...sub },
});

export const searchsub = createReducer<SearchsubSlice>(noSearches, {
  [FAVORITES_LOAD_SEARCH_SUB_SUCCESS]: (state, { search_subscriptions }) => ({ ...state, subs: search_subscriptions }),
  [FAVORITES_SAVE_SEARCH_SUB_SUCCESS]: ({ subs }, { search_subscription: sub }) => ({
    subs: { ...subs, [sub.id]: sub },
  }),
  [FAVORITES_UPDATE_SEARCH_SUB_SUCCESS]: mergeSubs,
  [FAVORITES_PUSH_UPDATE_SEARCH_SUB]: mergeSubs,
  [FAVORITES_DELETE_SEARCH_SUB_SUCCESS]: ({ subs }, { id }) => {
    const { [id]: _gone, ...others } = subs;
    return { subs: others };
  },
  [FAVORITES_READ_SEARCH_SUB_SUCCESS]: (state, { id }) => {
    const sub = state.subs[id];
    return sub ? { ...state, subs: { ...state.subs, [id]: { ...sub, unread_count: 0 } } } : state;
  },
});

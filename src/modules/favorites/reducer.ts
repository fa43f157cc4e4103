import { PROFILE_LOGOUT } from "@/modules/profile/types";
import { createReducer } from "@/store/createReducer";
import { FAVORITES_PUSH_UPDATE_SEARCH_SUB, type FavoritesSlice, type SearchsubSlice } from "./types";

const noFavorites: FavoritesSlice = { cars: {}, bufferDeleted: {}, activeTab: "ads" };
const noSearches: SearchsubSlice = { subs: {}, targetOpenId: 0 };

export const favorites = createReducer<FavoritesSlice>(noFavorites, { [PROFILE_LOGOUT]: () => noFavorites });

export const searchsub = createReducer<SearchsubSlice>(noSearches, {
  [FAVORITES_PUSH_UPDATE_SEARCH_SUB]: (state, { sub }: { sub: SearchsubSlice["subs"] }) => ({
    ...state,
    subs: { ...state.subs, ...sub },
  }),
  [PROFILE_LOGOUT]: () => noSearches,
});

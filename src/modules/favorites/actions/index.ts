import type { SearchSubscription } from "@/api";
import { sends } from "@/feature";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { Analytics } from "@/services/Analytics";
import { Navigation } from "@/services/Navigation";
import { creditFlags } from "@/smartComponents/credits/creditFlags";
import type { StoredCar } from "@/store/slices";
import type { Action, RootState } from "@/store/types";
import {
  FAVORITES_CLEAR_BUFFER,
  FAVORITES_CLEAR_LOCAL,
  FAVORITES_OPEN_CAR,
  FAVORITES_OPEN_CAR_CREDIT,
  FAVORITES_OPEN_SEARCH,
  FAVORITES_PUSH_UPDATE_SEARCH_SUB,
  FAVORITES_SELECT_TAB,
  type FavoritesSlice,
} from "../types";
import { onAddFavorites, onDelFavorites, onFavorites } from "./hearts";
import { onLoadCars, onSendUnsent, onSyncCars } from "./loadCars";
import {
  delSearchSub,
  getSearchSubs,
  getTitleSearchSub,
  onDeletePress,
  onFavoritesSearcSub,
  onOpenSearcSub,
  onReadSearchSub,
  saveSearchSub,
  updateSearchSub,
} from "./searches";

/** Also one that was just taken out, and still stands in the list. */
const findCar = ({ favorites }: RootState, uuid: string): StoredCar | undefined =>
  favorites.cars[uuid] ?? favorites.bufferDeleted[uuid];

const onOpenCar: Action<{ idCar: string; index?: number }> =
  ({ idCar }) =>
  async (dispatch, getState) => {
    const targetCar = findCar(getState(), idCar);
    dispatch({ type: FAVORITES_OPEN_CAR, payload: { idCar, targetCar } });
    Navigation.setScheme("chat.infocar", "favorites");
  };

/** Puts the car where the form of the credit looks for it. */
const onOpenCarCreditInfo: Action<{ uuid: string }> =
  ({ uuid }) =>
  async (dispatch, getState) => {
    const { searcher } = getState();
    const car = searcher.cars[uuid] ?? searcher.recommendations[uuid] ?? findCar(getState(), uuid);
    Analytics.customEvent(ANALYTICS_EVENT_TYPE.CREDIT_FAVORITES, { type: "bottomSheet", ...creditFlags() });
    dispatch({ type: FAVORITES_OPEN_CAR_CREDIT, payload: { car } });
  };

const onOpenCreditForFormV3: Action = () => async () => Navigation.setScheme("chat.infocar", "listchat");

const onEditPress: Action<{ id: number | string }> = (params, func) => async (dispatch) => {
  await dispatch(func.subsearchedit.onOpen(params, func));
};

export const favoritesActions = {
  onAddFavorites,
  onDelFavorites,
  onFavorites,
  onLoadCars,
  onSyncCars,
  onSendUnsent,
  clearLocal: sends(FAVORITES_CLEAR_LOCAL),
  onUpdateFavoritesScreen: sends(FAVORITES_CLEAR_BUFFER),
  onSelectTab: sends(FAVORITES_SELECT_TAB, ({ tab }: { tab: FavoritesSlice["activeTab"] }) => ({ tab })),
  onOpenListCar: sends(FAVORITES_OPEN_SEARCH),
  onOpenCar,
  onOpenCarCreditInfo,
  onOpenCreditForFormV3,
  getSearchSubs,
  getTitleSearchSub,
  saveSearchSub,
  updateSearchSub,
  delSearchSub,
  onOpenSearcSub,
  onReadSearchSub,
  onFavoritesSearcSub,
  onPushUpdateSearchSub: sends(FAVORITES_PUSH_UPDATE_SEARCH_SUB, ({ sub }: { sub: SearchSubscription }) => ({
    sub: { [sub.id]: sub },
  })),
  onEditPress,
  onDeletePress,
};

declare module "@/store/methods" {
  interface MethodRegistry {
    favorites: typeof favoritesActions;
  }
}

import type { ServerFilter } from "@/api";
import { sends } from "@/feature";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { PlaceApp, PointApp } from "@/library/constants/places";
import { SORT_TYPE } from "@/library/constants/users";
import { equalObject } from "@/library/Utils/objects";
import { functionFast, functionLast } from "@/library/Utils/timing";
import type { SearchNotice } from "@/modules/filter/types";
import { Analytics } from "@/services/Analytics";
import { clickstreamEvents } from "@/services/Clickstream";
import { Config } from "@/services/Config";
import { Deeplink } from "@/services/Deeplink";
import { Navigation } from "@/services/Navigation";
import { Platform } from "@/services/Platform";
import { creditFlags } from "@/smartComponents/credits/creditFlags";
import type { StoredCar } from "@/store/slices";
import type { Action, RootState } from "@/store/types";
import {
  LISTCAR_CLOSE,
  LISTCAR_FILTER_RESET,
  LISTCAR_INIT_LOAD_CARS,
  LISTCAR_MERGE_FILTER,
  LISTCAR_OPEN_CAR,
  LISTCAR_OPEN_CAR_CREDIT,
  LISTCAR_OPEN_FILTER,
  LISTCAR_OPEN_LINK,
  LISTCAR_POP_FILTER,
  LISTCAR_PUT_FILTER,
  LISTCAR_SET_SORT_TYPE,
  LISTCAR_SHOW_MODAL_PROMO,
} from "../types";
import { convertWebUrlParamsToAppParams, onOpenSearchLink } from "./links";
import { onLoadCars, onLoadCarsInit, onLoadCarsRecommendations, resetCarsRecommendations } from "./loading";
import { onInitDeeplink } from "./onInitDeeplink";

const EVENT = ANALYTICS_EVENT_TYPE;

/** Of the results, or of what is offered besides them. */
const findCar = ({ searcher }: RootState, uuid: string): StoredCar | undefined =>
  searcher.cars[uuid] ?? searcher.recommendations[uuid];

const namesOf = ({ brand, model, modification }: Partial<StoredCar> = {}) => ({
  brand,
  model,
  name: [brand, model, modification].filter(Boolean).join(" "),
});

/** The caller loads the list anew. */
const onSetSort: Action<{ sortType: string | number; title?: string }> =
  ({ sortType: id, title }) =>
  async (dispatch) => {
    const rows: Record<string, (typeof SORT_TYPE)[keyof typeof SORT_TYPE]> = SORT_TYPE;
    const { sort_by = "", sort_asc = false } = rows[id] ?? {};
    const payload = { sortType: { sort_by, sort_asc }, idSortType: String(id), title };
    dispatch({ type: LISTCAR_SET_SORT_TYPE, payload });
  };

const onOpenCar: Action<{ idCar: string; index: number; fromLabel?: string }> =
  ({ idCar, index, fromLabel }) =>
  async (dispatch, getState) => {
    const targetCar = findCar(getState(), idCar);
    clickstreamEvents.onSendOpenCar({ position: index, objectId: idCar });
    Analytics.customEvent(EVENT.LISTING_OPEN_CAR, namesOf(targetCar));
    dispatch({ type: LISTCAR_OPEN_CAR, payload: { idCar, targetCar, fromLabel } });
    Navigation.setScheme("chat.infocar", "listcar");
  };

const onFavorites: Action<{ id: number; uuid: string; isFavorites: boolean }> =
  ({ id, uuid, isFavorites }, func) =>
  async (dispatch, getState) => {
    const label = PlaceApp.carList;
    if (isFavorites) {
      await dispatch(func.favorites.onDelFavorites({ id, uuid, label }, func));
      return;
    }
    const info = findCar(getState(), uuid);
    Analytics.customEvent(EVENT.LISTING_ADD_FAVORITES, namesOf(info));
    await dispatch(func.favorites.onAddFavorites({ id, uuid, info, label }, func));
  };

/** Lays a compilation over the list, once; the list loads it, as it does with every new search. */
const onOpenFlyer: Action<{ filter?: ServerFilter }> =
  ({ filter = {} }) =>
  async (dispatch, getState) => {
    const { filter: covered, cars_count } = getState().searcher;
    if (equalObject(covered, filter)) return;
    dispatch({ type: LISTCAR_INIT_LOAD_CARS });
    dispatch({ type: LISTCAR_PUT_FILTER, payload: { filter: covered, cars_count } });
    dispatch({ type: LISTCAR_FILTER_RESET });
    dispatch({ type: LISTCAR_MERGE_FILTER, payload: { filter } });
  };

/** Goes back to what a compilation covers, or leaves the list. */
const onBackPress: Action = () => async (dispatch, getState) => {
  const isCovering = getState().searcher.filters_stack.length > 0;
  dispatch({ type: isCovering ? LISTCAR_POP_FILTER : LISTCAR_CLOSE });
};

const FAST_MS = 2000;
const onSubscription: Action<{ label?: string; onResolve?: (notice: SearchNotice) => void }> =
  ({ label, onResolve }, func) =>
  (dispatch, getState) =>
    functionFast(
      "listcar.onSubscription",
      () => {
        const { filter } = getState().searcher;
        void dispatch(func.favorites.onFavoritesSearcSub({ filter, onResolve, label }, func));
      },
      FAST_MS,
    );

const onOpenCarSelect: Action = () => async () => {
  const place = Navigation.getTargetScreen() === "infocar" ? PlaceApp.infocar : PlaceApp.carList;
  void clickstreamEvents.onSendLead({ point: PointApp.promo, place });
  const { carSelectChatLink } = Config.config.deeplink.link;
  if (carSelectChatLink) void Deeplink.onLinking(carSelectChatLink);
};

/** Puts the car where the form of the credit looks for it. */
const onOpenCarCreditInfo: Action<{ uuid: string }> =
  ({ uuid }) =>
  async (dispatch, getState) => {
    const car = findCar(getState(), uuid) ?? getState().favorites.cars[uuid];
    Analytics.customEvent(EVENT.CREDIT_LISTING, { type: "bottomSheet", ...creditFlags() });
    dispatch({ type: LISTCAR_OPEN_CAR_CREDIT, payload: { car } });
  };

const onOpenPromo: Action<{ uri: string; id?: string }> = (params, func) => async (dispatch) => {
  await dispatch(func.search.onOpenPromo({ ...params, label: PlaceApp.carList }, func));
};

const onCloseBanner: Action<{ id: string }> = (params, func) => async (dispatch) => {
  await dispatch(func.infocar.onCloseBanner(params, func));
};

const onViewableCarChanged: Action<{ index: number; item?: { uuid?: string } }> =
  ({ index, item }) =>
  async () => {
    if (item) clickstreamEvents.onSendPosition({ uuid: item.uuid, position: index });
  };

const onRecommendationsVisible: Action = () => async () => {
  Analytics.customEvent(EVENT.LISTING_SCROLL_TO_RECOMMENDATIONS);
  Analytics.customEvent(EVENT.SCROLL_TO_RECOMMENDATIONS, { screen: "listing" });
};

/** An iPhone opens nothing while the sheet with the button is still going. */
const SHEET_MS = 1000;

const onPressBtnModal: Action<{ link?: string; event?: string }> =
  ({ link, event }) =>
  async () => {
    if (event) Analytics.namedEvent(event);
    if (!link) return;
    const open = () => Deeplink.onLinking(link, { from: PlaceApp.carList });
    functionLast("modalOpen", open, Platform.PlatformType.isIos ? SHEET_MS : 0);
  };

export const listcarActions = {
  onLoadCarsInit,
  onLoadCars,
  onLoadCarsRecommendations,
  resetCarsRecommendations,
  onSetSort,
  onOpenCar,
  onFavorites,
  onOpenFlyer,
  onBackPress,
  onSubscription,
  onOpenCarSelect,
  onOpenCarCreditInfo,
  onOpenCreditForFormV3: (() => async () => Navigation.setScheme("chat.infocar", "listchat")) satisfies Action,
  onOpenPromo,
  onCloseBanner,
  onOpenFilter: sends(LISTCAR_OPEN_FILTER, ({ showBlock }: { showBlock?: string }) => ({ showBlock })),
  onOpenLink: sends(LISTCAR_OPEN_LINK, ({ url }: { url: string }) => ({ uri: url })),
  onViewableCarChanged,
  onShowModalPromo: sends(LISTCAR_SHOW_MODAL_PROMO),
  onRecommendationsVisible,
  onPressBtnModal,
  onInitDeeplink,
  onOpenSearchLink,
  convertWebUrlParamsToAppParams,
};

declare module "@/store/methods" {
  interface MethodRegistry {
    listcar: typeof listcarActions;
  }
}

import { ClientTokenType, RestV2, type SearchSubscription, type ServerFilter } from "@/api";
import { ask } from "@/feature/ask";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { I } from "@/library/I";
import { Toast } from "@/library/Toast";
import { clearObjectMutable } from "@/library/Utils/objects";
import { createQueues } from "@/library/Utils/turns";
import type { SearchNotice } from "@/modules/filter/types";
import { Analytics } from "@/services/Analytics";
import { Config } from "@/services/Config";
import { Deeplink } from "@/services/Deeplink";
import { perUser } from "@/store/memory";
import { slSavedSearch } from "@/store/selectors/subsearch";
import { watch } from "@/store/session";
import type { Action, GetState } from "@/store/types";
import {
  FAVORITE_LISTCAR_INIT_DEEPLINK,
  FAVORITES_DELETE_SEARCH_SUB,
  FAVORITES_DELETE_SEARCH_SUB_FAILD,
  FAVORITES_DELETE_SEARCH_SUB_SUCCESS,
  FAVORITES_GET_TITLE_SEARCH_SUB,
  FAVORITES_LOAD_SEARCH_SUB,
  FAVORITES_LOAD_SEARCH_SUB_FAILD,
  FAVORITES_LOAD_SEARCH_SUB_SUCCESS,
  FAVORITES_READ_SEARCH_SUB,
  FAVORITES_SAVE_SEARCH_SUB,
  FAVORITES_SAVE_SEARCH_SUB_FAILD,
  FAVORITES_SAVE_SEARCH_SUB_SUCCESS,
  FAVORITES_UPDATE_SEARCH_SUB,
  FAVORITES_UPDATE_SEARCH_SUB_FAILD,
  FAVORITES_UPDATE_SEARCH_SUB_SUCCESS,
} from "../types";

type Id = SearchSubscription["id"];
/** Tells the screen what has come of it. */
type OnResolve = (notice: SearchNotice) => void;

const EVENT = ANALYTICS_EVENT_TYPE;
const tokens = [ClientTokenType.JWT];
const isGuest = (getState: GetState) => !getState().options.isAuth;

/** A copy without the keys that restrict nothing. */
function clean(filter: ServerFilter = {}): ServerFilter {
  const copy = { ...filter };
  clearObjectMutable(copy);
  return copy;
}

/** How often the saved searches were changed here: a list that was asked for before that is out of date. */
// biome-ignore lint/plugin: only whether it has changed counts
let changes = 0;

const RENTAL = ["rental_only", "withRental"];

async function loadSubs(): Promise<Record<string, SearchSubscription>> {
  const begun = changes;
  const { search_subscriptions } = await RestV2.request("getSearchSubs", { tokens });
  if (begun !== changes) return loadSubs();
  const forSale = search_subscriptions.filter(
    ({ search_filter }) => !RENTAL.includes(String(search_filter?.rental_car)),
  );
  return Object.fromEntries(
    forSale.map(({ search_filter = {}, ...sub }) => {
      const { rental_car: _none, ...filter } = search_filter;
      return [sub.id, { ...sub, search_filter: clean(filter) }];
    }),
  );
}

export const getSearchSubs: Action<{ isBackground?: boolean }> =
  ({ isBackground }) =>
  async (dispatch, getState) => {
    if (!Config.checkFlag("isSubsearch") || isGuest(getState)) return;
    if (!isBackground) dispatch({ type: FAVORITES_LOAD_SEARCH_SUB });
    try {
      dispatch({ type: FAVORITES_LOAD_SEARCH_SUB_SUCCESS, payload: { search_subscriptions: await loadSubs() } });
    } catch {
      dispatch({ type: FAVORITES_LOAD_SEARCH_SUB_FAILD });
    }
  };

/** The server puts the filter into words. */
export const getTitleSearchSub: Action<{ filter?: ServerFilter }, Promise<string>> =
  ({ filter = {} }) =>
  async (dispatch, getState) => {
    if (isGuest(getState)) return "";
    let title = "";
    const load = async () => {
      ({ title } = await RestV2.request("getSearchSubTitle", { search_filter: filter, tokens }));
      return undefined;
    };
    await dispatch(ask(FAVORITES_GET_TITLE_SEARCH_SUB, load));
    return title;
  };

/** The tap on the notice opens the saved search to change it. */
const savedNotice = (edit: () => void): SearchNotice => ({
  text: I.text("Поиск сохранен. Частоту уведомлений можно поменять в Избранном"),
  action: edit,
});

interface NewSearch {
  title: string;
  notify_type: string;
  /** The current search when it is absent. */
  filter?: ServerFilter;
  onResolve?: OnResolve;
}

export const saveSearchSub: Action<NewSearch> =
  ({ title, notify_type, filter, onResolve }, func) =>
  async (dispatch, getState) => {
    if (isGuest(getState)) return;
    const isSameUser = watch(getState);
    const search_filter = filter ?? getState().searcher.filter;
    const tell = (id: Id) => onResolve?.(savedNotice(() => void dispatch(func.favorites.onEditPress({ id }, func))));
    dispatch({ type: FAVORITES_SAVE_SEARCH_SUB });
    try {
      const answer = await RestV2.request("addSearchSub", { notify_type, title, search_filter, tokens });
      changes += 1;
      const saved = answer.search_subscription;
      const search_subscription = { ...saved, title, search_filter: clean(saved.search_filter) };
      dispatch({ type: FAVORITES_SAVE_SEARCH_SUB_SUCCESS, payload: { search_subscription } });
      tell(saved.id);
    } catch {
      dispatch({ type: FAVORITES_SAVE_SEARCH_SUB_FAILD });
      // Only the answer may have been lost. Without a network this would wait, and the user with it.
      if (RestV2.isOnline) await dispatch(getSearchSubs({ isBackground: true }, func));
      if (!isSameUser()) return;
      const saved = slSavedSearch(getState(), search_filter);
      if (saved) tell(saved.id);
      else Toast.short(I.text("Не удалось сохранить поиск. Попробуйте ещё раз"));
    }
  };

export const updateSearchSub: Action<{ id: Id; title: string; notify_type: string }> =
  ({ id, title, notify_type }) =>
  async (dispatch, getState) => {
    if (isGuest(getState)) return;
    const isSameUser = watch(getState);
    dispatch({ type: FAVORITES_UPDATE_SEARCH_SUB });
    try {
      await RestV2.request("updateSearchSub", { notify_type, title, id, tokens });
      changes += 1;
      const { [id]: stored } = getState().searchsub.subs;
      const sub = stored ? { [id]: { ...stored, title, notify_type } } : {};
      dispatch({ type: FAVORITES_UPDATE_SEARCH_SUB_SUCCESS, payload: { sub } });
    } catch {
      dispatch({ type: FAVORITES_UPDATE_SEARCH_SUB_FAILD });
      if (isSameUser()) Toast.short(I.text("Не удалось изменить поиск. Попробуйте ещё раз"));
    }
  };

export const delSearchSub: Action<{ id: Id; onResolve?: OnResolve }> =
  ({ id, onResolve }, func) =>
  async (dispatch, getState) => {
    if (isGuest(getState)) return;
    const isSameUser = watch(getState);
    dispatch({ type: FAVORITES_DELETE_SEARCH_SUB });
    try {
      await RestV2.request("deleteSearchSub", { id, tokens });
      changes += 1;
      dispatch({ type: FAVORITES_DELETE_SEARCH_SUB_SUCCESS, payload: { id } });
    } catch {
      dispatch({ type: FAVORITES_DELETE_SEARCH_SUB_FAILD });
      // Another device may have deleted it, or only the answer was lost.
      if (RestV2.isOnline) await dispatch(getSearchSubs({ isBackground: true }, func));
      if (!isSameUser()) return;
      if (getState().searchsub.subs[id]) {
        Toast.short(I.text("Не удалось удалить поиск. Попробуйте ещё раз"));
        return;
      }
    }
    onResolve?.({ text: I.text("Поиск удален из Избранного") });
  };

export const onDeletePress: Action<{ id: Id; onResolve?: OnResolve }> = (params, func) => async (dispatch) => {
  Analytics.customEvent(EVENT.SUBSEARCH_SEARCH_DELETE, { label: "from_favorites" });
  await dispatch(delSearchSub(params, func));
};

/** The user has seen what is new in a saved search. */
export const onReadSearchSub: Action<{ id: Id }> =
  ({ id }) =>
  async (dispatch) => {
    const read = async () => {
      await RestV2.request("readSearchSub", { id, tokens });
      changes += 1;
      return { id };
    };
    await dispatch(ask(FAVORITES_READ_SEARCH_SUB, read));
  };

const LATEST_FIRST = { sortType: 5, title: "Сначала новые" };

export const onOpenSearcSub: Action<{ id: Id }> =
  ({ id }, func) =>
  async (dispatch, getState) => {
    const { [id]: sub } = getState().searchsub.subs;
    if (!sub) return;
    await dispatch(func.listcar.onSetSort(LATEST_FIRST, func));
    dispatch({ type: FAVORITE_LISTCAR_INIT_DEEPLINK, payload: { filter: sub.search_filter ?? {} } });
    await dispatch(onReadSearchSub({ id }, func));
  };

interface Toggle {
  /** The current search when it is absent. */
  filter?: ServerFilter;
  onResolve?: OnResolve;
  label?: string;
}

/** One change after the other: each looks at what the last one has left. */
const inTurn = perUser(() => createQueues<"toggle">());

/** Saves a search unless it is saved, maybe on another device. */
const saveOnce: Action<Toggle> =
  ({ filter: given, onResolve, label }, func) =>
  async (dispatch, getState) => {
    const isSameUser = watch(getState);
    const filter = given ?? getState().searcher.filter;
    const [title] = await Promise.all([
      dispatch(getTitleSearchSub({ filter }, func)),
      dispatch(getSearchSubs({ isBackground: true }, func)),
    ]);
    if (!isSameUser()) return;
    const saved = slSavedSearch(getState(), filter);
    if (saved) {
      onResolve?.(savedNotice(() => void dispatch(func.favorites.onEditPress({ id: saved.id }, func))));
      return;
    }
    Analytics.customEvent(EVENT.SUBSEARCH_SAVE_SEARCH, { label });
    await dispatch(saveSearchSub({ title, notify_type: "once_a_day", filter, onResolve }, func));
  };

/**
 * The button that saves a search or deletes the equal one. A guest signs in first; what he asked for is to save it, even
 * when his account turns out to have it.
 */
export const onFavoritesSearcSub: Action<Toggle> = (params, func) => async (dispatch, getState) => {
  if (isGuest(getState)) {
    const callback = () => inTurn()("toggle", () => dispatch(saveOnce(params, func)));
    void dispatch(func.kavoid.setActionForSuccessAuth({ callback }, func));
    await Deeplink.onLinking(Deeplink.links().OPEN_KAVO_ID);
    return;
  }
  await inTurn()("toggle", async () => {
    const saved = slSavedSearch(getState(), params.filter);
    if (!saved) {
      await dispatch(saveOnce(params, func));
      return;
    }
    Analytics.customEvent(EVENT.SUBSEARCH_SEARCH_DELETE, { label: params.label });
    await dispatch(delSearchSub({ id: saved.id, onResolve: params.onResolve }, func));
  });
};

import { ClientTokenType, isCancelled, RestV2 } from "@/api";
import { isNotNullable } from "@/library/Utils/guards";
import { appState } from "@/platform/appState";
import { watch } from "@/store/session";
import type { CarMap, StoredCar } from "@/store/slices";
import type { Action, GetState, Operation } from "@/store/types";
import {
  FAVORITES_ADD,
  FAVORITES_ADD_BUFFER,
  FAVORITES_DEL,
  FAVORITES_DEL_BUFFER,
  FAVORITES_KEEP_UNSENT,
  FAVORITES_SYNC_CARS,
  type UnsentHeart,
} from "../types";

const tokens = [ClientTokenType.JWT];

interface Heart {
  id: number;
  uuid: string;
  /** Where it was pressed. */
  label?: string;
}

/** What the app says to the server about one car, for one account. */
interface Talk {
  heart: Heart;
  /** The car, to put it back into the list. */
  car?: StoredCar;
  /** Whether the user wants to keep it. */
  isWanted: boolean;
  /** The same from the store, which another window may have changed: undefined once that has told the server. */
  findWish(): boolean | undefined;
  isSameAccount(): boolean;
  write: ReturnType<typeof writeToAccount>;
  ended: Promise<void>;
}
// biome-ignore-start lint/plugin: a talk goes on after a logout, for its own account
/** The cars about which the app is talking with the server, by uuid. */
const talks = new Map<string, Talk>();
/** How many talks have ended. */
let endedCount = 0;
/** How many had by the end of the last one about a car, by uuid. */
const endedAt = new Map<string, number>();
/** The cars of a guest on their way to his account: what he changes meanwhile is told after them. */
let upload: Promise<unknown> = Promise.resolve();
// biome-ignore-end lint/plugin: a talk goes on after a logout, for its own account

/** Who signs out and in again soon goes on with his hearts, so that no two requests about a car overtake each other. */
function watchAccount(getState: GetState): () => boolean {
  const { id } = getState().user;
  return () => getState().options.isAuth && getState().user.id === id;
}

type Change = ["addFavoriteCar", { cars_ids: number[] }] | ["removeFavoriteCar", { car_id: number }];

/**
 * Sends changes to the account of the present user, also when he signs out before they have arrived. While he is here,
 * one that has to wait for the network is dropped if `isDue` is false by then.
 */
function writeToAccount(isSameAccount: () => boolean): (change: Change, isDue?: () => boolean) => Promise<unknown> {
  const own = RestV2.getTokens(tokens);
  return async ([name, params], isDue) => {
    try {
      if (isSameAccount()) return await RestV2.request(name, { ...params, tokens }, { isWanted: isDue });
    } catch (error) {
      if (isSameAccount()) throw error;
    }
    return RestV2.request(name, params, { as: await own });
  };
}

type Reply = "accepted" | "refused" | "outdated" | "elsewhere";

async function tell({ heart: { id }, write, findWish, isSameAccount }: Talk, isAdded: boolean): Promise<Reply> {
  const isLatest = () => findWish() === isAdded;
  const change: Change = isAdded ? ["addFavoriteCar", { cars_ids: [id] }] : ["removeFavoriteCar", { car_id: id }];
  try {
    await write(change, () => appState.isInUse() && isLatest());
    return "accepted";
  } catch (error) {
    if (isSameAccount() && !appState.isInUse()) return "elsewhere";
    return !isLatest() || (isSameAccount() && isCancelled(error)) ? "outdated" : "refused";
  }
}

/**
 * Tells the server of a car until it has what the user wants:
 *
 * | Reply       | What follows                                                                   |
 * | ----------- | ------------------------------------------------------------------------------ |
 * | "accepted"  | the end, unless the heart was pressed again meanwhile: then the server is told |
 * | "outdated"  | the same: this wish no longer counts, or didn't get through                    |
 * | "refused"   | the heart goes back to what the server has                                     |
 * | "elsewhere" | the wish stays noted: the window that the user has turned to sends it          |
 */
const converse =
  (talk: Talk): Operation<Promise<void>> =>
  async (dispatch) => {
    const { heart, car, isSameAccount, findWish } = talk;
    const { uuid, label } = heart;
    const takeBack = (isAdded: boolean) => {
      if (isAdded) dispatch({ type: FAVORITES_DEL, payload: { uuid, label } });
      else if (car) dispatch({ type: FAVORITES_ADD, payload: { uuid, info: car, label } });
    };
    // The press that began the talk has just turned the heart.
    const wasKept = !talk.isWanted;
    // The list here may be older than that of the account, so the server is told in any case.
    let isKept: boolean | undefined;
    await upload;
    for (let wish = findWish(); wish !== undefined && wish !== isKept; wish = findWish()) {
      const reply = await tell(talk, wish);
      if (reply === "elsewhere") return;
      if (reply === "accepted") isKept = wish;
      if (reply === "refused") {
        if (isSameAccount() && (isKept ?? wasKept) !== wish) takeBack(wish);
        break;
      }
    }
    // Nothing is left to be sent.
    if (isSameAccount()) dispatch({ type: FAVORITES_KEEP_UNSENT, payload: { uuid } });
  };

/**
 * Optimistic: the heart has changed already. One that is pressed while the app talks about its car is answered by that
 * talk, so that no two requests about a car can overtake each other. What the server hasn't got when the app is closed is
 * sent after the next start.
 */
const tellServer =
  (heart: Heart, isWanted: boolean, car?: StoredCar): Operation<Promise<void>> =>
  (dispatch, getState) => {
    const { id, uuid } = heart;
    dispatch({ type: FAVORITES_KEEP_UNSENT, payload: { uuid, heart: { id, isWanted } } });
    const running = talks.get(uuid);
    if (running?.isSameAccount()) {
      running.isWanted = isWanted;
      return running.ended;
    }
    const isSameAccount = watchAccount(getState);
    // Until a logout, which empties the store.
    const isSameUser = watch(getState);
    const talk: Talk = {
      heart,
      car,
      isWanted,
      findWish: () => (isSameUser() ? getState().favorites.unsent[uuid]?.isWanted : talk.isWanted),
      isSameAccount,
      write: writeToAccount(isSameAccount),
      ended: Promise.resolve(),
    };
    talks.set(uuid, talk);
    talk.ended = dispatch(converse(talk)).finally(() => {
      if (talks.get(uuid) === talk) talks.delete(uuid);
      endedCount += 1;
      endedAt.set(uuid, endedCount);
    });
    return talk.ended;
  };

/** Sends the hearts that nobody looks after: those of the last run, and of another window. */
export const sendForgotten = (): Operation<Promise<unknown>> => (dispatch, getState) =>
  Promise.all(findForgotten(getState).map(([uuid, { id, isWanted }]) => dispatch(tellServer({ id, uuid }, isWanted))));

export const findForgotten = (getState: GetState): [uuid: string, heart: UnsentHeart][] =>
  Object.entries(getState().favorites.unsent).filter(([uuid]) => !talks.get(uuid)?.isSameAccount());

/** Lays the user's latest wishes over a list that the server may have put together before it knew of them. */
export function watchHearts(getState: GetState): (loaded: CarMap) => CarMap {
  const begun = endedCount;
  const isNewer = (uuid: string) =>
    talks.has(uuid) || Object.hasOwn(getState().favorites.unsent, uuid) || (endedAt.get(uuid) ?? 0) > begun;
  const pick = (cars: CarMap, isWanted: (uuid: string) => boolean) =>
    Object.fromEntries(Object.entries(cars).filter(([uuid]) => isWanted(uuid)));
  return (loaded) => ({
    ...pick(loaded, (uuid) => !isNewer(uuid)),
    ...pick(getState().favorites.cars, isNewer),
  });
}

/** Brings the cars that a guest has gathered to the account that he signed in to. */
export const uploadCars = (): Operation<Promise<void>> => async (dispatch, getState) => {
  const cars_ids = Object.values(getState().favorites.cars)
    .map(({ id }) => id)
    .filter(isNotNullable);
  const isSameUser = watch(getState);
  const sent = writeToAccount(watchAccount(getState))(["addFavoriteCar", { cars_ids }]);
  upload = sent.catch(() => undefined);
  await sent;
  // Whoever has signed in since may have brought cars of his own, which his account still has to get.
  if (isSameUser()) dispatch({ type: FAVORITES_SYNC_CARS });
};

interface AddedCar extends Heart {
  info?: Partial<StoredCar>;
  /** Called once the server has answered. */
  callback?(): void;
}

/** A car that is put back takes its old place in the list. */
export const onAddFavorites: Action<AddedCar> =
  ({ id, uuid, info, label, callback }) =>
  async (dispatch, getState) => {
    const { cars, bufferDeleted } = getState().favorites;
    const known = cars[uuid] ?? bufferDeleted[uuid];
    const car = { videos: [], ...info, id, uuid, idTime: known?.idTime ?? Date.now() };
    dispatch({ type: FAVORITES_ADD, payload: { uuid, info: car, label } });
    const isNew = !Object.hasOwn(cars, uuid);
    if (getState().options.isAuth && isNew) await dispatch(tellServer({ id, uuid, label }, true, car));
    callback?.();
  };

export const onDelFavorites: Action<Heart> =
  ({ id, uuid, label }) =>
  async (dispatch, getState) => {
    const car = getState().favorites.cars[uuid];
    // A second press on a heart that is about to be drawn empty.
    if (!car) return;
    dispatch({ type: FAVORITES_DEL, payload: { uuid, label } });
    if (getState().options.isAuth) await dispatch(tellServer({ id, uuid, label }, false, car));
  };

const IN_LIST = "from_favorite_listing";

/** The heart of a card in the list of favourites: a car that is taken out stays there until the list is left. */
export const onFavorites: Action<Omit<Heart, "label"> & { isFavorites: boolean }> =
  ({ id, uuid, isFavorites }, func) =>
  async (dispatch, getState) => {
    if (isFavorites) {
      dispatch({ type: FAVORITES_ADD_BUFFER, payload: { uuid } });
      await dispatch(onDelFavorites({ id, uuid, label: IN_LIST }, func));
      return;
    }
    const info = getState().favorites.bufferDeleted[uuid];
    if (!info) return;
    const callback = () => dispatch({ type: FAVORITES_DEL_BUFFER, payload: { uuid } });
    await dispatch(onAddFavorites({ id, uuid, info, label: IN_LIST, callback }, func));
  };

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

interface Talk {
  isSameUser(): boolean;
  /** Whether the user wants to keep the car. */
  isWanted: boolean;
  ended: Promise<void>;
}
// biome-ignore-start lint/plugin: a talk goes on after a logout, for its own account
/** The cars about which the app is talking with the server, by uuid. */
const talks = new Map<string, Talk>();
/** When the talk about a car ended, as a number of the order. */
const settled = new Map<string, number>();
let order = 0;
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
 * one that has to wait for the network is dropped when `isWanted` says so by then.
 */
function writeToAccount(isSameUser: () => boolean): (change: Change, isWanted?: () => boolean) => Promise<unknown> {
  const own = RestV2.getTokens(tokens);
  return async ([name, params], isWanted) => {
    try {
      if (isSameUser()) return await RestV2.request(name, { ...params, tokens }, { isWanted });
    } catch (error) {
      if (isSameUser()) throw error;
    }
    return RestV2.request(name, params, { as: await own });
  };
}

/**
 * Optimistic: the heart changes at once. Tells the server of a car until it has what the user wants. Hearts that are
 * pressed meanwhile are answered by the same talk, so that no two requests about a car can overtake each other. What
 * the server refuses is taken back, and what it hasn't got when the app is closed is sent after the next start.
 */
const tellServer =
  ({ id, uuid, label }: Heart, isWanted: boolean, car?: StoredCar): Operation<Promise<void>> =>
  (dispatch, getState) => {
    dispatch({ type: FAVORITES_KEEP_UNSENT, payload: { uuid, heart: { id, isWanted } } });
    const running = talks.get(uuid);
    if (running?.isSameUser()) {
      running.isWanted = isWanted;
      return running.ended;
    }
    const isSameUser = watchAccount(getState);
    const isHere = watch(getState);
    const write = writeToAccount(isSameUser);
    /** Another window may have changed it, or told the server: then it is undefined. */
    const findWish = () => (isHere() ? getState().favorites.unsent[uuid]?.isWanted : talk.isWanted);
    const run = async () => {
      // The list here may be older than that of the account, so the server is told in any case.
      let isKept: boolean | undefined;
      await upload;
      for (let isAdded = findWish(); isAdded !== undefined && isAdded !== isKept; isAdded = findWish()) {
        const isLatest = () => findWish() === isAdded;
        try {
          const change: Change = isAdded
            ? ["addFavoriteCar", { cars_ids: [id] }]
            : ["removeFavoriteCar", { car_id: id }];
          await write(change, () => appState.isInUse() && isLatest());
          isKept = isAdded;
        } catch (error) {
          // The window that the user has turned to sends it.
          if (isSameUser() && !appState.isInUse()) return;
          if (!isLatest() || (isSameUser() && isCancelled(error))) continue;
          if (isSameUser() && (isKept ?? !isWanted) !== isAdded) {
            if (isAdded) dispatch({ type: FAVORITES_DEL, payload: { uuid, label } });
            else if (car) dispatch({ type: FAVORITES_ADD, payload: { uuid, info: car, label } });
          }
          break;
        }
      }
      if (isSameUser()) dispatch({ type: FAVORITES_KEEP_UNSENT, payload: { uuid } });
    };
    const talk: Talk = { isSameUser, isWanted, ended: Promise.resolve() };
    talks.set(uuid, talk);
    talk.ended = run().finally(() => {
      if (talks.get(uuid) === talk) talks.delete(uuid);
      order += 1;
      settled.set(uuid, order);
    });
    return talk.ended;
  };

/** Sends the hearts that nobody looks after: those of the last run, and of another window. */
export const sendForgotten = (): Operation<Promise<unknown>> => (dispatch, getState) =>
  Promise.all(findForgotten(getState).map(([uuid, { id, isWanted }]) => dispatch(tellServer({ id, uuid }, isWanted))));

export const findForgotten = (getState: GetState): [uuid: string, heart: UnsentHeart][] =>
  Object.entries(getState().favorites.unsent).filter(([uuid]) => !talks.get(uuid)?.isSameUser());

/** Lays the user's latest wishes over a list that the server may have put together before it knew of them. */
export function watchHearts(getState: GetState): (loaded: CarMap) => CarMap {
  const begun = order;
  const isNewer = (uuid: string) =>
    talks.has(uuid) || Object.hasOwn(getState().favorites.unsent, uuid) || (settled.get(uuid) ?? 0) > begun;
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
  const sent = writeToAccount(watchAccount(getState))(["addFavoriteCar", { cars_ids }]);
  upload = sent.catch(() => undefined);
  await sent;
  dispatch({ type: FAVORITES_SYNC_CARS });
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

const label = "from_favorite_listing";

/** The heart of a card in the list of favourites: a car that is taken out stays there until the list is left. */
export const onFavorites: Action<Omit<Heart, "label"> & { isFavorites: boolean }> =
  ({ id, uuid, isFavorites }, func) =>
  async (dispatch, getState) => {
    if (isFavorites) {
      dispatch({ type: FAVORITES_ADD_BUFFER, payload: { uuid } });
      await dispatch(onDelFavorites({ id, uuid, label }, func));
      return;
    }
    const info = getState().favorites.bufferDeleted[uuid];
    if (!info) return;
    const callback = () => dispatch({ type: FAVORITES_DEL_BUFFER, payload: { uuid } });
    await dispatch(onAddFavorites({ id, uuid, info, label, callback }, func));
  };

import { ClientTokenType, RestV2 } from "@/api";
import { isNotNullable } from "@/library/Utils/guards";
import { watchUser } from "@/store/session";
import type { CarMap, StoredCar } from "@/store/slices";
import type { Action, GetState, Operation } from "@/store/types";
import {
  FAVORITES_ADD,
  FAVORITES_ADD_BUFFER,
  FAVORITES_DEL,
  FAVORITES_DEL_BUFFER,
  FAVORITES_SYNC_CARS,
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
  ended: Promise<void>;
}
/** The cars about which the app is talking with the server, by uuid. */
const talks = new Map<string, Talk>();
/** When the talk about a car ended, as a number of the order. */
const settled = new Map<string, number>();
let order = 0;
/** The cars of a guest on their way to his account: what he changes meanwhile is told after them. */
let upload: Promise<unknown> = Promise.resolve();

const isKept = (getState: GetState, uuid: string) => Object.hasOwn(getState().favorites.cars, uuid);

/**
 * Tells the server of a car until it has what the user wants. Hearts that are pressed meanwhile are answered by the same
 * talk, so that no two requests about a car can overtake each other. What the server refuses is taken back.
 */
const tellServer =
  ({ id, uuid, label }: Heart, car: StoredCar, wasKept: boolean): Operation<Promise<void>> =>
  (dispatch, getState) => {
    const running = talks.get(uuid);
    if (running?.isSameUser()) return running.ended;
    const isSameUser = watchUser(getState);
    const run = async () => {
      let hasServer = wasKept;
      await upload;
      while (isSameUser() && isKept(getState, uuid) !== hasServer) {
        const isAdded = !hasServer;
        try {
          await (isAdded
            ? RestV2.request("addFavoriteCar", { cars_ids: [id], tokens })
            : RestV2.request("removeFavoriteCar", { car_id: id, tokens }));
          hasServer = isAdded;
        } catch {
          if (!isSameUser() || isKept(getState, uuid) !== isAdded) continue;
          if (isAdded) dispatch({ type: FAVORITES_DEL, payload: { uuid, label } });
          else dispatch({ type: FAVORITES_ADD, payload: { uuid, info: car, label } });
        }
      }
    };
    const talk: Talk = {
      isSameUser,
      ended: run().finally(() => {
        if (talks.get(uuid) === talk) talks.delete(uuid);
        order += 1;
        settled.set(uuid, order);
      }),
    };
    talks.set(uuid, talk);
    return talk.ended;
  };

/** Lays the user's latest wishes over a list that the server may have put together before it knew of them. */
export function watchHearts(getState: GetState): (loaded: CarMap) => CarMap {
  const begun = order;
  const isNewer = (uuid: string) => talks.has(uuid) || (settled.get(uuid) ?? 0) > begun;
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
  const sent = RestV2.request("addFavoriteCar", { cars_ids, tokens });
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
    if (getState().options.isAuth) await dispatch(tellServer({ id, uuid, label }, car, Object.hasOwn(cars, uuid)));
    callback?.();
  };

export const onDelFavorites: Action<Heart> =
  ({ id, uuid, label }) =>
  async (dispatch, getState) => {
    const car = getState().favorites.cars[uuid];
    // A second press on a heart that is about to be drawn empty.
    if (!car) return;
    dispatch({ type: FAVORITES_DEL, payload: { uuid, label } });
    if (getState().options.isAuth) await dispatch(tellServer({ id, uuid, label }, car, true));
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

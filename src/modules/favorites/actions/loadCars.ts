import { ClientTokenType, RestV2 } from "@/api";
import { log } from "@/library/log";
import { tryToFill } from "@/library/Utils/timing";
import { watch } from "@/store/session";
import type { CarMap } from "@/store/slices";
import type { Action } from "@/store/types";
import {
  FAVORITES_CLEAR_BUFFER,
  FAVORITES_LOAD_CARS,
  FAVORITES_LOAD_CARS_FAILD,
  FAVORITES_LOAD_CARS_SUCCESS,
} from "../types";
import { findForgotten, sendForgotten, uploadCars, watchHearts } from "./hearts";

/** The offers that the account keeps, unpublished ones among them. Cars for rent are another product's. */
async function loadKept(known: () => CarMap): Promise<CarMap> {
  const { cars: kept } = await RestV2.request("getFavoriteCars", { tokens: [ClientTokenType.JWT] });
  const ids = kept.map(({ id }) => id);
  if (ids.length === 0) return {};
  const filter = { id: ids, published_only: false };
  const { results } = await RestV2.request("getCars", { filter, perPage: ids.length }, { alongside: true });
  const now = Date.now();
  return Object.fromEntries(
    results
      .filter(({ is_rental_car }) => !is_rental_car)
      .map((car, place) => [car.uuid, { ...car, idTime: known()[car.uuid]?.idTime ?? now + place }]),
  );
}

/** A guest's cars are on the device alone. Those that an account still has to get are neither replaced nor lost. */
export const onLoadCars: Action = (_params, func) => async (dispatch, getState) => {
  dispatch({ type: FAVORITES_LOAD_CARS });
  const isSameUser = watch(getState);
  const known = () => getState().favorites.cars;
  try {
    if (getState().options.isAuth) {
      if (getState().favorites.isUploadOwed) await dispatch(uploadCars());
      await dispatch(sendForgotten());
      const withHearts = watchHearts(getState);
      const kept = await loadKept(known);
      if (!isSameUser()) throw new Error("Another user is here now");
      dispatch({ type: FAVORITES_LOAD_CARS_SUCCESS, payload: { cars: withHearts(kept) } });
    } else {
      dispatch({ type: FAVORITES_LOAD_CARS_SUCCESS, payload: { cars: known() } });
    }
  } catch (error) {
    log("@func", "favorites.onLoadCars err", error);
    dispatch({ type: FAVORITES_LOAD_CARS_FAILD });
    // What a guest had may stand there, but not what the account keeps.
    const isMissing = () => isSameUser() && !getState().answers[FAVORITES_LOAD_CARS];
    tryToFill("favorites", isMissing, () => dispatch(onLoadCars({}, func)));
  }
  if (isSameUser()) dispatch({ type: FAVORITES_CLEAR_BUFFER });
};

/** After a sign-in. What fails is made up for by the next load. */
export const onSyncCars: Action = (params, func) => (dispatch) => dispatch(onLoadCars(params, func));

/** For whoever comes back from another window, where hearts may have been pressed without a network. */
export const onSendUnsent: Action = (params, func) => async (dispatch, getState) => {
  if (getState().options.isAuth && findForgotten(getState).length > 0) await dispatch(onLoadCars(params, func));
};

import { RestV2 } from "@/api";
import { functionLast, sleep } from "@/library/Utils/timing";
import { Config } from "@/services/Config";
import type { Action } from "@/store/types";
import { LISTCAR_INIT_LOAD_CARS, LISTCAR_INIT_LOAD_CARS_FAILD, LISTCAR_INIT_LOAD_CARS_SUCCESS } from "../types";

const HOLD_MS = 1500;
const LEAST_PAGE = 10;

/** Loads the first page of what the filter finds, and tries again a few times when the server fails. */
export const onLoadCarsInit: Action<{ amount?: number }> =
  ({ amount = 0 }, func) =>
  async (dispatch, getState) => {
    const { searcher, options } = getState();
    const { constantListing, rest } = Config.config.constants;
    // Another filter brings a load of its own.
    const isCurrent = () => getState().searcher.filter === searcher.filter;

    const load = async () => {
      dispatch({ type: LISTCAR_INIT_LOAD_CARS });
      try {
        const { results, total, total_s } = await RestV2.request("getCars", {
          page: 1,
          perPage: constantListing.amountCardCar || LEAST_PAGE,
          filter: searcher.filter,
          ...options.sortType,
        });
        if (!isCurrent()) return;
        const now = Date.now();
        const cars = (results ?? []).map((car, place) => [car.uuid, { ...car, idTime: now + place }]);
        dispatch({ type: LISTCAR_INIT_LOAD_CARS_SUCCESS, payload: { total, total_s, cars: Object.fromEntries(cars) } });
      } catch {
        if (!isCurrent()) return;
        if (amount >= rest.default.countAttempt) {
          dispatch({ type: LISTCAR_INIT_LOAD_CARS_FAILD });
          return;
        }
        await sleep(rest.default.timeAwait);
        await dispatch(onLoadCarsInit({ amount: amount + 1 }, func));
      }
    };
    functionLast(`onLoadCarsInit${amount}`, load, HOLD_MS, { leading: true });
  };

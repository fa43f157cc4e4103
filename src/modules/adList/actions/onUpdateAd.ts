import type { Id } from "@/api";
import type { Action } from "@/store/types";
import { slHasAds } from "../selectors";
import { AD_LIST_UPDATE_TOP_AD, AD_LIST_UPDATE_TOP_AD_SUCCESS } from "../types";

/** Loads one of the user's ads anew. */
export const onUpdateAd: Action<{ carId: Id; callback?(): void }> =
  ({ carId, callback }, func) =>
  async (dispatch, getState) => {
    if (!slHasAds(getState())) return;
    dispatch({ type: AD_LIST_UPDATE_TOP_AD });
    const before = getState().ad.cars[carId];
    const onLoaded: Parameters<typeof func.adsubmission.onLoadInfoDraft>[0]["callback"] = (loaded, info) => {
      const { [carId]: known } = getState().ad.cars;
      // What was saved meanwhile is newer than the answer.
      const data = known && known !== before ? known.data : loaded;
      if (info) dispatch({ type: AD_LIST_UPDATE_TOP_AD_SUCCESS, payload: { cars: { [carId]: { ...info, data } } } });
      callback?.();
    };
    await dispatch(func.adsubmission.onLoadInfoDraft({ car_id: carId, callback: onLoaded }, func));
  };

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
    await dispatch(
      func.adsubmission.onLoadInfoDraft(
        {
          car_id: carId,
          callback(_data, ad) {
            if (ad) dispatch({ type: AD_LIST_UPDATE_TOP_AD_SUCCESS, payload: { cars: { [carId]: ad } } });
            callback?.();
          },
        },
        func,
      ),
    );
  };

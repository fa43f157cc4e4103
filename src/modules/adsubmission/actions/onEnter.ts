import type { Action } from "@/store/types";
import { ADSUBMISSION_UPDATE_DATA_AD, type Entered } from "../types";

/** Keeps what was entered for a new ad but not confirmed. An upload may end when another ad is made already. */
export const onEnter: Action<{ carId: number | undefined; entered: Entered }> =
  ({ carId, entered }) =>
  async (dispatch, getState) => {
    const { targetInfoAd } = getState().ad;
    if (targetInfoAd.car_id !== carId) return;
    const ad = { ...targetInfoAd, entered: { ...targetInfoAd.entered, ...entered } };
    dispatch({ type: ADSUBMISSION_UPDATE_DATA_AD, payload: { dataAd: { targetInfoAd: ad } } });
  };

import { functionLast } from "@/library/Utils/timing";
import { Config } from "@/services/Config";
import { Navigation } from "@/services/Navigation";
import type { Action } from "@/store/types";
import { RATING_OPEN_RETING } from "../types";

const DAY_MS = 24 * 60 * 60 * 1000;
/** The user looks at the car first. */
const LOOK_MS = 1500;

/** In this run. */
// biome-ignore lint/plugin: asks whoever holds the phone
let viewedCars = 0;

/** Asks those who have looked at some cars how they like the app, and doesn't come back for days. */
export const checkStart: Action = () => async (dispatch, getState) => {
  viewedCars += 1;
  const { isShow, lastDate } = getState().options.optionsReport;
  // A configuration that leaves out one of them asks nobody.
  const { amountOpenInfoCarForRating = Infinity, amountDayAwaitRating = Infinity } = Config.config.constants.rating;
  const hasRested = Date.now() - lastDate > amountDayAwaitRating * DAY_MS;
  if (!isShow || viewedCars < amountOpenInfoCarForRating || !hasRested) return;
  const ask = () => {
    // Who has gone on to a chat or an order is busy: the next car will do.
    if (Navigation.getTargetScreen() === "infocar") dispatch({ type: RATING_OPEN_RETING });
  };
  functionLast("startReport", ask, LOOK_MS);
};

import { ClientTokenType, type Id, RestV2 } from "@/api";
import { log } from "@/library/log";
import { createQueues } from "@/library/Utils/turns";
import { withTimeout } from "@/platform/withTimeout";
import { perUser } from "@/store/memory";
import { slTargetAd } from "@/store/selectors/ad";
import type { Action, Operation } from "@/store/types";
import { isRefused } from "../faults";
import { isUnfinished } from "../isAd";
import { slInProcess } from "../selectors";
import {
  ADSUBMISSION_FINISH,
  ADSUBMISSION_UPDATE_AD_IN_ADS,
  ADSUBMISSION_UPDATE_STEP,
  type AdCar,
  type AdData,
} from "../types";
import { isFurther } from "../wizard";

const queues = perUser(() => createQueues<string>());
/** One call about an ad after the other: each reads what the one before it has saved. */
export const inTurn = <Result>(car_id: Id, work: () => Promise<Result>): Promise<Result> =>
  queues()(String(car_id), work);

async function readAd(car_id: Id): Promise<AdCar> {
  const { car, last_draft = {} } = await RestV2.request("adGetCar", { car_id, tokens: [ClientTokenType.JWT] });
  const { created_at, review_data, reviewer, car_data: data } = last_draft;
  const { client_id, is_published, updated_at, moderation_status, last_review_result, last_review_comments_count } =
    car;
  return {
    ...{ car_id: Number(car_id), data, client_id, created_at, updated_at, review_data, is_published },
    ...(reviewer ? { reviewer } : {}),
    ...(moderation_status ? { moderation_status } : {}),
    ...(last_review_result ? { last_review_result } : {}),
    ...(last_review_comments_count ? { last_review_comments_count } : {}),
    ...(review_data ? { last_review: review_data } : {}),
  };
}

interface DraftRequest {
  car_id: Id;
  /** Gets the car of the ad's last draft and the state of the ad; nothing when they can't be had. */
  callback(data?: AdData, info?: AdCar): void;
}
export const onLoadInfoDraft: Action<DraftRequest> =
  ({ car_id, callback }) =>
  () => {
    log("@func", "adsubmission.onLoadInfoDraft", car_id);
    return inTurn(car_id, async () => {
      const ad = await readAd(car_id).catch(() => undefined);
      callback(ad?.data, ad);
    });
  };

/** Gets the ad as the server has it now, for all who show it. To be called in its turn. */
export const refresh =
  (car_id: Id): Operation<Promise<AdCar & { data: AdData }>> =>
  async (dispatch) => {
    const { data, ...info } = await readAd(car_id).catch((error) => {
      // Its owner has deleted it on another device.
      if (isRefused(error) && error.status === 404) dispatch({ type: ADSUBMISSION_FINISH, payload: { car_id } });
      throw error;
    });
    // It would be saved as an empty one.
    if (!data) throw new Error("The ad came without its car");
    const ad = { ...info, data };
    dispatch({ type: ADSUBMISSION_UPDATE_AD_IN_ADS, payload: { cars: { [car_id]: ad } } });
    return ad;
  };

/** Nobody waits longer for what he has seen before. */
const PATIENCE_MS = 3000;

/**
 * Gets the ad in the wizard as the server has it now; resolves to whether that has worked. Without an answer its owner
 * goes on with what is known: a save changes nothing but what he enters.
 */
export const onRefresh: Action<{ carId?: number; patience?: number }, Promise<boolean>> =
  ({ carId, patience = PATIENCE_MS }) =>
  async (dispatch, getState) => {
    const car_id = carId ?? slTargetAd(getState()).car_id;
    if (!car_id) return true;
    try {
      await withTimeout(
        inTurn(car_id, () => dispatch(refresh(car_id))),
        patience,
      );
      return true;
    } catch (error) {
      log("@func", "adsubmission.onRefresh err", error);
      return false;
    }
  };

/** The wizard opens. Whatever led to it, its owner goes on with what he has entered last, here or elsewhere. */
export const onOpen: Action = (_params, func) => async (dispatch, getState) => {
  await dispatch(onRefresh({}, func));
  const { isEdit, targetInfoAd, step } = getState().ad;
  if (isEdit || !targetInfoAd.car_id) return;
  const reached = slInProcess(getState());
  // He has published it meanwhile.
  if (!isUnfinished(targetInfoAd)) dispatch({ type: ADSUBMISSION_FINISH });
  else if (isFurther(reached, step)) dispatch({ type: ADSUBMISSION_UPDATE_STEP, payload: { step: reached } });
};

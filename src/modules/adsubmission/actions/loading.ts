import { ClientTokenType, type Id, RestV2 } from "@/api";
import { log } from "@/library/log";
import { createQueues } from "@/library/Utils/turns";
import { AD_LIST_DELETE_CAR_SUCCESS } from "@/modules/adList/types";
import { withTimeout } from "@/platform/withTimeout";
import { Navigation } from "@/services/Navigation";
import { perUser } from "@/store/memory";
import { keepWritten } from "@/store/persist";
import { layOver, slTargetAd, withMessage } from "@/store/selectors/ad";
import type { Action, Operation, RootState } from "@/store/types";
import { rebase } from "../entries";
import { isRefused } from "../faults";
import { isAd, isUnfinished } from "../isAd";
import { slInProcess } from "../selectors";
import {
  ADSUBMISSION_CLOSE,
  ADSUBMISSION_FINISH,
  ADSUBMISSION_UPDATE_AD_IN_ADS,
  ADSUBMISSION_UPDATE_DATA_AD,
  ADSUBMISSION_UPDATE_STEP,
  type AdCar,
  type AdData,
  type Unsent,
} from "../types";
import { isFurther } from "../wizard";
import { IN_MODERATION, tellDone, tellFailure } from "./toasts";

const queues = perUser(() => createQueues<string>());
/** One call about an ad after the other: each reads what the one before it has saved. */
export const inTurn = <Result>(car_id: Id, work: () => Promise<Result>): Promise<Result> =>
  queues()(String(car_id), work);

/** An ad in the wizard or in the list. */
export const findAd = ({ ad }: RootState, id: Id): AdCar =>
  [ad.targetEditAd, ad.targetInfoAd].find((one) => isAd(one, id)) ?? ad.cars[id] ?? {};

/** What is entered in it, in all of its steps. */
export const findEntered = (state: RootState, id: Id): AdData => {
  const { saved = [], sent, confirmed, draft } = state.ad.unsent[id] ?? {};
  return layOver(findAd(state, id), ...saved, sent, confirmed, draft).data ?? {};
};

export const isInWizard = (state: RootState, id: Id | undefined): boolean =>
  Navigation.isOpen("adsubmission") && isAd(slTargetAd(state), id);

/** The device's own clock may be off. */
export const serverTime = ({ app }: RootState): number => Date.now() + app.deltaTimeServer;

/** Changes what the server lacks of an ad. */
export const editUnsent =
  (car_id: Id, edit: (unsent: Unsent) => Unsent): Operation =>
  (dispatch, getState) => {
    const { [car_id]: known } = getState().ad.unsent;
    dispatch({ type: ADSUBMISSION_UPDATE_DATA_AD, payload: { car_id, unsent: edit(known ?? {}) } });
    keepWritten();
  };

const readAd =
  (car_id: Id): Operation<Promise<AdCar>> =>
  async (_dispatch, getState) => {
    const { car = {}, last_draft = {} } = await RestV2.request("adGetCar", { car_id, tokens: [ClientTokenType.JWT] });
    const { created_at, review_data, reviewer, car_data } = last_draft;
    const known = findAd(getState(), car_id);
    const { client_id, is_published, updated_at, last_review_result, last_review_comments_count } = car;
    return {
      car_id: Number(car_id),
      client_id,
      created_at,
      updated_at,
      review_data,
      is_published,
      data: withMessage(car_data ?? car.data ?? known.data, known),
      moderation_status: car.moderation_status || known.moderation_status,
      ...(reviewer ? { reviewer } : {}),
      ...(last_review_result ? { last_review_result } : {}),
      ...(last_review_comments_count ? { last_review_comments_count } : {}),
      ...(review_data ? { last_review: review_data } : {}),
    };
  };

/** Lays what was entered here over the ad as it is now. */
const settle =
  (ad: AdCar): Operation =>
  (dispatch, getState) => {
    const { car_id = 0 } = ad;
    if (getState().ad.unsent[car_id])
      dispatch(editUnsent(car_id, (unsent) => rebase(unsent, ad, serverTime(getState()))));
  };

interface DraftRequest {
  car_id: Id;
  /** Gets the car of the ad's last draft and the state of the ad; nothing when they can't be had. */
  callback(data?: AdData, info?: AdCar): void;
}
export const onLoadInfoDraft: Action<DraftRequest> =
  ({ car_id, callback }) =>
  (dispatch) => {
    log("@func", "adsubmission.onLoadInfoDraft", car_id);
    return inTurn(car_id, async () => {
      const ad = await dispatch(readAd(car_id)).catch(() => undefined);
      callback(ad?.data, ad);
      if (ad) dispatch(settle(ad));
    });
  };

/** Its owner has come to an end with it on another device. */
const endHere =
  (car_id: Id, notice: Operation): Operation =>
  (dispatch, getState) => {
    const isShown = isInWizard(getState(), car_id);
    dispatch({ type: ADSUBMISSION_FINISH, payload: { car_id } });
    if (!isShown) return;
    dispatch({ type: ADSUBMISSION_CLOSE });
    dispatch(notice);
  };

/** Gets the ad as the server has it now, for all who show it. To be called in its turn. */
export const refresh =
  (car_id: Id): Operation<Promise<AdCar>> =>
  async (dispatch) => {
    const ad = await dispatch(readAd(car_id)).catch((error) => {
      if (isRefused(error) && error.status === 404) {
        dispatch(editUnsent(car_id, () => ({})));
        dispatch(endHere(car_id, tellFailure("Объявление удалено на другом устройстве")));
        dispatch({ type: AD_LIST_DELETE_CAR_SUCCESS, payload: { id: car_id } });
      }
      throw error;
    });
    dispatch({ type: ADSUBMISSION_UPDATE_AD_IN_ADS, payload: { cars: { [car_id]: ad } } });
    dispatch(settle(ad));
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

/** Its owner comes back to the app: he may have gone on with the ad elsewhere. */
export const onReturn: Action = (_params, func) => async (dispatch, getState) => {
  // Whoever opens the wizard loads the ad first.
  if (!Navigation.isOpen("adsubmission")) return;
  await dispatch(onRefresh({}, func));
  const { isEdit, targetInfoAd } = getState().ad;
  const { car_id } = targetInfoAd;
  // After its publication here it is still asked for its documents.
  if (isEdit || !car_id || isUnfinished(targetInfoAd) || !isInWizard(getState(), car_id)) return;
  dispatch(endHere(car_id, tellDone(IN_MODERATION)));
};

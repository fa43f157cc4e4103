import {
  CANCELLED,
  ClientTokenType,
  errorsOf,
  isCancelled,
  isRequestFailure,
  type RequestFailure,
  RestV2,
} from "@/api";
import { log } from "@/library/log";
import { tryToFill } from "@/library/Utils/timing";
import { createQueues } from "@/library/Utils/turns";
import { saveInOrder } from "@/platform/saveInOrder";
import type { MethodRegistry } from "@/store/methods";
import { writeNow } from "@/store/persist";
import { slTargetAd } from "@/store/selectors/ad";
import { watch } from "@/store/session";
import type { Action, Operation } from "@/store/types";
import { toUpdate } from "../fields";
import { isAd } from "../isAd";
import {
  ADSUBMISSION_SET_CAR_EDIT_FIELDS,
  ADSUBMISSION_UPDATE_AD_IN_ADS,
  ADSUBMISSION_UPDATE_DATA_AD,
  ADSUBMISSION_UPDATE_DRAFT,
  ADSUBMISSION_UPDATE_DRAFT_FAILD,
  ADSUBMISSION_UPDATE_DRAFT_SUCCESS,
  type AdCar,
  type AdData,
  type AdLastStep,
  type UnsentDraft,
} from "../types";
import { tellFailure } from "./toasts";

/** One save of an ad after the other: the server keeps what comes last. */
const inTurn = createQueues<number>();

interface Save extends UnsentDraft {
  car_id: number;
  isPublish?: boolean;
}

async function send({ car_id, data, lastStep, isPublish }: Save): Promise<void> {
  const { error_code } = await RestV2.request("updateDraft", {
    car_id,
    data: toUpdate(data),
    temp_save: !isPublish,
    lastStep,
    tokens: [ClientTokenType.JWT],
  });
  // The API hands over such a refusal as an answer.
  if (error_code) throw { ok: false, status: 400, data: { error_code } } satisfies RequestFailure;
}

const isClientError = ({ status }: RequestFailure): boolean => Number(status) >= 400 && Number(status) < 500;

/** Soon, without the user doing anything. */
const mayPassLater = (error: unknown): boolean =>
  isRequestFailure(error) && !isCancelled(error) && !isClientError(error);

/** These say nothing about the draft: the session has ended, or the server is busy. */
const PASSING: unknown[] = [401, 408, 429];

/** The server says what it has against the draft, and would say so again. */
const isRefused = (error: unknown): boolean =>
  isRequestFailure(error) &&
  isClientError(error) &&
  !PASSING.includes(error.status) &&
  Boolean(error.data?.error_code || errorsOf(error).some(({ code }) => code));

const OUTDATED = new Error("Another window has saved the draft since");

/** The user's list has the ad as it was saved, unless he has deleted it meanwhile. */
const keepInList =
  ({ car_id, data }: Save, draft: AdCar): Operation =>
  (dispatch, getState) => {
    const { cars, targetEditAd, targetInfoAd } = getState().ad;
    const known = cars[car_id];
    if (!known && !isAd(targetEditAd, car_id) && !isAd(targetInfoAd, car_id)) return;
    const saved = { ...draft, ...known, data, idTime: Date.now() };
    dispatch({ type: ADSUBMISSION_UPDATE_AD_IN_ADS, payload: { cars: { [car_id]: saved } } });
  };

/** Resolves to whether the server has the draft. Until then it is kept, and sent again, unless there is no point. */
const save =
  (request: Save, draft: AdCar, func: MethodRegistry): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { isPublish, ...unsent } = request;
    const { car_id, data, madeAt = 0, isTold } = unsent;
    const isSameUser = watch(getState);
    const isMissing = () => getState().ad.unsent[car_id]?.data === data;
    dispatch({ type: ADSUBMISSION_UPDATE_DRAFT, payload: unsent });
    void writeNow();
    let isSaved = false;
    try {
      const sendNow = async () => {
        if (!isSameUser()) throw CANCELLED;
        await send(request);
      };
      isSaved = await inTurn(car_id, () => saveInOrder(`ad ${car_id}`, madeAt, sendNow));
      if (!isSaved) throw OUTDATED;
      dispatch({ type: ADSUBMISSION_UPDATE_DRAFT_SUCCESS, payload: { car_id, data } });
      dispatch(keepInList(request, draft));
    } catch (error) {
      log("@func", "adsubmission.updateDraft err", error);
      // What can't be published may still be kept as a draft.
      const isHopeless = isRefused(error) && !isPublish;
      if (isHopeless && isMissing() && !isTold) dispatch(tellFailure("Не удалось сохранить изменения в объявлении"));
      const isGivenUp = isHopeless || error === OUTDATED;
      dispatch({ type: ADSUBMISSION_UPDATE_DRAFT_FAILD, payload: isGivenUp ? { car_id, data } : undefined });
      // Who wanted to publish it was told that it has failed: that is his to repeat.
      const again = () => dispatch(save(unsent, draft, func));
      if (mayPassLater(error)) tryToFill(`draft ${car_id}`, isMissing, again);
    }
    // The card of the ad shows what is saved.
    if (getState().searcher.openCar.id === car_id) {
      void dispatch(func.infocar.onLoadAdInfo({ car_id, uuid: data.uuid, is_fone: true }, func));
    }
    return isSaved;
  };

/** Sends what the server hadn't got when the app was closed. */
export const onSendUnsent: Action = (_params, func) => async (dispatch, getState) => {
  for (const [id, unsent] of Object.entries(getState().ad.unsent)) {
    const car_id = Number(id);
    void dispatch(save({ car_id, ...unsent }, { car_id, data: unsent.data }, func));
  }
};

/** Changes the ad in the wizard. One that was begun there and is edited from the list is the same ad. */
export const putDraft =
  (draft: AdCar): Operation =>
  (dispatch, getState) => {
    const { isEdit, targetInfoAd } = getState().ad;
    const { car_id, data } = draft;
    const isBoth = isEdit && isAd(targetInfoAd, car_id);
    const dataAd = isEdit
      ? { targetEditAd: draft, ...(isBoth && { targetInfoAd: { ...targetInfoAd, data } }) }
      : { targetInfoAd: draft };
    dispatch({ type: ADSUBMISSION_UPDATE_DATA_AD, payload: { dataAd } });
  };

interface Update {
  data?: Partial<AdData>;
  /** Without it the change stays on this device until the next save. */
  isServer?: boolean;
  isPublish?: boolean;
  lastStep?: AdLastStep;
  callback?(): void;
  reject?(): void;
}

/** Changes the ad in the wizard and saves it. Nobody has to wait for the server. */
export const update: Action<Update> =
  ({ data, isServer = true, isPublish, lastStep, callback, reject }, func) =>
  async (dispatch, getState) => {
    if (data) {
      const draft = slTargetAd(getState());
      dispatch(putDraft({ ...draft, data: { ...draft.data, ...data } }));
    }
    if (!isServer) return;
    const draft = slTargetAd(getState());
    if (!draft.car_id || draft.isPartial) {
      reject?.();
      return;
    }
    // A copy: every save has data of its own, by which it is known.
    const request = {
      car_id: draft.car_id,
      data: { ...draft.data },
      lastStep,
      isPublish,
      madeAt: Date.now(),
      isTold: Boolean(reject),
    };
    void dispatch(save(request, draft, func)).then((isSaved) => (isSaved ? callback?.() : reject?.()));
  };

/** The moderator's remarks on these parts are dealt with. */
export const onSetCarEditFields: Action<{ keyList: string[] }> =
  ({ keyList }) =>
  async (dispatch, getState) => {
    const { isEdit, targetEditAd } = getState().ad;
    if (!isEdit || !targetEditAd.car_id) return;
    dispatch({ type: ADSUBMISSION_SET_CAR_EDIT_FIELDS, payload: { id: targetEditAd.car_id, fields: keyList } });
  };

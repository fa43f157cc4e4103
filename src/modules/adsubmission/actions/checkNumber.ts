import { ClientTokenType, RestV2 } from "@/api";
import { log } from "@/library/log";
import { TextMask } from "@/library/Utils/TextMask";
import type { MethodRegistry } from "@/store/methods";
import type { Action, GetState, Operation } from "@/store/types";
import {
  ADSUBMISSION_CHECK_VIN,
  ADSUBMISSION_CHECK_VIN_FAILD,
  ADSUBMISSION_CHECK_VIN_SUCCESS,
  ADSUBMISSION_CHECK_VIN_UPDATE_STATE,
  ADSUBMISSION_UPDATE_STEP,
  type AdCar,
  type AdData,
  CreateDraftStatus,
} from "../types";
import { onLoadInfoDraft } from "./onLoadInfoDraft";

/** What the codes of the server mean by which it refuses a draft. */
const REFUSALS = new Map<number, CreateDraftStatus>([
  [201, CreateDraftStatus.AvtoExist],
  [202, CreateDraftStatus.LimitRequest],
  [203, CreateDraftStatus.TokenValidError],
  [205, CreateDraftStatus.VinExist],
  [206, CreateDraftStatus.LimitRequest],
  [207, CreateDraftStatus.LimitRequest],
  [208, CreateDraftStatus.WrongNumber],
]);

interface Numbers {
  vin?: string;
  bodyNumber?: string;
  regNumber?: string;
}

/** Asks the server for a draft of the car. Nobody can go on without one: an answer that has none is a failure. */
async function askForDraft(numbers: Numbers & { notPrefill?: boolean }): Promise<[CreateDraftStatus, AdCar]> {
  const answer = await RestV2.request("createDraft", { ...numbers, tokens: [ClientTokenType.JWT] });
  const { draft, draft_prefilled, error_code, error_data } = answer;
  const refusal = error_code ? REFUSALS.get(error_code) : undefined;
  const car_id = error_data?.car_id || draft?.car_id;
  const isUnknown = error_code && !refusal;
  const hasDraft = !refusal || refusal === CreateDraftStatus.VinExist;
  if (isUnknown || (hasDraft && !car_id)) throw answer;
  const isFound = draft_prefilled || draft?.is_prefilled;
  const status = refusal ?? (isFound ? CreateDraftStatus.Success : CreateDraftStatus.NoData);
  const { created_at, reviewer, review_data, car_data } = draft ?? {};
  const info = { created_at, reviewer, review_data, draft_prefilled, idTime: Date.parse(created_at ?? "") };
  return [status, { car_id, data: car_data, ...info, moderation_status: "pending" }];
}

const readTyped = ({ vin, regNumber }: Numbers): AdData => ({
  vin,
  regNumber,
  regNumberMask: regNumber ? TextMask.getMaskedValue(regNumber, TextMask.type.gosNumber) : "",
});

/** Whether the wizard is still the one in which this began: each time it opens, the ad under edit is set anew. */
function watchWizard(getState: GetState): () => boolean {
  const { targetEditAd, targetInfoAd } = getState().ad;
  return () => {
    const { ad } = getState();
    return ad.targetEditAd === targetEditAd && ad.targetInfoAd.car_id === targetInfoAd.car_id;
  };
}

/** The draft that the user already has of the car, with what the server may not have of it yet. */
const loadOwnDraft =
  (found: AdCar, func: MethodRegistry): Operation<Promise<AdCar>> =>
  async (dispatch, getState) => {
    let draft: AdCar = { ...found, isCheck: true, isPartial: true };
    const callback = (data?: AdData, info?: AdCar) => {
      if (!info) return;
      const unsent = getState().ad.unsent[found.car_id ?? ""];
      draft = { ...found, ...info, data: { ...found.data, ...data, ...unsent?.data }, isCheck: true, isPartial: false };
    };
    await dispatch(onLoadInfoDraft({ car_id: found.car_id ?? "", callback }, func));
    return draft;
  };

interface Check extends Numbers {
  notPrefill?: boolean;
  onCreateDraftSuccess?(): void;
  onCreateDraftError?(): void;
}

/** Begins a new ad with the number of the car. One check at a time. */
export const onCheckVin: Action<Check> =
  ({ onCreateDraftSuccess, onCreateDraftError, notPrefill, ...numbers }, func) =>
  async (dispatch, getState) => {
    if (getState().loaded[ADSUBMISSION_CHECK_VIN]) return;
    const { isEdit } = getState().ad;
    const isSameWizard = watchWizard(getState);
    dispatch({ type: ADSUBMISSION_CHECK_VIN });
    try {
      const [statusCheckVin, answered] = await askForDraft({ ...numbers, notPrefill });
      const checked = { ...answered, data: { ...readTyped(numbers), ...answered.data } };
      const isOwn = statusCheckVin === CreateDraftStatus.VinExist;
      const draft = isOwn ? await dispatch(loadOwnDraft(checked, func)) : checked;
      // Another ad is being made by now, and must not turn into this one.
      if (!isSameWizard()) throw new Error("The wizard was opened anew");
      dispatch({ type: ADSUBMISSION_CHECK_VIN_UPDATE_STATE, payload: { statusCheckVin, isEdit } });
      dispatch({ type: ADSUBMISSION_CHECK_VIN_SUCCESS, payload: draft });
      dispatch({ type: ADSUBMISSION_UPDATE_STEP, payload: { step: "vin" } });
      const isCreated = statusCheckVin === CreateDraftStatus.Success || statusCheckVin === CreateDraftStatus.NoData;
      if (isCreated) onCreateDraftSuccess?.();
      else onCreateDraftError?.();
    } catch (error) {
      log("@func", "adsubmission.onCheckVin err", error);
      dispatch({ type: ADSUBMISSION_CHECK_VIN_FAILD });
      onCreateDraftError?.();
    }
  };

/**
 * Goes on with the draft that the check has found. If it couldn't be loaded then, it is now: without it the user would
 * fill in an empty form, and overwrite what he had.
 */
export const onResumeDraft: Action<{ callback(): void }> =
  ({ callback }, func) =>
  async (dispatch, getState) => {
    const { targetInfoAd, isEdit } = getState().ad;
    if (isEdit || !targetInfoAd.isPartial) {
      callback();
      return;
    }
    if (getState().loaded[ADSUBMISSION_CHECK_VIN]) return;
    const isSameWizard = watchWizard(getState);
    dispatch({ type: ADSUBMISSION_CHECK_VIN });
    const draft = await dispatch(loadOwnDraft(targetInfoAd, func));
    if (draft.isPartial || !isSameWizard()) {
      dispatch({ type: ADSUBMISSION_CHECK_VIN_FAILD });
      return;
    }
    dispatch({ type: ADSUBMISSION_CHECK_VIN_SUCCESS, payload: draft });
    callback();
  };

/** Another number is being typed. */
export const onResetVin: Action = () => async (dispatch) =>
  void dispatch({ type: ADSUBMISSION_CHECK_VIN_UPDATE_STATE, payload: { statusCheckVin: "none" } });

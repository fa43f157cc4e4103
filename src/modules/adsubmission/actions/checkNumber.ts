import { ClientTokenType, RestV2 } from "@/api";
import { log } from "@/library/log";
import { TextMask } from "@/library/Utils/TextMask";
import { AD_LIST_OPEN_AD_EDIT } from "@/modules/adList/types";
import type { Action, GetState } from "@/store/types";
import { isUnfinished } from "../isAd";
import {
  ADSUBMISSION_CHECK_VIN,
  ADSUBMISSION_CHECK_VIN_FAILD,
  ADSUBMISSION_CHECK_VIN_SUCCESS,
  ADSUBMISSION_CHECK_VIN_UPDATE_STATE,
  ADSUBMISSION_UPDATE_STEP,
  type AdCar,
  type AdData,
  type CreateDraftStatus,
} from "../types";
import { onRefresh } from "./loading";
import { tellFailure } from "./toasts";

/** What the codes of the server mean by which it refuses a draft. */
const REFUSALS = new Map<number, CreateDraftStatus>([
  [201, "avtoExist"],
  [202, "limitRequest"],
  [203, "tokenValidError"],
  [205, "vinExist"],
  [206, "limitRequest"],
  [207, "limitRequest"],
  [208, "wrongNumber"],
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
  const isUnknown = error_code && !refusal;
  const hasDraft = !refusal || refusal === "vinExist";
  // Of a car that somebody else sells the server may name his ad.
  const car_id = hasDraft ? error_data?.car_id || draft?.car_id : undefined;
  if (isUnknown || (hasDraft && !car_id)) throw answer;
  const isFound = draft_prefilled || draft?.is_prefilled;
  const status = refusal ?? (isFound ? "success" : "noData");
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

interface Check extends Numbers {
  notPrefill?: boolean;
  onCreateDraftSuccess?(): void;
  onCreateDraftError?(): void;
}

/** Begins a new ad with the number of the car. One check at a time. */
export const onCheckVin: Action<Check> =
  ({ onCreateDraftSuccess, onCreateDraftError, notPrefill, ...numbers }) =>
  async (dispatch, getState) => {
    if (getState().loaded[ADSUBMISSION_CHECK_VIN]) return;
    const { isEdit } = getState().ad;
    const isSameWizard = watchWizard(getState);
    dispatch({ type: ADSUBMISSION_CHECK_VIN });
    try {
      const [statusCheckVin, answered] = await askForDraft({ ...numbers, notPrefill });
      // Another ad is being made by now, and must not turn into this one.
      if (!isSameWizard()) throw new Error("The wizard was opened anew");
      dispatch({ type: ADSUBMISSION_CHECK_VIN_UPDATE_STATE, payload: { statusCheckVin, isEdit } });
      dispatch({
        type: ADSUBMISSION_CHECK_VIN_SUCCESS,
        payload: { ...answered, data: { ...readTyped(numbers), ...answered.data } },
      });
      dispatch({ type: ADSUBMISSION_UPDATE_STEP, payload: { step: answered.car_id ? "vin" : "" } });
      const isCreated = statusCheckVin === "success" || statusCheckVin === "noData";
      (isCreated ? onCreateDraftSuccess : onCreateDraftError)?.();
    } catch (error) {
      log("@func", "adsubmission.onCheckVin err", error);
      dispatch({ type: ADSUBMISSION_CHECK_VIN_FAILD });
      if (isSameWizard()) dispatch(tellFailure("Не удалось проверить номер. Попробуйте ещё раз."));
      onCreateDraftError?.();
    }
  };

/** Goes on with the ad that the user already has of the car: with its draft, or in the editor. */
export const onResumeDraft: Action<{ callback(): void }> =
  ({ callback }, func) =>
  async (dispatch, getState) => {
    if (getState().loaded[ADSUBMISSION_CHECK_VIN]) return;
    const isSameWizard = watchWizard(getState);
    dispatch({ type: ADSUBMISSION_CHECK_VIN });
    const isLoaded = await dispatch(onRefresh({}, func));
    dispatch({ type: ADSUBMISSION_CHECK_VIN_FAILD });
    if (!isSameWizard()) return;
    const { targetInfoAd: targetAd } = getState().ad;
    if (!isLoaded) dispatch(tellFailure("Не удалось загрузить объявление. Попробуйте ещё раз."));
    else if (isUnfinished(targetAd)) callback();
    else dispatch({ type: AD_LIST_OPEN_AD_EDIT, payload: { targetAd } });
  };

/** Another number is being typed. */
export const onResetVin: Action<{ typed?: AdData }> =
  ({ typed }) =>
  async (dispatch) =>
    void dispatch({ type: ADSUBMISSION_CHECK_VIN_UPDATE_STATE, payload: { statusCheckVin: "none", typed } });

import { overContext } from "@/feature";
import { isEmpty } from "@/library/Utils/objects";
import { sleep } from "@/library/Utils/timing";
import type { MethodRegistry } from "@/store/methods";
import { slTargetAd } from "@/store/selectors/ad";
import { watch } from "@/store/session";
import type { Action, RootState } from "@/store/types";
import {
  INFO_CLOSE_AD_COMPLETE,
  INFO_CLOSE_MODAL_ANALYTICS,
  INFO_CLOSE_OVERLAY,
  INFO_OPEN_ADD_DOC,
  INFO_OPEN_SEARCH_CAR,
  INFO_SAVE_DOC_ANALYTICS,
  InfoMode,
} from "../types";

const PAUSE_MS = 500;

const hasDocuments = (state: RootState) => !isEmpty(slTargetAd(state).data?.documents);

/** After the notice that an ad was created, its documents are asked for unless it has some. */
export const onCloseAdComplete: Action = (params, func) => async (dispatch, getState) => {
  const isSameUser = watch(getState);
  const isDone = hasDocuments(getState());
  const { car_id } = slTargetAd(getState());
  dispatch({ type: INFO_CLOSE_AD_COMPLETE });
  if (isDone) {
    await dispatch(func.adsubmission.finish(params, func));
    return;
  }
  await sleep(PAUSE_MS);
  // Meanwhile a push message may have led to another ad, whose documents they would become.
  if (!isSameUser() || slTargetAd(getState()).car_id !== car_id) return;
  dispatch({ type: INFO_OPEN_ADD_DOC, payload: { mod: InfoMode.adAddDoc, option: overContext } });
};

/** The seller wants to look for another car. */
export const onOpenSearchAuto: Action = (params, func) => async (dispatch) => {
  dispatch({ type: INFO_OPEN_SEARCH_CAR });
  await dispatch(func.adsubmission.finish(params, func));
};

export const onSaveDoc: Action = (_params, func) => async (dispatch, getState) => {
  const { isEdit } = getState().ad;
  dispatch({ type: INFO_CLOSE_OVERLAY });
  dispatch({ type: INFO_SAVE_DOC_ANALYTICS, payload: { isEdit } });
  const callback = () => void dispatch(func.adsubmission.finish({}, func));
  await dispatch(func.adsubmission.onSaveDoc({ callback }, func));
};

export const onCloseAdDoc: Action = (params, func) => async (dispatch, getState) => {
  const { isEdit } = getState().ad;
  dispatch({ type: INFO_CLOSE_OVERLAY });
  dispatch({ type: INFO_CLOSE_MODAL_ANALYTICS, payload: { isEdit } });
  // However he leaves, the moderators get the documents that are there.
  await dispatch(func.adsubmission.onSendUnsent(params, func));
  await dispatch(func.adsubmission.finish(params, func));
};

type Wizard = MethodRegistry["adsubmission"];

export const onLoadDoc: Wizard["onLoadDoc"] = (upload, func) =>
  func.adsubmission.onLoadDoc({ ...upload, isPublish: true }, func);
export const onDeleteDoc: Wizard["onDeleteDoc"] = (doc, func) => func.adsubmission.onDeleteDoc(doc, func);
export const onOpenGallery: Wizard["onOpenGallery"] = (gallery, func) => func.adsubmission.onOpenGallery(gallery, func);

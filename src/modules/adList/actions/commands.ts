import { ClientTokenType, errorsOf, type Id, isRequestFailure, RestV2 } from "@/api";
import { notices } from "@/feature/notices";
import { I } from "@/library/I";
import { log } from "@/library/log";
import { Toast } from "@/library/Toast";
import { sleep } from "@/library/Utils/timing";
import { INFOCAR_SHOW_TOAST } from "@/modules/infocar/types";
import { watch } from "@/store/session";
import type { Action, Operation } from "@/store/types";
import {
  AD_LIST_CLOSE_INFO_AD,
  AD_LIST_DELETE_CAR,
  AD_LIST_DELETE_CAR_FALID,
  AD_LIST_DELETE_CAR_SUCCESS,
  AD_LIST_PUBLISH,
  AD_LIST_PUBLISH_FAILD,
  AD_LIST_PUBLISH_SUCCESS,
  AD_LIST_UNPUBLISH,
  AD_LIST_UNPUBLISH_FAILD,
  AD_LIST_UNPUBLISH_SUCCESS,
} from "../types";
import { onUpdateAd } from "./loading";

const tokens = [ClientTokenType.JWT];
export const { tellFailure } = notices(INFOCAR_SHOW_TOAST);

interface AdCommand {
  id: Id;
  /** Told that it is done. */
  callback?(): void;
}

/** Offers the ad on the market again. */
export const onSendModeration: Action<AdCommand> =
  ({ id, callback }, func) =>
  async (dispatch, getState) => {
    log("@func", "adList.onSendModeration", id);
    // A call that outlasts its user fails, too: nobody else is told.
    const isSameUser = watch(getState);
    dispatch({ type: AD_LIST_PUBLISH });
    try {
      await RestV2.request("adPublish", { car_id: id, tokens });
    } catch {
      dispatch({ type: AD_LIST_PUBLISH_FAILD });
      if (isSameUser())
        dispatch(tellFailure("Не удалось отправить объявление на модерацию. Попробуйте отправить еще раз."));
      return;
    }
    dispatch({ type: AD_LIST_PUBLISH_SUCCESS, payload: { id } });
    void dispatch(onUpdateAd({ carId: id }, func));
    callback?.();
  };

/** `type` is the code of the reason; `msg` the user's own words. */
export const onUnpublishAd: Action<AdCommand & { type: string; msg?: string }> =
  ({ id, type, msg, callback }, func) =>
  async (dispatch, getState) => {
    log("@func", "adList.onUnpublishAd", id, type);
    const isSameUser = watch(getState);
    dispatch({ type: AD_LIST_UNPUBLISH });
    try {
      const message = type === "other" ? msg : undefined;
      await RestV2.request("adUnpublish", { car_id: id, reason_code: type, message, tokens });
    } catch {
      dispatch({ type: AD_LIST_UNPUBLISH_FAILD });
      if (isSameUser()) dispatch(tellFailure("Не удалось снять объявление с публикации. Попробуйте еще раз."));
      return;
    }
    dispatch({ type: AD_LIST_UNPUBLISH_SUCCESS, payload: { id } });
    void dispatch(onUpdateAd({ carId: id }, func));
    callback?.();
  };

/** It was deleted on another device, or by an earlier press whose answer was lost. */
const isGone = (error: unknown) => isRequestFailure(error) && error.status === 404 && errorsOf(error).length > 0;

const remove =
  (id: Id): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const isSameUser = watch(getState);
    dispatch({ type: AD_LIST_DELETE_CAR });
    try {
      await RestV2.request("adDeleteCar", { car_id: id, tokens });
    } catch (error) {
      if (!isGone(error)) {
        dispatch({ type: AD_LIST_DELETE_CAR_FALID });
        if (isSameUser()) dispatch(tellFailure("Не удалось удалить объявление. Попробуйте еще раз."));
        return;
      }
    }
    dispatch({ type: AD_LIST_DELETE_CAR_SUCCESS, payload: { id } });
    // By now the card may show another car.
    if (getState().searcher.openCar.id === Number(id)) dispatch({ type: AD_LIST_CLOSE_INFO_AD });
  };

/** The sheet with the button has to be gone first. */
const SHEET_MS = 800;

export const onDeleteAd: Action<{ id: Id }> =
  ({ id }) =>
  async (dispatch, getState) => {
    log("@func", "adList.onDeleteAd", id);
    const isWanted = watch(getState, { screen: true });
    await sleep(SHEET_MS);
    if (!isWanted()) return;
    Toast.alert({
      title: I.text("Вы уверены, что хотите удалить это объявление?"),
      message: I.text("Это действие нельзя будет отменить"),
      buttons: [
        { text: I.text("Удалить"), style: "destructive", onPress: () => void dispatch(remove(id)) },
        { text: I.text("Отмена"), style: "cancel" },
      ],
      options: { cancelable: false },
      typeIos: "alert",
    });
  };

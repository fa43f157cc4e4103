import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { PlaceApp } from "@/library/constants/places";
import { I } from "@/library/I";
import { Toast } from "@/library/Toast";
import { record, text } from "@/library/Utils/shapes";
import { Analytics } from "@/services/Analytics";
import { Deeplink } from "@/services/Deeplink";
import { watch } from "@/store/session";
import type { Action } from "@/store/types";
import { PROFILE_NEW_AD, PROFILE_OPEN_AD_SUBMISSION } from "../types";

const Named = record({}, { name: text });
const Draft = record({}, { brand: Named, model: Named, regNumberMask: text, vin: text });

function describe(data: unknown): string {
  const { brand, model, regNumberMask, vin = "" } = Draft(data) ?? {};
  const names = [brand?.name, model?.name].filter(Boolean);
  if (names.length > 0) return `для ${names.join(" ")}`;
  return regNumberMask ? `для авто с Госномером ${regNumberMask}` : `для авто с VIN ${vin}`;
}

const PATIENCE_MS = 1000;

/** Begins an ad, or goes on with the one that the user has left unfinished. */
export const onOpenAdSubmission: Action<{ from?: string }> = (params, func) => async (dispatch, getState) => {
  const onSuccess = () => dispatch(onOpenAdSubmission(params, func));
  if (dispatch(func.entername.askName({ required: false, onSuccess }, func))) return;
  // The ad may have been published on another device.
  const isWanted = watch(getState, { screen: true });
  const { car_id: carId } = getState().ad.targetInfoAd;
  if (carId) await dispatch(func.adsubmission.onRefresh({ carId, patience: PATIENCE_MS }, func));
  if (!isWanted()) return;
  const { step, isEdit, targetInfoAd } = getState().ad;
  const open = (isNew: boolean) =>
    void dispatch({ type: PROFILE_OPEN_AD_SUBMISSION, payload: { isEdit, isNew, from: params.from } });
  if (!step) {
    open(true);
    return;
  }
  Toast.alert({
    title: I.text("Хотите продолжить старое объявление?"),
    message: I.text(`Вы уже начали создавать объявление ${describe(targetInfoAd.data)}`),
    buttons: [
      {
        text: I.text("Создать новое"),
        onPress: () => {
          dispatch({ type: PROFILE_NEW_AD });
          open(true);
        },
      },
      { text: I.text("Продолжить"), style: "cancel", onPress: () => open(false) },
    ],
    options: { cancelable: true },
    typeIos: "alert",
  });
};

export const onPressBtnAdSubmission: Action = () => async () => {
  Analytics.customEvent(ANALYTICS_EVENT_TYPE.PROFILE_OPEN_SELL_AUTO, {});
  await Deeplink.onLinking(`${Deeplink.links().OPEN_ADSUBMISSION}?from=${PlaceApp.profile}`);
};

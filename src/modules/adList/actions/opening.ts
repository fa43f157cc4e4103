import type { Id } from "@/api";
import type { Link } from "@/feature";
import { PlaceApp } from "@/library/constants/places";
import { log } from "@/library/log";
import { sleep } from "@/library/Utils/timing";
import { Config } from "@/services/Config";
import { Deeplink } from "@/services/Deeplink";
import { Navigation } from "@/services/Navigation";
import { Platform } from "@/services/Platform";
import { watch } from "@/store/session";
import type { Action } from "@/store/types";
import { AD_LIST_INIT_DEEPLINK, AD_LIST_OPEN_AD_EDIT, AD_LIST_OPEN_INFO_CAR, AD_LIST_OPEN_SCREEN } from "../types";
import { tellFailure } from "./commands";
import { onUpdateAd } from "./loading";

export const openScreen: Action = () => async (dispatch) => {
  const shown = Navigation.getTargetScreen();
  if (shown && shown !== "adList") dispatch({ type: AD_LIST_OPEN_SCREEN });
};

/** Without the `uuid` the card would not know which car it shows. */
export const onOpenAd: Action<{ id: Id; uuid?: string }> =
  ({ id, uuid }) =>
  async (dispatch, getState) => {
    const known = uuid ?? getState().ad.cars[id]?.data?.uuid;
    dispatch({ type: AD_LIST_OPEN_INFO_CAR, payload: { car_id: id, uuid: known } });
  };

/** A link leads to the list, or to the ad whose number it ends with. A guest signs in first: others have other ads. */
export const onInitDeeplink: Action<Link> =
  ({ infoUrl }, func) =>
  async (dispatch) => {
    const id = Number(infoUrl.ending);
    const onSuccess = () => void dispatch(onOpenAd({ id }, func));
    if (id > 0) await dispatch(func.kavoid.onExecuteWithAuthCheck({ onSuccess }, func));
    else dispatch({ type: AD_LIST_INIT_DEEPLINK });
  };

/** On iOS a screen can't open while the one before it still closes. */
const PAUSE_MS = 700;

/** Opens the wizard on an ad. */
export const onOpenEditForm: Action<{ id: Id }> =
  ({ id }, func) =>
  async (dispatch, getState) => {
    log("@func", "adList.onOpenEditForm", id);
    const isWanted = watch(getState, { screen: true });
    // A link leads to ads that the list hasn't come to.
    if (!getState().ad.cars[id]) await dispatch(onUpdateAd({ carId: id }, func));
    if (Platform.PlatformType.isIos) await sleep(PAUSE_MS);
    if (!isWanted()) return;
    const { isEdit, cars } = getState().ad;
    const { [id]: targetAd } = cars;
    if (targetAd) dispatch({ type: AD_LIST_OPEN_AD_EDIT, payload: { targetAd, isEdit } });
    else dispatch(tellFailure("Не удалось загрузить объявление. Попробуйте ещё раз."));
  };

export const onOpenAdsubmission: Action = () => () =>
  Deeplink.onLinking(`${Deeplink.links().OPEN_ADSUBMISSION}?from=${PlaceApp.adList}`);

/** For who has just seen the other ways to sell a car: they aren't offered again. */
export const onOpenAdsubmissionOnActiveBuyout: Action = () => () =>
  Deeplink.onLinking(`${Config.config.deeplink.link.adsubmission}?is_show_onboarding=false`, { from: PlaceApp.adList });

export const onOpenBuyout: Action = () => async () => {
  const { carBuybackLanding } = Config.config.deeplink.link;
  if (carBuybackLanding) await Deeplink.onLinking(carBuybackLanding);
};

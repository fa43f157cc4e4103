import { isShown, type Link, linkText } from "@/feature";
import { log } from "@/library/log";
import { isEmpty } from "@/library/Utils/objects";
import { Navigation } from "@/services/Navigation";
import type { Action } from "@/store/types";
import { INFO_CAR_OPEN_SIMILAR_CAR, INFOCAR_OPEN_AD, INFOCAR_OPEN_FROM_DEEPLINK } from "../types";

/** A chat that is begun on this card comes over it. */
const keepCardUnderChat = () => Navigation.setScheme("chat.infocar", "listcar");

/** The last part of the link is the car. */
export const onInitDeeplink: Action<Link> = (link, func) => async (dispatch, getState) => {
  const { ending: uuid } = link.infoUrl;
  log("@func", "infocar.onInitDeeplink", uuid);
  if (!uuid) return;
  // An open card stays, and shows the other car.
  const isInPlace = isShown("infocar");
  dispatch({ type: INFOCAR_OPEN_FROM_DEEPLINK, payload: { uuid, typeOpen: linkText(link, "type") } });
  keepCardUnderChat();
  // The card's offers stand above its photos, and would move them when they come later.
  if (isEmpty(getState().dictionaries.constantsSupport)) void dispatch(func.filter.onLoadDictionaryList({}, func));
  if (isInPlace) await dispatch(func.infocar.onLoadInfo({}, func));
};

/** Shows the user his ad as buyers see it. */
export const openAdInMarket: Action<{ uuid: string }> =
  ({ uuid }) =>
  async (dispatch) => {
    log("@func", "infocar.openAdInMarket", uuid);
    dispatch({ type: INFOCAR_OPEN_AD, payload: { id: uuid } });
    keepCardUnderChat();
  };

/** The similar car takes the place of the one on the card. */
export const onOpenCarSimilar: Action<{ idCar: string }> =
  ({ idCar }, func) =>
  async (dispatch, getState) => {
    const targetCar = getState().searcher.infoSimilarCars[idCar];
    dispatch({ type: INFO_CAR_OPEN_SIMILAR_CAR, payload: { id: idCar, idCar, targetCar } });
    await dispatch(func.infocar.onLoadInfo({}, func));
  };

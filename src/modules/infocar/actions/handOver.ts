import { PlaceApp } from "@/library/constants/places";
import { log } from "@/library/log";
import { Clickstream, type DataItem } from "@/services/Clickstream";
import type { Action } from "@/store/types";
import { carOfPress, isSameCar } from "../shown";

export const onFavorites: Action<{ id?: number; uuid: string; isFavorites: boolean }> =
  ({ id, uuid, isFavorites }, func) =>
  async (dispatch, getState) => {
    log("@func", "infocar.onFavorites", id, isFavorites);
    const info = carOfPress(getState());
    if (id === undefined || !isSameCar(info?.uuid, uuid)) return;
    const heart = { id, uuid, label: "from_card" };
    if (isFavorites) await dispatch(func.favorites.onDelFavorites(heart, func));
    else await dispatch(func.favorites.onAddFavorites({ ...heart, info }, func));
  };

export const onOpenPromo: Action<{ uri?: string | null; id?: string }> =
  ({ uri, id }, func) =>
  async (dispatch) => {
    if (uri) await dispatch(func.search.onOpenPromo({ uri, id, label: PlaceApp.infocar }, func));
  };

export const onOpenCarSelect: Action = (_params, func) => (dispatch) =>
  dispatch(func.listcar.onOpenCarSelect({}, func));

export const onSendClickStream: Action<{ event: string; params: DataItem[] }> =
  ({ event, params }) =>
  async () => {
    log("@func", "infocar.onSendClickStream", event);
    Clickstream.onSendCustomEvent(event, params);
  };

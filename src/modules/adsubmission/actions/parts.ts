import type { Id } from "@/api";
import { log } from "@/library/log";
import type { Action } from "@/store/types";
import { readNumber } from "../fields";
import { slEntered } from "../selectors";
import type { AdPhoto } from "../types";
import { savePart, update } from "./saving";

/** Saves the equipment as it is ticked. */
export const onSaveOption: Action = (_params, func) => async (dispatch, getState) =>
  dispatch(savePart("option", { option_groups: slEntered(getState()).option_groups ?? [] }, func));

export const onSaveRegion: Action<{ id: Id; title: string }> = ({ id, title }, func) =>
  savePart("city", { city: { id: Number(id), name: title } }, func);

export const onSavePrice: Action<{ price: number | string }> = ({ price }, func) =>
  savePart("price", { price: readNumber(price) }, func);

/** Of a photo only what the server has is kept: the file on this device may be gone tomorrow. */
export const onSavePhoto: Action<{ photos: readonly AdPhoto[] }> = ({ photos }, func) => {
  log("@func", "adsubmission.onSavePhoto", photos.length);
  const images = photos.map(({ uuid, urls, filename }) => ({ uuid, urls, filename }));
  return savePart("photo", { images }, func);
};

export const onSaveDescription: Action<{ description: string }> = ({ description }, func) =>
  savePart("description", { description }, func);

export const onSaveMessage: Action<{ message: string }> = (data, func) => update({ data }, func);

import type { Id } from "@/api";
import { log } from "@/library/log";
import { isFalsy } from "@/library/Utils/guards";
import { isEmpty } from "@/library/Utils/objects";
import type { MethodRegistry } from "@/store/methods";
import type { Action, Operation, RootState } from "@/store/types";
import { groupOptions, isSameAd, listOptions } from "../entries";
import { readNumber } from "../fields";
import { slDraft, slEntered } from "../selectors";
import { ADSUBMISSION_UPDATE_STEP, type AdData, AdLastStep, type AdPhoto, type AdWizardStep } from "../types";
import { isFurther } from "../wizard";
import { onEnter, onSetCarEditFields, update } from "./saving";

/** What comes after each part of an ad, what the server is told of that, and by what it sees that this is still missing. */
const ROAD = {
  data: { step: "option", lastStep: AdLastStep.OPTIONS, next: "option_groups" },
  option: { step: "city", lastStep: AdLastStep.CITY, next: "city" },
  city: { step: "price", lastStep: AdLastStep.PRICE, next: "price" },
  price: { step: "photo", lastStep: AdLastStep.PHOTO, next: "images" },
  photo: { step: "description", lastStep: AdLastStep.DESCRIPTION, next: "description" },
  description: { step: "preview", lastStep: AdLastStep.PREVIEW, next: "description" },
} satisfies Partial<Record<AdWizardStep, { step: AdWizardStep; lastStep: AdLastStep; next: keyof AdData }>>;

/** Every save sends a list of options and of photos: an empty one says nothing, unlike an empty description. */
const isMissing = (value: unknown) => value !== "" && (isFalsy(value) || isEmpty(value));

/** Saves one part of the ad. A new ad then goes on; in one that is edited the remarks on these fields are done with. */
export const savePart =
  (part: keyof typeof ROAD, data: AdData, fields: string[], func: MethodRegistry): Operation =>
  (dispatch, getState) => {
    const { step, lastStep, next } = ROAD[part];
    const { ad } = getState();
    const { [next]: known } = slDraft(getState());
    void dispatch(update({ data, lastStep: isMissing(known) ? lastStep : undefined }, func));
    if (!ad.isEdit && !isFurther(ad.step, part)) dispatch({ type: ADSUBMISSION_UPDATE_STEP, payload: { step } });
    void dispatch(onSetCarEditFields({ keyList: fields }, func));
  };

/** The same for a part of which an edited ad is saved only when it has changed. */
const saveChanged =
  (part: keyof typeof ROAD, data: AdData, func: MethodRegistry): Operation =>
  (dispatch, getState) => {
    const draft = slDraft(getState());
    if (!getState().ad.isEdit || !isSameAd({ data: draft }, { data: { ...draft, ...data } }))
      dispatch(savePart(part, data, Object.keys(data), func));
  };

/** The ticked equipment. What the catalogue doesn't have, or hasn't yet, stays as the ad has it. */
function readOptions(state: RootState, ids: string[]): AdData["option_groups"] {
  const known = new Map(listOptions(slEntered(state).option_groups).map((option) => [String(option.id), option]));
  const chosen = ids.flatMap((id) => {
    const option = state.dictionaries.adsubmissionFieldValues.options?.[id];
    if (!option) return known.get(id) ?? [];
    const group = { id: Number(option.group_id), name: String(option.group_name) };
    return { id: Number(id), name: option.name ?? "", group };
  });
  return groupOptions(chosen);
}

/** Keeps the ticked equipment until it is saved. */
export const onTickOptions: Action<{ ids: string[] }> =
  ({ ids }, func) =>
  async (dispatch, getState) =>
    void dispatch(onEnter({ data: { option_groups: readOptions(getState(), ids) } }, func));

/** `selection` has the ticked equipment by its ids. */
export const onSaveOption: Action<{ selection: Record<string, unknown> }> =
  ({ selection }, func) =>
  async (dispatch, getState) => {
    const ids = Object.keys(selection).filter((id) => selection[id]);
    dispatch(savePart("option", { option_groups: readOptions(getState(), ids) }, ["option_groups"], func));
  };

export const onSaveRegion: Action<{ id: Id; title: string }> =
  ({ id, title }, func) =>
  async (dispatch) =>
    void dispatch(saveChanged("city", { city: { id: Number(id), name: title } }, func));

export const onSavePrice: Action<{ price: number | string }> =
  ({ price }, func) =>
  async (dispatch) =>
    void dispatch(saveChanged("price", { price: readNumber(price) }, func));

/** Of a photo only what the server has is kept: the file on this device may be gone tomorrow. */
export const onSavePhoto: Action<{ photos: readonly AdPhoto[] }> =
  ({ photos }, func) =>
  async (dispatch) => {
    log("@func", "adsubmission.onSavePhoto", photos.length);
    const images = photos.map(({ uuid, urls, filename }) => ({ uuid, urls, filename }));
    dispatch(savePart("photo", { images }, ["images"], func));
  };

export const onSaveDescription: Action<{ description: string }> =
  ({ description }, func) =>
  async (dispatch) =>
    void dispatch(saveChanged("description", { description }, func));

export const onSaveMessage: Action<{ message: string }> = (data, func) => update({ data }, func);

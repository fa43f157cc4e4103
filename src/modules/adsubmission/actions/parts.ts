import type { Id } from "@/api";
import { log } from "@/library/log";
import { groupBy } from "@/library/Utils/lists";
import type { MethodRegistry } from "@/store/methods";
import { slTargetAd } from "@/store/selectors/ad";
import type { Action, Operation, RootState } from "@/store/types";
import { isSameAd } from "../entries";
import { readNumber } from "../fields";
import { slEntered } from "../selectors";
import { ADSUBMISSION_UPDATE_STEP, type AdData, AdLastStep, type AdPhoto, type AdWizardStep } from "../types";
import { isFurther } from "../wizard";
import { onEnter, onSetCarEditFields, update } from "./saving";

/** What comes after each part of an ad, and what the server is told of that. */
const ROAD = {
  data: { step: "option", lastStep: AdLastStep.OPTIONS },
  option: { step: "city", lastStep: AdLastStep.CITY },
  city: { step: "price", lastStep: AdLastStep.PRICE },
  price: { step: "photo", lastStep: AdLastStep.PHOTO },
  photo: { step: "description", lastStep: AdLastStep.DESCRIPTION },
  description: { step: "preview", lastStep: AdLastStep.PREVIEW },
} satisfies Partial<Record<AdWizardStep, { step: AdWizardStep; lastStep: AdLastStep }>>;

/**
 * Saves one part of the ad. A new ad then goes on. In one that is edited the remarks on these fields are done with, and
 * nothing is saved that hasn't changed.
 */
export const savePart =
  (part: keyof typeof ROAD, data: AdData, fields: string[], func: MethodRegistry): Operation =>
  (dispatch, getState) => {
    const { step, lastStep } = ROAD[part];
    const { ad } = getState();
    const { data: draft } = slTargetAd(getState());
    if (ad.isEdit && isSameAd({ data: draft }, { data: { ...draft, ...data } })) return;
    const isNext = !ad.isEdit && !isFurther(ad.step, part);
    void dispatch(update({ data, lastStep: isNext ? lastStep : undefined }, func));
    if (isNext) dispatch({ type: ADSUBMISSION_UPDATE_STEP, payload: { step } });
    void dispatch(onSetCarEditFields({ keyList: fields }, func));
  };

const byId = (first: { id: number }, second: { id: number }) => first.id - second.id;

/** The ticked equipment in its groups. What the catalogue doesn't have, or hasn't yet, stays as the ad has it. */
function groupOptions(state: RootState, ids: string[]): NonNullable<AdData["option_groups"]> {
  const known = new Map(
    (slEntered(state).option_groups ?? []).flatMap((group) =>
      (group.options ?? []).map((option) => [String(option.id), { ...option, group }]),
    ),
  );
  const chosen = ids.flatMap((id) => {
    const option = state.dictionaries.adsubmissionFieldValues.options?.[id];
    if (!option) return known.get(id) ?? [];
    const group = { id: Number(option.group_id), name: String(option.group_name) };
    return { id: Number(id), name: option.name ?? "", group };
  });
  return [...groupBy(chosen, ({ group }) => group.id)]
    .map(([id, options]) => ({
      id,
      name: options[0].group.name,
      options: options.map((option) => ({ id: option.id, name: option.name })).sort(byId),
    }))
    .sort(byId);
}

/** Keeps the ticked equipment until it is saved. */
export const onTickOptions: Action<{ ids: string[] }> =
  ({ ids }, func) =>
  async (dispatch, getState) =>
    void dispatch(onEnter({ data: { option_groups: groupOptions(getState(), ids) } }, func));

/** `selection` has the ticked equipment by its ids. */
export const onSaveOption: Action<{ selection: Record<string, unknown> }> =
  ({ selection }, func) =>
  async (dispatch, getState) => {
    const ids = Object.keys(selection).filter((id) => selection[id]);
    dispatch(savePart("option", { option_groups: groupOptions(getState(), ids) }, ["option_groups"], func));
  };

export const onSaveRegion: Action<{ id: Id; title: string }> =
  ({ id, title }, func) =>
  async (dispatch) =>
    void dispatch(savePart("city", { city: { id: Number(id), name: title } }, ["city"], func));

export const onSavePrice: Action<{ price: number | string }> =
  ({ price }, func) =>
  async (dispatch) =>
    void dispatch(savePart("price", { price: readNumber(price) }, ["price"], func));

/** Of a photo only what the server has is kept: the file on this device may be gone tomorrow. */
export const onSavePhoto: Action<{ photos: readonly AdPhoto[] }> =
  ({ photos }, func) =>
  async (dispatch) => {
    log("@func", "adsubmission.onSavePhoto", photos.length);
    const images = photos.map(({ uuid, urls, filename }) => ({ uuid, urls, filename }));
    dispatch(savePart("photo", { images }, [], func));
  };

export const onSaveDescription: Action<{ description: string }> =
  ({ description }, func) =>
  async (dispatch) =>
    void dispatch(savePart("description", { description }, ["description"], func));

export const onSaveMessage: Action<{ message: string }> = (data, func) => update({ data }, func);

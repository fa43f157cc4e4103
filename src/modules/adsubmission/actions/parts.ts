import type { Id } from "@/api";
import { log } from "@/library/log";
import { groupBy } from "@/library/Utils/lists";
import type { MethodRegistry } from "@/store/methods";
import type { Action, Operation, RootState } from "@/store/types";
import { readNumber } from "../fields";
import { slDraft } from "../selectors";
import { ADSUBMISSION_UPDATE_STEP, type AdData, AdLastStep, type AdPhoto, type AdWizardStep } from "../types";
import { onSearchRegion } from "./catalogues";
import { onSetCarEditFields, update } from "./saving";

interface Next {
  step: AdWizardStep;
  /** What the server is told as long as the ad has never had that part. */
  lastStep: AdLastStep;
  isMissing(ad: AdData): boolean;
}

/** What comes after each part of an ad. */
const ROAD = {
  data: { step: "option", lastStep: AdLastStep.OPTIONS, isMissing: (ad) => !ad.option_groups },
  option: { step: "city", lastStep: AdLastStep.CITY, isMissing: (ad) => !ad.city },
  city: { step: "price", lastStep: AdLastStep.PRICE, isMissing: (ad) => !ad.price },
  price: { step: "photo", lastStep: AdLastStep.PHOTO, isMissing: (ad) => !ad.images },
  photo: {
    step: "description",
    lastStep: AdLastStep.DESCRIPTION,
    isMissing: ({ description }) => description === undefined,
  },
  description: {
    step: "preview",
    lastStep: AdLastStep.PREVIEW,
    isMissing: ({ description }) => description === undefined,
  },
} satisfies Partial<Record<AdWizardStep, Next>>;

/** Saves one part of the ad. A new ad then goes on; in one that is edited the remarks on these fields are done with. */
export const savePart =
  (part: keyof typeof ROAD, data: Partial<AdData>, fields: string[], func: MethodRegistry): Operation =>
  (dispatch, getState) => {
    const next: Next = ROAD[part];
    const { ad } = getState();
    const isMissing = next.isMissing(slDraft(getState()));
    void dispatch(update({ data, lastStep: isMissing ? next.lastStep : undefined }, func));
    if (!ad.isEdit && ad.step === part) {
      dispatch({ type: ADSUBMISSION_UPDATE_STEP, payload: { step: next.step } });
      if (next.step === "city") void dispatch(onSearchRegion({}, func));
    }
    void dispatch(onSetCarEditFields({ keyList: fields }, func));
  };

const byId = (first: { id: number }, second: { id: number }) => first.id - second.id;

/** The ticked equipment in its groups. What the catalogue doesn't have, or hasn't yet, stays as the ad has it. */
function groupOptions(state: RootState, ids: string[]): NonNullable<AdData["option_groups"]> {
  const known = new Map(
    (slDraft(state).option_groups ?? []).flatMap((group) =>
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

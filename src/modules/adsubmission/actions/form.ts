import type { Action, RootState } from "@/store/types";
import { findField, readChoice, readNumber } from "../fields";
import { listYears, slAdFormInitValues, slDraft } from "../selectors";
import { ADSUBMISSION_UPDATE_STEP, ADSUBMISSION_UPDATE_TYPE_DATA, type AdData } from "../types";
import type { PickerItem } from "../wizard";
import { loadGenerationsCatalog, loadModelsCatalog } from "./catalogues";
import { savePart } from "./parts";
import { onSetCarEditFields, putDraft, update } from "./saving";

const FIRST_YEAR = 1999;

interface Selection {
  /** Of the form; others are passed over. */
  field: string;
  /** Nothing clears the field. */
  value?: unknown;
  /** Gets what the field that depends on this one may keep: of a model and a brand nothing, of a generation its years. */
  callback?(kept: PickerItem[]): void;
}

/**
 * Keeps a value of the form. Call it at every change, without a pause: what comes later might find another car in the
 * wizard, or miss the save.
 */
export const onSelectValue: Action<Selection> =
  ({ field, value, callback }, func) =>
  async (dispatch) => {
    const asked = findField(field);
    if (!asked) return;
    const choice = readChoice(value);
    void dispatch(update({ data: asked.keep(choice), isServer: false }, func));
    if (field === "stateStatus" && !choice.isNotValid) {
      void dispatch(onSetCarEditFields({ keyList: ["condition"] }, func));
    }
    if (field === "brand" && choice.id) void dispatch(loadModelsCatalog({ brandId: choice.id }, func));
    if (field === "model" && choice.id) void dispatch(loadGenerationsCatalog({ modelId: choice.id }, func));
    const hasYears = field === "generation" && Number(choice.id) > 0;
    callback?.(hasYears ? listYears(choice.start_year || FIRST_YEAR, choice.end_year) : []);
  };

/** The values of the form that the ad doesn't have yet. */
function readNews(state: RootState, values: Record<string, unknown>): Partial<AdData> {
  const known: Record<string, unknown> = slAdFormInitValues(state);
  const read = (value: unknown) => {
    const { id: chosen, value: written = "" } = readChoice(value);
    return String(chosen ?? readNumber(written));
  };
  const news = Object.entries(values).flatMap(([field, value]) =>
    value && read(value) !== read(known[field]) ? (findField(field)?.keep(readChoice(value)) ?? []) : [],
  );
  return Object.assign({}, ...news);
}

/** Saves the form as it stands. */
export const onSaveFormData: Action<{ values: Record<string, unknown> }> =
  ({ values }, func) =>
  async (dispatch, getState) =>
    void dispatch(savePart("data", readNews(getState(), values), [...Object.keys(values), "folder"], func));

/** Gives up what was changed since the last save of the ad that is edited. */
export const onRebootInfoAd: Action = () => async (dispatch, getState) => {
  const { isEdit, targetEditAd, cars, unsent } = getState().ad;
  const { car_id = "" } = targetEditAd;
  const { [car_id]: saved } = cars;
  if (isEdit && saved) dispatch(putDraft({ ...saved, data: unsent[car_id]?.data ?? saved.data }));
};

/** Loads the lists from which the brand and the model of the ad come, and the years that they are sold with. */
export const onInitFormDictionaries: Action = (_params, func) => async (dispatch, getState) => {
  const read = (): AdData => slDraft(getState());
  const put = (data: Partial<AdData>) => void dispatch(update({ data, isServer: false }, func));
  const { brand, model } = read();
  if (brand?.id) {
    const callback = () => {
      const { model: chosen } = read();
      const known = chosen && getState().dictionaries.models[chosen.id];
      if (known) put({ model: { ...chosen, ...Years(known) } });
    };
    void dispatch(loadModelsCatalog({ brandId: brand.id, callback }, func));
  }
  if (model?.id) {
    const callback = () => {
      const { folder } = read();
      const known = folder?.id && getState().dictionaries.generations[folder.id];
      if (known) put({ modification: { ...folder, ...Years(known) } });
    };
    void dispatch(loadGenerationsCatalog({ modelId: model.id, callback }, func));
  }
};
const Years = (known: object) => {
  const { start_year, end_year } = readChoice(known);
  return { start_year, end_year };
};

const GOOD = { id: "GOOD", title: "Хорошее" };

/** Takes what the check has found, or leaves the form to the user. */
export const onPreFillForm: Action<{ type: "manually" | "auto" }> =
  ({ type }, func) =>
  async (dispatch, getState) => {
    dispatch({ type: ADSUBMISSION_UPDATE_STEP, payload: { step: "data" } });
    dispatch({ type: ADSUBMISSION_UPDATE_TYPE_DATA, payload: { isTypeAuto: type === "auto" } });
    const { condition } = slDraft(getState());
    if (type === "manually" && !condition) {
      void dispatch(onSelectValue({ field: "stateStatus", value: GOOD }, func));
    }
    void dispatch(onInitFormDictionaries({}, func));
  };

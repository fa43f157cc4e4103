import type { Action } from "@/store/types";
import { FORM_FIELDS, findField, readChoice } from "../fields";
import { listYears, slDraft, slEntered } from "../selectors";
import { ADSUBMISSION_UPDATE_STEP, ADSUBMISSION_UPDATE_TYPE_DATA } from "../types";
import type { PickerItem } from "../wizard";
import { loadGenerationsCatalog, loadModelsCatalog } from "./catalogues";
import { onEnter, onSetCarEditFields, savePart, update } from "./saving";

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
    void dispatch(onEnter({ data: asked.keep(choice) }, func));
    if (field === "brand" && choice.id) void dispatch(loadModelsCatalog({ brandId: choice.id }, func));
    if (field === "model" && choice.id) void dispatch(loadGenerationsCatalog({ modelId: choice.id }, func));
    const hasYears = field === "generation" && Number(choice.id) > 0;
    callback?.(hasYears ? listYears(choice.start_year || FIRST_YEAR, choice.end_year) : []);
  };

/** Saves the form as it stands. */
export const onSaveFormData: Action<{ values: Record<string, unknown> }> =
  ({ values }, func) =>
  async (dispatch, getState) => {
    const entered = slEntered(getState());
    const draft = slDraft(getState());
    const changed = FORM_FIELDS.filter(({ name }) => entered[name] !== draft[name]);
    const data = Object.fromEntries(changed.map(({ name }) => [name, entered[name]]));
    await dispatch(savePart("data", data, func, [...Object.keys(values), "folder", "condition"]));
  };

/** Saves the car's condition, which the preview asks for by itself. */
export const onSaveCondition: Action<{ value: unknown }> =
  ({ value }, func) =>
  async (dispatch) => {
    void dispatch(update({ data: findField("stateStatus")?.keep(readChoice(value)) }, func));
    void dispatch(onSetCarEditFields({ keyList: ["condition"] }, func));
  };

/** Loads the lists from which the model and the generation of the ad come. Resolves to whether the last one is there. */
export const onInitFormDictionaries: Action<object, Promise<boolean>> =
  (_params, func) => async (dispatch, getState) => {
    const { brand, model } = slEntered(getState());
    if (brand?.id) void dispatch(loadModelsCatalog({ brandId: brand.id }, func));
    return !model?.id || dispatch(loadGenerationsCatalog({ modelId: model.id }, func));
  };

const GOOD = { id: "GOOD", title: "Хорошее" };

/** Takes what the check has found, or leaves the form to the user. */
export const onPreFillForm: Action<{ type: "manually" | "auto" }> =
  ({ type }, func) =>
  async (dispatch, getState) => {
    dispatch({ type: ADSUBMISSION_UPDATE_STEP, payload: { step: "data" } });
    dispatch({ type: ADSUBMISSION_UPDATE_TYPE_DATA, payload: { isTypeAuto: type === "auto" } });
    const { condition } = slEntered(getState());
    if (type === "manually" && !condition) {
      void dispatch(onSelectValue({ field: "stateStatus", value: GOOD }, func));
    }
  };

import { RestV2 } from "@/api";
import { log } from "@/library/log";
import { isObject } from "@/library/Utils/guards";
import { arrayToMap } from "@/library/Utils/lists";
import { anything, flag, list, type Of, record, text } from "@/library/Utils/shapes";
import type { SupportConstant } from "@/store/slices";
import type { Action } from "@/store/types";
import { CHERY_LOAD_STRAPI, FILTER_LOAD_CONSTANTS, TESLA_LOAD_STRAPI } from "../types";

const LabelDiscounts = record(
  {},
  { label_code: text, is_active: flag, discounts: list(record({ model_name: text }, { discount: anything })) },
);
type LabelDiscounts = Of<typeof LabelDiscounts>;

const DISCOUNTS = "label.discount";

/** By label, and there by model. Of a label named twice the later entry counts. */
const readDiscounts = (data: readonly LabelDiscounts[]) =>
  Object.fromEntries(
    data
      .filter(({ is_active = true }) => is_active)
      .map(({ label_code = "", discounts = [] }) => [
        label_code,
        Object.fromEntries(discounts.map(({ model_name, discount }) => [model_name, discount])),
      ]),
  );

/** Texts, numbers and pages that the content service sets for the app. Resolves to whether they came. */
export const onLoadDictionaryList: Action<object, Promise<boolean>> = () => async (dispatch) => {
  try {
    const records = await RestV2.request("getDictionaryList");
    const constants = records.map(({ id, alias, label, value, ...others }) => ({
      id,
      alias,
      label,
      value: { ...(isObject(value) ? value : {}), ...others },
    }));
    const { [DISCOUNTS]: found, ...blocks } = arrayToMap<SupportConstant>(constants, "alias");
    const data = list(LabelDiscounts)(found?.value.data) ?? [];
    const discounts = { ...found, alias: DISCOUNTS, value: readDiscounts(data) };
    const payload = { blocks: { ...blocks, [DISCOUNTS]: discounts } };
    const find = (wanted: string) => records.find(({ alias }) => alias === wanted);
    dispatch({ type: FILTER_LOAD_CONSTANTS, payload });
    dispatch({ type: TESLA_LOAD_STRAPI, payload: { teslaLanding: find("landing.tesla") } });
    dispatch({ type: CHERY_LOAD_STRAPI, payload: { cheryLanding: find("landing.chery") } });
    return true;
  } catch (error) {
    log("filter.onLoadDictionaryList err", error);
    return false;
  }
};

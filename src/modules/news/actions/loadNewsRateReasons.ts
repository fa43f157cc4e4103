import { RestV2 } from "@/api";
import { list } from "@/library/Utils/shapes";
import type { Action } from "@/store/types";
import { Reason } from "../shapes";
import { NEWS_LOAD_REASONS_FAILD, NEWS_LOAD_REASONS_START, NEWS_LOAD_REASONS_SUCCESS } from "../types";

export const loadNewsRateReasons: Action = () => async (dispatch) => {
  dispatch({ type: NEWS_LOAD_REASONS_START });
  try {
    const { marks_reasons } = await RestV2.request("getDictionaries");
    dispatch({ type: NEWS_LOAD_REASONS_SUCCESS, payload: list(Reason)(marks_reasons) ?? [] });
  } catch {
    dispatch({ type: NEWS_LOAD_REASONS_FAILD });
  }
};

import { RestV2 } from "@/api";
import { DictionaryAlias } from "@/library/constants/dictionary";
import { log } from "@/library/log";
import type { Action } from "@/store/types";
import {
  ORDER_INFO_LOAD_LEGAL_TEXTS,
  ORDER_INFO_LOAD_LEGAL_TEXTS_FAILED,
  ORDER_INFO_LOAD_LEGAL_TEXTS_SUCCESS,
} from "../types";

const MOST_ATTEMPTS = 5;

/** Loads what an order shows besides its own data. */
export const onGetAddInfo: Action<{ attempts?: number }> =
  ({ attempts = 0 }, func) =>
  async (dispatch, getState) => {
    log("@func", "orderInfo.onGetAddInfo", attempts);
    if (attempts >= MOST_ATTEMPTS) return;
    dispatch({ type: ORDER_INFO_LOAD_LEGAL_TEXTS });
    try {
      if (!getState().dictionaries.constantsSupport[DictionaryAlias.AddOrderInfo]) {
        await dispatch(func.filter.onLoadDictionaryList({}, func));
      }
      const legalTexts = await RestV2.request("getLegalTexts");
      dispatch({ type: ORDER_INFO_LOAD_LEGAL_TEXTS_SUCCESS, payload: { legalTexts } });
    } catch (error) {
      log("@func", "orderInfo.onGetAddInfo err", error);
      dispatch({ type: ORDER_INFO_LOAD_LEGAL_TEXTS_FAILED });
      await dispatch(onGetAddInfo({ attempts: attempts + 1 }, func));
    }
  };

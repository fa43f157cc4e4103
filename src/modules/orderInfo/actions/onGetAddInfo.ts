import { RestV2 } from "@/api";
import { ask } from "@/feature/ask";
import { DictionaryAlias } from "@/library/constants/dictionary";
import { log } from "@/library/log";
import type { Action } from "@/store/types";
import { ORDER_INFO_LOAD_LEGAL_TEXTS } from "../types";

const MOST_ATTEMPTS = 5;

/** Loads what an order shows besides its own data. */
export const onGetAddInfo: Action<{ attempts?: number }> =
  ({ attempts = 0 }, func) =>
  async (dispatch, getState) => {
    log("@func", "orderInfo.onGetAddInfo", attempts);
    if (attempts >= MOST_ATTEMPTS) return;
    const load = async () => {
      if (!getState().dictionaries.constantsSupport[DictionaryAlias.AddOrderInfo]) {
        await dispatch(func.filter.onLoadDictionaryList({}, func));
      }
      return { legalTexts: await RestV2.request("getLegalTexts") };
    };
    const isThere = await dispatch(ask(ORDER_INFO_LOAD_LEGAL_TEXTS, load, "_FAILED"));
    if (!isThere) await dispatch(onGetAddInfo({ attempts: attempts + 1 }, func));
  };

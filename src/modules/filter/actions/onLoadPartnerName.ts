import { RestV2 } from "@/api";
import { log } from "@/library/log";
import { arrayToMap } from "@/library/Utils/lists";
import type { Action } from "@/store/types";
import { FILTER_LOAD_PARNERS_NAME } from "../types";

export const onLoadPartnerName: Action = () => async (dispatch) => {
  try {
    const { items } = await RestV2.request("getPartners");
    dispatch({ type: FILTER_LOAD_PARNERS_NAME, payload: { partners: arrayToMap(items, "name") } });
  } catch (error) {
    log("@func", "filter.onLoadPartnerName err", error);
  }
};

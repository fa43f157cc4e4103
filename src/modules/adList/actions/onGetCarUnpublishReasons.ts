import { RestV2 } from "@/api";
import { log } from "@/library/log";
import type { Action } from "@/store/types";
import { AD_LIST_SET_UNPUBLISH_REASONS } from "../types";

export const onGetCarUnpublishReasons: Action = () => async (dispatch) => {
  try {
    const { items } = await RestV2.request("getCarUnpublishReasons");
    dispatch({ type: AD_LIST_SET_UNPUBLISH_REASONS, payload: { unpublishReasons: items } });
  } catch (error) {
    log("@func", "adList.onGetCarUnpublishReasons err", error);
  }
};

import { RestV2 } from "@/api";
import { log } from "@/library/log";
import { isEmpty } from "@/library/Utils/objects";
import { tryToFill } from "@/library/Utils/timing";
import type { Action } from "@/store/types";
import { groupsForNextRun } from "../reopenFlyers";
import { SEARCH_ALLOWED_BANNERS, SEARCH_LOAD_BANNERS } from "../types";

export const onGetBanners: Action = (_params, func) => async (dispatch, getState) => {
  try {
    const found = await RestV2.request("getBanners");
    const banners = found.map((banner) => ({ ...banner, group: banner.group || banner.alias || String(banner.id) }));
    dispatch({ type: SEARCH_LOAD_BANNERS, payload: { banners } });
  } catch (error) {
    log("@func", "search.onGetBanners err", error);
    const hasNone = () => isEmpty(getState().promo.banners);
    tryToFill("banners", hasNone, () => dispatch(onGetBanners({}, func)));
  }
};

/** Lets those flyers come back that were closed only for the rest of a run. */
export const onGetBannerFromBlackList: Action = () => async (dispatch, getState) => {
  const allowedBanners = groupsForNextRun(getState().promo.banners);
  dispatch({ type: SEARCH_ALLOWED_BANNERS, payload: { allowedBanners } });
};

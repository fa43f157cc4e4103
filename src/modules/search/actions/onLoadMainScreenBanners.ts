import { RestV2 } from "@/api";
import { log } from "@/library/log";
import { tryToFill } from "@/library/Utils/timing";
import type { Action } from "@/store/types";
import { type MainBanner, SEARCH_LOAD_MAIN_BANNERS } from "../types";

export const onLoadMainScreenBanners: Action = (_params, func) => async (dispatch, getState) => {
  try {
    const [page] = await RestV2.request("getMainScreenBanners");
    // A market without offers has no page, or an empty list on it.
    const { bannersList, filterSetsPosition } = page ? (page.banners ?? {}) : { bannersList: [] };
    if (!bannersList) throw new Error("The page doesn't tell its banners");
    const data = bannersList
      .filter(({ isActive }) => isActive)
      .sort((first, second) => (second.weight ?? 0) - (first.weight ?? 0))
      .map(
        ({ mobileImage1, ...banner }): MainBanner => ({
          alias: banner.alias,
          id: banner.id,
          isActive: banner.isActive,
          link: banner.link,
          image: mobileImage1?.[0]?.url ?? "",
          title: banner.title,
          weight: banner.weight,
          position: filterSetsPosition,
          advertisement: banner.advertisement,
        }),
      );
    dispatch({ type: SEARCH_LOAD_MAIN_BANNERS, payload: { data } });
  } catch (error) {
    log("@func", "search.onLoadMainScreenBanners err", error);
    const hasNone = () => getState().promo.mainBanners.length === 0;
    tryToFill("mainBanners", hasNone, () => dispatch(onLoadMainScreenBanners({}, func)));
  }
};

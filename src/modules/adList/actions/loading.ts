import { ClientTokenType, type Id, type OwnCar, RestV2 } from "@/api";
import { ask } from "@/feature/ask";
import { log } from "@/library/log";
import type { AdCar, AdSlice } from "@/modules/adsubmission/types";
import { Config } from "@/services/Config";
import { withMessage } from "@/store/selectors/ad";
import type { Action, Operation } from "@/store/types";
import { slHasAds } from "../selectors";
import {
  AD_LIST_LOAD_INIT,
  AD_LIST_LOAD_INIT_FON,
  AD_LIST_LOAD_NEXT,
  AD_LIST_SET_UNPUBLISH_REASONS,
  AD_LIST_UPDATE_TOP_AD,
  AD_LIST_UPDATE_TOP_AD_SUCCESS,
} from "../types";

type Cars = AdSlice["cars"];

const toAd = ({ last_review, updated_at, ...ad }: OwnCar, order: number): AdCar => ({
  ...ad,
  updated_at,
  last_review: last_review?.data,
  idTime: Date.parse(updated_at ?? ""),
  order,
});

const pageSize = () => Config.getConstants("constantListing").amountAd;

/** A page of the user's ads. What the user has done to one while it was on its way is newer than the answer. */
const loadPage =
  (page: number): Operation<Promise<Pick<AdSlice, "cars" | "total_count">>> =>
  async (_dispatch, getState) => {
    const { cars: before } = getState().ad;
    const per_page = pageSize();
    const answer = await RestV2.request("adGetCars", { per_page, page, tokens: [ClientTokenType.JWT] });
    const { cars: now } = getState().ad;
    const cars: Cars = {};
    for (const [place, found] of answer.cars.entries()) {
      const { car_id: id } = found;
      const isDeleted = before[id] && !now[id];
      if (isDeleted) continue;
      const ad = toAd(found, (page - 1) * per_page + place);
      cars[id] = { ...ad, data: now[id] === before[id] ? withMessage(ad.data, now[id]) : now[id].data };
    }
    return { cars, total_count: answer.total_count };
  };

/** The first page. In the background it only adds to what is known. */
export const onLoadAdsInit: Action<{ isFon?: boolean }> =
  ({ isFon }) =>
  async (dispatch, getState) => {
    if (!slHasAds(getState())) return;
    await dispatch(ask(isFon ? AD_LIST_LOAD_INIT_FON : AD_LIST_LOAD_INIT, () => dispatch(loadPage(1))));
  };

/** The page behind the ads that are known. */
export const onLoadAds: Action = () => async (dispatch, getState) => {
  const { ad, loaded } = getState();
  const count = Object.keys(ad.cars).length;
  if (!slHasAds(getState()) || loaded[AD_LIST_LOAD_NEXT] || count === ad.total_count) return;
  await dispatch(ask(AD_LIST_LOAD_NEXT, () => dispatch(loadPage(Math.floor(count / pageSize()) + 1))));
};

/** Loads one of the user's ads anew. */
export const onUpdateAd: Action<{ carId: Id; callback?(): void }> =
  ({ carId, callback }, func) =>
  async (dispatch, getState) => {
    if (!slHasAds(getState())) return;
    dispatch({ type: AD_LIST_UPDATE_TOP_AD });
    await dispatch(
      func.adsubmission.onLoadInfoDraft(
        {
          car_id: carId,
          callback(_data, ad) {
            if (ad) dispatch({ type: AD_LIST_UPDATE_TOP_AD_SUCCESS, payload: { cars: { [carId]: ad } } });
            callback?.();
          },
        },
        func,
      ),
    );
  };

export const onGetCarUnpublishReasons: Action = () => async (dispatch) => {
  try {
    const { items } = await RestV2.request("getCarUnpublishReasons");
    dispatch({ type: AD_LIST_SET_UNPUBLISH_REASONS, payload: { unpublishReasons: items } });
  } catch (error) {
    log("@func", "adList.onGetCarUnpublishReasons err", error);
  }
};

import { later } from "../../later";
import { type Link, sends } from "../../sends";
import { AD_LIST_INIT_DEEPLINK, AD_LIST_OPEN_INFO_CAR } from "../types";
import { onGetCarUnpublishReasons } from "./onGetCarUnpublishReasons";

export const adListActions = {
  onLoadAdsInit: later<{ isFon?: boolean }>(),
  onGetCarUnpublishReasons,
  onOpenAd: sends<{ id: number | string; uuid?: string }>(AD_LIST_OPEN_INFO_CAR, ({ id, uuid }) => ({
    car_id: id,
    uuid,
  })),
  onUpdateAd: later<{ carId: number | string; callback?: () => void }>(),
  onInitDeeplink: sends<Link>(AD_LIST_INIT_DEEPLINK),
};

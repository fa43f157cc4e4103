import type { Id } from "@/api";
import { type Link, notBuiltAction, sends } from "@/feature";
import type { Action } from "@/store/types";
import { AD_LIST_INIT_DEEPLINK, AD_LIST_OPEN_INFO_CAR } from "../types";
import { onDeleteAd, onSendModeration, onUnpublishAd } from "./commands";
import { onGetCarUnpublishReasons } from "./onGetCarUnpublishReasons";
import { onUpdateAd } from "./onUpdateAd";

/** Without the `uuid` the card would not know which car it shows. */
const onOpenAd: Action<{ id: Id; uuid?: string }> =
  ({ id, uuid }) =>
  async (dispatch, getState) => {
    const known = uuid ?? getState().ad.cars[id]?.data?.uuid;
    dispatch({ type: AD_LIST_OPEN_INFO_CAR, payload: { car_id: id, uuid: known } });
  };

export const adListActions = {
  onLoadAdsInit: notBuiltAction<{ isFon?: boolean }>(),
  onGetCarUnpublishReasons,
  onOpenAd,
  onSendModeration,
  onUnpublishAd,
  onDeleteAd,
  onOpenEditForm: notBuiltAction<{ id: Id }>(),
  onUpdateAd,
  onInitDeeplink: sends<typeof AD_LIST_INIT_DEEPLINK, Link>(AD_LIST_INIT_DEEPLINK),
};

declare module "@/store/methods" {
  interface MethodRegistry {
    adList: typeof adListActions;
  }
}

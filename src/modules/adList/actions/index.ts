import { type Link, notBuiltAction, sends } from "@/feature";
import { AD_LIST_INIT_DEEPLINK, AD_LIST_OPEN_INFO_CAR } from "../types";
import { onGetCarUnpublishReasons } from "./onGetCarUnpublishReasons";

interface AdCommand {
  id: number | string;
  /** Told that it is done, or has failed. */
  callback?(): void;
  reject?(): void;
}

export const adListActions = {
  onLoadAdsInit: notBuiltAction<{ isFon?: boolean }>(),
  onGetCarUnpublishReasons,
  onOpenAd: sends(AD_LIST_OPEN_INFO_CAR, ({ id, uuid }: { id: number | string; uuid?: string }) => ({
    car_id: id,
    uuid,
  })),
  onSendModeration: notBuiltAction<AdCommand>(),
  /** `type` is the code of the reason; `msg` the user's own words. */
  onUnpublishAd: notBuiltAction<AdCommand & { type: string; msg?: string }>(),
  onDeleteAd: notBuiltAction<{ id: number | string }>(),
  onOpenEditForm: notBuiltAction<{ id: number | string }>(),
  onUpdateAd: notBuiltAction<{ carId: number | string; callback?: () => void }>(),
  onInitDeeplink: sends<typeof AD_LIST_INIT_DEEPLINK, Link>(AD_LIST_INIT_DEEPLINK),
};

declare module "@/store/methods" {
  interface MethodRegistry {
    adList: typeof adListActions;
  }
}

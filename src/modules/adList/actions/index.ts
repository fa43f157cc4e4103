import { sends } from "@/feature";
import { AD_LIST_CLOSE } from "../types";
import { onDeleteAd, onSendModeration, onUnpublishAd } from "./commands";
import { onLoadAds, onLoadAdsInit } from "./loading";
import { onGetCarUnpublishReasons } from "./onGetCarUnpublishReasons";
import { onUpdateAd } from "./onUpdateAd";
import {
  onInitDeeplink,
  onOpenAd,
  onOpenAdsubmission,
  onOpenAdsubmissionOnActiveBuyout,
  onOpenBuyout,
  onOpenEditForm,
  openScreen,
} from "./opening";

export const adListActions = {
  onLoadAdsInit,
  onLoadAds,
  onUpdateAd,
  onGetCarUnpublishReasons,
  onSendModeration,
  onUnpublishAd,
  onDeleteAd,
  openScreen,
  onBackAdList: sends(AD_LIST_CLOSE),
  onInitDeeplink,
  onOpenAd,
  onOpenEditForm,
  onOpenAdsubmission,
  onOpenAdsubmissionOnActiveBuyout,
  onOpenBuyout,
};

declare module "@/store/methods" {
  interface MethodRegistry {
    adList: typeof adListActions;
  }
}

import { sends } from "@/feature";
import { AD_LIST_CLOSE } from "../types";
import { onDeleteAd, onSendModeration, onUnpublishAd } from "./commands";
import { onGetCarUnpublishReasons, onLoadAds, onLoadAdsInit, onUpdateAd } from "./loading";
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

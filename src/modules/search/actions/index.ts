import { sends } from "@/feature";
import { SEARCH_RESET_FILTER_REGION } from "../types";
import { onGetBannerFromBlackList, onGetBanners } from "./banners";
import { onInitDeeplink, onInitDeeplinkMain, onInitDeeplinkPush, saveMethods } from "./deeplinks";
import { onBannerPress, onCloseBanner, onOpenKavoId, onOpenPromo, onPressServiceCard } from "./links";
import { onGetCurrentRegion, onLoadRegions, onSetUserLocation } from "./location";
import { onGetCatalogByPartnerCar } from "./onGetCatalogByPartnerCar";
import { onLoadCompilations } from "./onLoadCompilations";
import { onLoadMainScreenBanners } from "./onLoadMainScreenBanners";
import { onLoadPromo } from "./onLoadPromo";
import { onLoadShelf } from "./onLoadShelf";
import {
  onOpenCar,
  onOpenCarList,
  onOpenCompilation,
  onOpenFilter,
  onOpenNews,
  onOpenStories,
  onOpenSuggest,
  onShowStory,
} from "./openers";
import { onDropPart, onTryAgain } from "./parts";

export const searchActions = {
  onLoadShelf,
  onLoadCompilations,
  onLoadMainScreenBanners,
  onLoadPromo,
  onGetBanners,
  onGetBannerFromBlackList,
  onLoadRegions,
  onGetCurrentRegion,
  onSetUserLocation,
  onGetCatalogByPartnerCar,
  onResetFilterRegion: sends(SEARCH_RESET_FILTER_REGION),
  onOpenFilter,
  onOpenSuggest,
  onOpenCarList,
  onOpenCompilation,
  onOpenCar,
  onOpenStories,
  onShowStory,
  onOpenNews,
  onOpenPromo,
  onPressServiceCard,
  onBannerPress,
  onCloseBanner,
  onOpenKavoId,
  onInitDeeplink,
  onInitDeeplinkMain,
  onInitDeeplinkPush,
  saveMethods,
  onTryAgain,
  onDropPart,
};

declare module "@/store/methods" {
  interface MethodRegistry {
    search: typeof searchActions;
  }
}

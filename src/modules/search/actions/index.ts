import { type Link, later, sends } from "../../later";
import {
  SEARCH_INIT_DEEPLINK,
  SEARCH_INIT_DEEPLINK_MAIN,
  SEARCH_OPEN_STORY,
  SEARCH_RESET_FILTER_REGION,
  type UserCity,
} from "../types";

export const searchActions = {
  onLoadRegions: later(),
  onGetCurrentRegion: later(),
  onSetUserLocation: later<{ location?: UserCity }>(),
  onResetFilterRegion: sends(SEARCH_RESET_FILTER_REGION),
  onLoadCompilations: later(),
  onLoadShelf: later(),
  onLoadMainScreenBanners: later(),
  onLoadPromo: later(),
  onGetBanners: later(),
  onGetBannerFromBlackList: later(),
  onOpenStories: sends<{ storyId?: number | string; alias?: string }>(SEARCH_OPEN_STORY, ({ storyId }) => ({
    storyId,
  })),
  onInitDeeplink: sends<Link>(SEARCH_INIT_DEEPLINK, ({ infoUrl }) => ({
    url: infoUrl.url,
    text: infoUrl.ending,
    options: { disableAutofocus: true },
  })),
  onInitDeeplinkMain: sends<Link>(SEARCH_INIT_DEEPLINK_MAIN, ({ infoUrl }) => ({ url: infoUrl.url })),
  onInitDeeplinkPush: later<Link>(),
  onOpenKavoId: later<Partial<Link>>(),
};

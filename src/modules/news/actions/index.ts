import { type Link, sends } from "@/feature";
import { NEWS_CLOSE, NEWS_OPEN } from "../types";
import { onLoadNewsInit, onLoadNewsMore } from "./load";
import { loadNewsRateReasons } from "./loadNewsRateReasons";
import { onNewsButtonPress } from "./onNewsButtonPress";
import { rateMultipleNews, rateNews, readNews } from "./opinion";

export const newsActions = {
  onLoadNewsInit,
  onLoadNewsMore,
  loadNewsRateReasons,
  readNews,
  rateNews,
  rateMultipleNews,
  onNewsButtonPress,
  onOpenNews: sends(NEWS_OPEN),
  onCloseNews: sends(NEWS_CLOSE),
  onInitDeeplink: sends<typeof NEWS_OPEN, Link>(NEWS_OPEN),
};

declare module "@/store/methods" {
  interface MethodRegistry {
    news: typeof newsActions;
  }
}

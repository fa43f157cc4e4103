import { type Link, sends } from "@/feature";
import { NEWS_OPEN } from "../types";
import { loadNewsRateReasons } from "./loadNewsRateReasons";
import { onLoadNewsInit } from "./onLoadNewsInit";

export const newsActions = {
  onLoadNewsInit,
  loadNewsRateReasons,
  onOpenNews: sends(NEWS_OPEN),
  onInitDeeplink: sends<typeof NEWS_OPEN, Link>(NEWS_OPEN),
};

declare module "@/store/methods" {
  interface MethodRegistry {
    news: typeof newsActions;
  }
}

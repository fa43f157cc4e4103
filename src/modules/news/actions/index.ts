import { type Link, sends } from "../../sends";
import { NEWS_OPEN } from "../types";
import { loadNewsRateReasons } from "./loadNewsRateReasons";
import { onLoadNewsInit } from "./onLoadNewsInit";

export const newsActions = {
  onLoadNewsInit,
  loadNewsRateReasons,
  onOpenNews: sends(NEWS_OPEN),
  onInitDeeplink: sends<Link>(NEWS_OPEN),
};

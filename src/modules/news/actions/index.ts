import { type Link, later, sends } from "../../later";
import { NEWS_OPEN } from "../types";

export const newsActions = {
  onLoadNewsInit: later(),
  onOpenNews: sends(NEWS_OPEN),
  onInitDeeplink: sends<Link>(NEWS_OPEN),
};

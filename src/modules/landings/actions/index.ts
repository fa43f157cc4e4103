import { type Link, sends } from "../../sends";
import { CHERY_OPEN, TESLA_OPEN } from "../types";

export const teslaActions = {
  onInitDeeplink: sends<Link>(TESLA_OPEN),
};

export const cheryActions = {
  onInitDeeplink: sends<Link>(CHERY_OPEN),
};

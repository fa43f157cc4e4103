import { type Link, sends } from "../../sends";
import { CAR_BUYBACK_OPEN } from "../types";

export const carBuybackActions = {
  onOpenDeeplink: sends<Link>(CAR_BUYBACK_OPEN),
};

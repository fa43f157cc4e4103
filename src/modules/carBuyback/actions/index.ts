import { type Link, sends } from "../../later";
import { CAR_BUYBACK_OPEN } from "../types";

export const carBuybackActions = {
  onOpenDeeplink: sends<Link>(CAR_BUYBACK_OPEN),
};

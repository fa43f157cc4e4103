import { type Link, sends } from "../../sends";
import { RATING_OPEN_RETING } from "../types";

export const ratingActions = {
  onInitDeeplink: sends<Link>(RATING_OPEN_RETING),
};

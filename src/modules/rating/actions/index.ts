import { type Link, sends } from "../../later";
import { RATING_OPEN_RETING } from "../types";

export const ratingActions = {
  onInitDeeplink: sends<Link>(RATING_OPEN_RETING),
};

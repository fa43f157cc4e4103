import { type Link, sends } from "../../later";
import { CAR_SELECTION_OPEN } from "../types";

export const carSelectionActions = {
  onInitDeeplink: sends<Link>(CAR_SELECTION_OPEN),
};

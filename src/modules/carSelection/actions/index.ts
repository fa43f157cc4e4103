import { type Link, sends } from "../../sends";
import { CAR_SELECTION_OPEN } from "../types";

export const carSelectionActions = {
  onInitDeeplink: sends<Link>(CAR_SELECTION_OPEN),
};

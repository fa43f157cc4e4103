import { type Link, sends } from "../../sends";
import { LISTCAR_INIT_DEEPLINK } from "../types";
import { onLoadCarsInit } from "./onLoadCarsInit";

export const listcarActions = {
  onLoadCarsInit,
  onInitDeeplink: sends<Link>(LISTCAR_INIT_DEEPLINK, () => ({ filter: {} })),
};

import { later } from "../../later";
import { type Link, sends } from "../../sends";
import { ADSUBMISSION_OPEN_THIS } from "../types";
import { onLoadOptions } from "./onLoadOptions";

export const adsubmissionActions = {
  loadBrandsCatalog: later<{ name?: string }>(),
  onLoadOptions,
  onSearchRegion: later<{ text?: string }>(),
  onInitDeeplink: sends<Link>(ADSUBMISSION_OPEN_THIS),
};

import { type Link, later, sends } from "../../later";
import { ADSUBMISSION_OPEN_THIS } from "../types";
import { onLoadOptions } from "./onLoadOptions";

export const adsubmissionActions = {
  loadBrandsCatalog: later<{ name?: string }>(),
  onLoadOptions,
  onSearchRegion: later<{ text?: string }>(),
  onInitDeeplink: sends<Link>(ADSUBMISSION_OPEN_THIS),
};

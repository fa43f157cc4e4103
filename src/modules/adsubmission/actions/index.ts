import { type Link, later, sends } from "../../later";
import { ADSUBMISSION_OPEN_THIS } from "../types";

export const adsubmissionActions = {
  loadBrandsCatalog: later<{ name?: string }>(),
  onLoadOptions: later(),
  onSearchRegion: later<{ text?: string }>(),
  onInitDeeplink: sends<Link>(ADSUBMISSION_OPEN_THIS),
};

import { type Link, notBuiltAction, sends } from "@/feature";
import { ADSUBMISSION_OPEN_THIS } from "../types";
import { onLoadOptions } from "./onLoadOptions";

export const adsubmissionActions = {
  loadBrandsCatalog: notBuiltAction<{ name?: string }>(),
  onLoadOptions,
  onSearchRegion: notBuiltAction<{ text?: string }>(),
  onInitDeeplink: sends<typeof ADSUBMISSION_OPEN_THIS, Link>(ADSUBMISSION_OPEN_THIS),
};

declare module "@/store/methods" {
  interface MethodRegistry {
    adsubmission: typeof adsubmissionActions;
  }
}

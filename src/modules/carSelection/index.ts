import { dark, type Feature, type Link, notBuiltScreen, pop, push, sends } from "@/feature";
import { CAR_SELECTION_CLOSE, CAR_SELECTION_OPEN } from "./types";

const actions = { onInitDeeplink: sends<typeof CAR_SELECTION_OPEN, Link>(CAR_SELECTION_OPEN) };

declare module "@/store/methods" {
  interface MethodRegistry {
    carSelection: typeof actions;
  }
}

/** The service that finds a car for the user. */
export const carSelection = {
  actions: { carSelection: actions },
  screens: { carselection: notBuiltScreen("carselection", CAR_SELECTION_CLOSE) },
  nav: { [CAR_SELECTION_OPEN]: push("carselection", { options: dark }), [CAR_SELECTION_CLOSE]: pop("carselection") },
  links: { urlCarSelectionV2: actions.onInitDeeplink },
} satisfies Feature;

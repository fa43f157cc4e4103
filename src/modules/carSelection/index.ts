import { dark, type Feature, laterCode, pop, push } from "@/feature";
import { CAR_SELECTION_CLOSE, CAR_SELECTION_OPEN } from "./types";

const { group, screen } = laterCode(() => import("./code"));
const actions = group("carSelectionActions");

/** The service that finds a car for the user. */
export const carSelection = {
  actions: { carSelection: actions },
  screens: { carselection: screen("CarSelectionScreen") },
  nav: { [CAR_SELECTION_OPEN]: push("carselection", { options: dark }), [CAR_SELECTION_CLOSE]: pop("carselection") },
  links: { urlCarSelectionV2: actions.onInitDeeplink },
} satisfies Feature;

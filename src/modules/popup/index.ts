import { dark, type Feature, laterCode, notBuiltScreen, pop, push } from "@/feature";
import { POPUP_CLOSE, POPUP_OPEN_POPUP } from "./types";

const actions = laterCode(() => import("./code")).group("popupActions");

/** Pages that the content service describes. */
export const popup = {
  actions: { popup: actions },
  screens: { popup: notBuiltScreen("popup", POPUP_CLOSE) },
  nav: {
    [POPUP_OPEN_POPUP]: push("popup", { options: dark, properties: ({ analyticsParams }) => ({ analyticsParams }) }),
    [POPUP_CLOSE]: pop("popup"),
  },
  links: { urlsPopup: actions.onInitDeeplink },
} satisfies Feature;

import { dark, type Feature, laterCode, pop, push } from "@/feature";
import { POPUP_CLOSE, POPUP_OPEN_POPUP } from "./types";

const { group, screen } = laterCode(() => import("./code"));
const actions = group("popupActions", {}, ["onLoadPopups"]);

/** Pages that the content service describes. */
export const popup = {
  actions: { popup: actions },
  screens: { popup: screen("PopupScreen") },
  nav: {
    [POPUP_OPEN_POPUP]: push("popup", { options: dark, properties: ({ analyticsParams }) => ({ analyticsParams }) }),
    [POPUP_CLOSE]: pop("popup"),
  },
  links: { urlsPopup: actions.onInitDeeplink },
} satisfies Feature;

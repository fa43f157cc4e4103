import { dark, dismissModal, type Feature, modal, notBuiltScreen } from "@/feature";
import { INFOCAR_OPEN_DELIVERY } from "@/modules/infocar/types";
import { DELIVERY_CLOSE } from "./types";

/** What it costs to bring a car to a city. */
export const delivery = {
  screens: { delivery: notBuiltScreen("delivery", DELIVERY_CLOSE) },
  nav: {
    [INFOCAR_OPEN_DELIVERY]: modal("delivery", { options: dark }),
    [DELIVERY_CLOSE]: dismissModal("delivery"),
  },
} satisfies Feature;

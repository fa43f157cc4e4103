import { dark, dismissModal, type Feature, laterCode, modal } from "@/feature";
import { INFOCAR_OPEN_DELIVERY } from "@/modules/infocar/types";
import { DELIVERY_CLOSE } from "./types";

const { group, screen } = laterCode(() => import("./code"));

/** The choice of the city that cars are brought to. */
export const delivery = {
  actions: { delivery: group("deliveryActions") },
  screens: { delivery: screen("DeliveryScreen") },
  nav: {
    [INFOCAR_OPEN_DELIVERY]: modal("delivery", { options: dark }),
    [DELIVERY_CLOSE]: dismissModal("delivery"),
  },
} satisfies Feature;

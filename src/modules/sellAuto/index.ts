import { dark, dismissModal, type Feature, laterCode, modal, overContext } from "@/feature";
import { SELL_AUTO_CLOSE, SELL_AUTO_OPEN } from "./types";

const { group, screen } = laterCode(() => import("./code"));

/** The ways to sell a car. */
export const sellAuto = {
  actions: { sellAuto: group("sellAutoActions") },
  screens: { sellAuto: screen("SellAutoScreen") },
  nav: {
    [SELL_AUTO_OPEN]: modal("sellAuto", {
      options: { ...overContext, ...dark },
      properties: ({ fromLabel }) => ({ fromLabel }),
    }),
    [SELL_AUTO_CLOSE]: dismissModal("sellAuto"),
  },
} satisfies Feature;

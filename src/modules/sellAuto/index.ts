import { dark, dismissModal, type Feature, modal, notBuiltScreen, overContext } from "@/feature";
import { SELL_AUTO_CLOSE, SELL_AUTO_OPEN } from "./types";

/** The ways to sell a car. */
export const sellAuto = {
  screens: { sellAuto: notBuiltScreen("sellAuto", SELL_AUTO_CLOSE) },
  nav: {
    [SELL_AUTO_OPEN]: modal("sellAuto", {
      options: { ...overContext, ...dark },
      properties: (payload) => ({ ...payload }),
    }),
    [SELL_AUTO_CLOSE]: dismissModal("sellAuto"),
  },
} satisfies Feature;

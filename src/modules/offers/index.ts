import { dark, type Feature, laterCode, pop, push } from "@/feature";
import { credit } from "./reducer";
import { OFFERS_CLOSE, OFFERS_GET_CREDIT_STATUSES, OFFERS_SHOW } from "./types";

const { group, screen } = laterCode(() => import("./code"));
const actions = group("offersActions");

/** The loans that banks offer, and what became of the user's requests. */
export const offers = {
  actions: { offers: actions },
  screens: { offers: screen("OffersScreen") },
  slices: { credit },
  stored: { credit: {} },
  open: { credit: { why: "phones hold it so: a sum from the calculator" } },
  busy: [OFFERS_GET_CREDIT_STATUSES],
  nav: {
    [OFFERS_SHOW]: push("offers", { options: dark }),
    [OFFERS_CLOSE]: pop("offers"),
  },
  links: {
    urlsOffers: actions.onInitDeeplink,
    urlsFinaraCreditAwait: actions.onInitDeeplinkFinaraAwait,
    urlsFinaraCreditApproved: actions.onInitDeeplinkFinaraApprove,
    urlsFinaraCreditIssued: actions.onInitDeeplinkFinaraIssued,
    urlsFinaraCreditUnapproved: actions.onInitDeeplinkFinaraUnapprove,
    urlsFinaraCreditVeloraNewclient: actions.onInitDeeplinkVeloraNewclient,
  },
} satisfies Feature;

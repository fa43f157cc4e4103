import { dark, type Feature, type Link, linkText, notBuiltAction, notBuiltScreen, pop, push, sends } from "@/feature";
import type { UserSlice } from "@/store/slices";
import { credit } from "./reducer";
import {
  OFFERS_CLOSE,
  OFFERS_GET_CREDIT_STATUSES,
  OFFERS_GET_CREDIT_STATUSES_SUCCESS,
  OFFERS_SET_CREDIT_RATING_SUCCESS,
  OFFERS_SHOW,
} from "./types";

const actions = {
  onGetCreditInfo: notBuiltAction<{ isFon?: boolean }, boolean>(false),
  onSetCreditRequests: sends(
    OFFERS_GET_CREDIT_STATUSES_SUCCESS,
    ({ creditRequests }: { creditRequests: UserSlice["creditStatuses"] }) => ({ creditStatuses: creditRequests }),
  ),
  onSetCreditRating: sends(
    OFFERS_SET_CREDIT_RATING_SUCCESS,
    ({ creditRating }: { creditRating: UserSlice["creditPotential"] }) => ({ creditRating }),
  ),
  onInitDeeplink: sends(OFFERS_SHOW, (link: Link) => ({ mod: linkText(link, "mod") })),
  onInitDeeplinkFinaraAwait: notBuiltAction<Link>(),
  onInitDeeplinkFinaraApprove: notBuiltAction<Link>(),
  onInitDeeplinkFinaraIssued: notBuiltAction<Link>(),
  onInitDeeplinkFinaraUnapprove: notBuiltAction<Link>(),
  onInitDeeplinkVeloraNewclient: notBuiltAction<Link>(),
};

declare module "@/store/methods" {
  interface MethodRegistry {
    offers: typeof actions;
  }
}

/** The loans that banks offer, and what became of the user's requests. */
export const offers = {
  actions: { offers: actions },
  screens: { offers: notBuiltScreen("offers", OFFERS_CLOSE) },
  slices: { credit },
  stored: { credit: {} },
  busy: [OFFERS_GET_CREDIT_STATUSES],
  nav: {
    [OFFERS_SHOW]: push("offers", { options: dark, properties: ({ mod }) => ({ mod }) }),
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

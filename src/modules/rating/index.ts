import {
  dark,
  dismissModal,
  dismissOverlay,
  event,
  type Feature,
  laterCode,
  light,
  modal,
  overlay,
  transparent,
} from "@/feature";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { PROFILE_OPEN_RATING } from "@/modules/profile/types";
import { Config } from "@/services/Config";
import {
  RATING_CLOSE_OVERLAY,
  RATING_FEEDBACK_CLOSE_MODAL,
  RATING_OPEN_FEEDBACK,
  RATING_OPEN_RETING,
  RATING_SEND_RATING,
} from "./types";

const { group, screen } = laterCode(() => import("./code"));
const actions = group("ratingActions");

const openStars = (isGoToStore: () => boolean) =>
  overlay("rating", {
    options: { ...light, ...transparent },
    properties: () => ({ step: 1, isGoToStore: isGoToStore() }),
  });

/** How the user likes the app. */
export const rating = {
  actions: { rating: actions },
  screens: { rating: screen("RatingScreen", { isClear: true }), ratingFeedback: screen("RatingScreen") },
  busy: [RATING_SEND_RATING],
  nav: {
    [RATING_OPEN_RETING]: openStars(() => true),
    [PROFILE_OPEN_RATING]: openStars(() => !Config.config.boolean.isFakeKavoId),
    [RATING_CLOSE_OVERLAY]: dismissOverlay("rating"),
    [RATING_OPEN_FEEDBACK]: modal("ratingFeedback", { options: dark, properties: () => ({ step: 2 }) }),
    [RATING_FEEDBACK_CLOSE_MODAL]: dismissModal("ratingFeedback"),
  },
  reports: { [RATING_OPEN_RETING]: event(ANALYTICS_EVENT_TYPE.RATING_SHOW_RATING_POPUP) },
  links: { urlsRating: actions.onInitDeeplink },
} satisfies Feature;

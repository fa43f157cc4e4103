import type { Link } from "@/feature";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { Analytics } from "@/services/Analytics";
import { Config } from "@/services/Config";
import type { Action } from "@/store/types";
import { PERSONALIZATION_CLOSE_CREDIT_RATING, PERSONALIZATION_OPEN_CREDIT_RATING } from "./types";

/** The bank's app has sent a new user, who may learn here what the bank thinks of him. */
const onInitDeeplink: Action<Link> = (link, func) => async (dispatch) => {
  void dispatch(func.offers.onInitDeeplinkVeloraNewclient(link, func));
  if (Config.config.ABTesting.isShowOnboardingCreditRating) dispatch({ type: PERSONALIZATION_OPEN_CREDIT_RATING });
};

const openCreditRating: Action = (_params, func) => async (dispatch) => {
  void dispatch(func.search.onOpenKavoId({}, func));
  Analytics.customEvent(ANALYTICS_EVENT_TYPE.FIND_OUT_CREDIT_RATING, {});
  dispatch({ type: PERSONALIZATION_CLOSE_CREDIT_RATING });
};

const closeCreditRating: Action = () => async (dispatch) => {
  Analytics.customEvent(ANALYTICS_EVENT_TYPE.FIND_OUT_CREDIT_RATING_SCREEN_SKIP, {});
  dispatch({ type: PERSONALIZATION_CLOSE_CREDIT_RATING });
};

export const personalizationActions = { onInitDeeplink, openCreditRating, closeCreditRating };

declare module "@/store/methods" {
  interface MethodRegistry {
    personalization: typeof personalizationActions;
  }
}

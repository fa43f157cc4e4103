import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { PlaceApp } from "@/library/constants/places";
import { Analytics } from "@/services/Analytics";
import { Deeplink } from "@/services/Deeplink";
import type { Action } from "@/store/types";
import { creditRequestLink } from "./links";
import {
  CREDIT_RATING_CLOSE_LOADING_SCREEN,
  CREDIT_RATING_CLOSE_LOW_RATING_SCREEN,
  CREDIT_RATING_CLOSE_NO_RATING_SCREEN,
  CREDIT_RATING_OPEN_HINT_SCREEN,
  CREDIT_RATING_OPEN_LOW_RATING_SCREEN,
  CREDIT_RATING_OPEN_NO_RATING_SCREEN,
} from "./types";

const goToHighRatingScreen: Action = () => async (dispatch) => {
  void Deeplink.onLinking(creditRequestLink({ from_label: PlaceApp.search }));
  dispatch({ type: CREDIT_RATING_CLOSE_LOADING_SCREEN });
};

const goToLowRatingScreen: Action = () => async (dispatch) => {
  dispatch({ type: CREDIT_RATING_CLOSE_LOADING_SCREEN });
  dispatch({ type: CREDIT_RATING_OPEN_LOW_RATING_SCREEN });
};

const goToNoRatingScreen: Action = () => async (dispatch) => {
  dispatch({ type: CREDIT_RATING_CLOSE_LOADING_SCREEN });
  dispatch({ type: CREDIT_RATING_OPEN_NO_RATING_SCREEN });
};

const ways = new Map<string | undefined, Action>([
  ["high", goToHighRatingScreen],
  ["medium", goToLowRatingScreen],
  ["low", goToLowRatingScreen],
  ["no_consent", goToNoRatingScreen],
]);

/** Whether it says anything. */
export const isRating = (status: string | undefined): boolean => ways.has(status);

/** Opens what fits the rating. With one that says nothing the user goes on waiting. */
const onCheckCreditRating: Action<{ status?: string }> =
  ({ status }, func) =>
  async (dispatch) => {
    if (status) Analytics.customEvent(ANALYTICS_EVENT_TYPE.CREDIT_RATING, { status });
    const go = ways.get(status);
    if (go) await dispatch(go({}, func));
  };

const onBackLowCreditRating: Action = () => async (dispatch) => {
  dispatch({ type: CREDIT_RATING_CLOSE_LOW_RATING_SCREEN });
  dispatch({ type: CREDIT_RATING_OPEN_HINT_SCREEN });
  Analytics.customEvent(ANALYTICS_EVENT_TYPE.CREDIT_RATING_BACK_FROM_LOW);
};

const onBackNoCreditRating: Action = () => async (dispatch) => {
  dispatch({ type: CREDIT_RATING_CLOSE_NO_RATING_SCREEN });
  Analytics.customEvent(ANALYTICS_EVENT_TYPE.CREDIT_RATING_BACK_FROM_NONE);
};

export const creditRatingActions = {
  onCheckCreditRating,
  goToHighRatingScreen,
  goToLowRatingScreen,
  goToNoRatingScreen,
  onBackLowCreditRating,
  onBackNoCreditRating,
};

declare module "@/store/methods" {
  interface MethodRegistry {
    creditRating: typeof creditRatingActions;
  }
}

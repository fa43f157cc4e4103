import { RestV2 } from "@/api";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { I } from "@/library/I";
import { log } from "@/library/log";
import { Toast } from "@/library/Toast";
import { functionLast } from "@/library/Utils/timing";
import { Analytics } from "@/services/Analytics";
import { Deeplink } from "@/services/Deeplink";
import { Firebase } from "@/services/Firebase";
import { Platform } from "@/services/Platform";
import { slFeedback } from "@/store/selectors/feedback";
import type { Action, Dispatch } from "@/store/types";
import { storeReview } from "../store";
import {
  RATING_CLOSE_OVERLAY,
  RATING_FEEDBACK_CLOSE_MODAL,
  RATING_OPEN_FEEDBACK,
  RATING_OPEN_TOAST,
  RATING_SAVE_RATING,
  RATING_SEND_RATING,
  RATING_SEND_RATING_FAILD,
  RATING_SEND_RATING_SUCCESS,
} from "../types";

const EVENT = ANALYTICS_EVENT_TYPE;

/** Remembers an answer. Whoever has chosen no stars keeps those of last time. */
function answer(dispatch: Dispatch, optionsReport: { isShow: boolean; rating?: number }): void {
  dispatch({ type: RATING_SAVE_RATING, payload: { optionsReport: { ...optionsReport, lastDate: Date.now() } } });
  dispatch({ type: RATING_CLOSE_OVERLAY });
}

interface Stars {
  /** 0 before any was chosen. */
  rating: number;
}

/** Who has rated the app isn't asked again, nor who doesn't want to be. */
export const onCloseRating: Action<Stars & { isRefused?: boolean }> =
  ({ rating, isRefused = false }) =>
  async (dispatch) => {
    answer(dispatch, { isShow: !isRefused && rating === 0, ...(rating > 0 && { rating }) });
  };

export const onRecallLater: Action = () => async (dispatch) => answer(dispatch, { isShow: true });

/** The form opens once the stars are gone. */
const CLOSING_MS = () => (Platform.PlatformType.isAndroid ? 100 : 250);

export const onOpenFeedback: Action<Stars> =
  ({ rating }) =>
  async (dispatch) => {
    Analytics.customEvent(EVENT.RATING_ADD_RATING, { _rating: rating });
    Analytics.customEvent(EVENT.RATING_REVIEW_FORM, { _rating: rating });
    answer(dispatch, { isShow: false, rating });
    functionLast("rating.onOpenFeedback", () => dispatch({ type: RATING_OPEN_FEEDBACK }), CLOSING_MS());
  };

export const onOpenStore: Action<Stars> =
  ({ rating }) =>
  async (dispatch) => {
    const link = storeReview()?.link;
    if (!link) return;
    Analytics.customEvent(EVENT.RATING_ADD_RATING, { _rating: rating });
    Analytics.customEvent(EVENT.RATING_STORE_REVIEW, { _rating: rating });
    answer(dispatch, { isShow: false, rating });
    void Deeplink.onLinking(link);
  };

/** Sends what could be better. After a failure the form is still there, to be sent again. */
// biome-ignore lint/plugin: thanks are due wherever the user has gone
export const onSendFeedback: Action<{ email?: string; description?: string }> =
  ({ email = "", description = "" }) =>
  async (dispatch, getState) => {
    const { device_info, ...report } = slFeedback(getState());
    dispatch({ type: RATING_SEND_RATING });
    // The address and the text are for the support alone.
    const { rating } = report;
    Analytics.customEvent(EVENT.RATING_SEND_REVIEW_FORM, {
      rating,
      email: Boolean(email),
      description: Boolean(description),
    });
    try {
      const { fcmToken } = Firebase.messaging;
      await RestV2.request("feedback", {
        ...report,
        email,
        description,
        device_info: { ...device_info, fcmToken },
        type: "review",
      });
    } catch (error) {
      log("@func", "rating.onSendFeedback", String(error));
      dispatch({ type: RATING_SEND_RATING_FAILD });
      Toast.short(I.text("Не удалось отправить отзыв. Попробуйте ещё раз"));
      return;
    }
    dispatch({ type: RATING_SEND_RATING_SUCCESS });
    dispatch({ type: RATING_FEEDBACK_CLOSE_MODAL });
    dispatch({ type: RATING_OPEN_TOAST, payload: { text: "Спасибо за обратную связь!" } });
  };

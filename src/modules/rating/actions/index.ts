import { type Link, sends } from "@/feature";
import { RATING_FEEDBACK_CLOSE_MODAL, RATING_OPEN_RETING } from "../types";
import { onCloseRating, onOpenFeedback, onOpenStore, onRecallLater, onSendFeedback } from "./answers";
import { checkStart } from "./prompt";

export const ratingActions = {
  onInitDeeplink: sends<typeof RATING_OPEN_RETING, Link>(RATING_OPEN_RETING),
  checkStart,
  onCloseRating,
  onRecallLater,
  onOpenFeedback,
  onOpenStore,
  onSendFeedback,
  onCloseFeedback: sends(RATING_FEEDBACK_CLOSE_MODAL),
};

declare module "@/store/methods" {
  interface MethodRegistry {
    rating: typeof ratingActions;
  }
}

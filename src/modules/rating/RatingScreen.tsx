import { BindComponent } from "@/library/screens";
import { Config } from "@/services/Config";
import { type BoundProps, bind } from "@/store/bind";
import { slUserInfo } from "@/store/selectors/user";
import type { RootState } from "@/store/types";
import { ratingActions } from "./actions";
import { FeedbackForm } from "./components/FeedbackForm";
import { Stars } from "./components/Stars";
import { storeReview } from "./store";
import { RATING_SEND_RATING } from "./types";

const select = (state: RootState) => ({
  isLoadSend: Boolean(state.loaded[RATING_SEND_RATING]),
  email: slUserInfo(state).email,
  threshold: Config.config.deeplink.storeRatingThreshold,
  store: storeReview(),
});

export type RatingProps = BoundProps<ReturnType<typeof select>, typeof ratingActions>;

interface OpenedWith {
  /** 1: the stars, 2: the form. */
  step?: number;
  /** Good ratings may lead to the store. */
  isGoToStore?: boolean;
}

function Rating({ step, isGoToStore, store, ...props }: RatingProps & OpenedWith) {
  if (step === 1) return <Stars {...props} store={isGoToStore ? store : undefined} />;
  return step === 2 ? <FeedbackForm {...props} /> : null;
}

export const RatingScreen = bind(select, ratingActions, "rating")(BindComponent(Rating));

declare module "@/feature/screens" {
  interface Screens {
    rating: typeof RatingScreen;
    ratingFeedback: typeof RatingScreen;
  }
}

import { Config } from "@/services/Config";
import { Platform } from "@/services/Platform";

/** The app's page in the store that it was installed from, if reviews are wanted there. */
export function storeReview() {
  const { storeRatingLinks } = Config.config.deeplink;
  const source = Platform.appInstallSource;
  const review = Object.hasOwn(storeRatingLinks, source) ? storeRatingLinks[source] : undefined;
  return review?.link ? review : undefined;
}

export type Outcome = "badFeedback" | "goodFeedback" | "goodStore";

/** Where a rating leads: only good ones go to the store, and only from `threshold` stars on. */
export function outcomeOf(rating: number, threshold: number, hasStore: boolean): Outcome {
  if (rating <= 3) return "badFeedback";
  return hasStore && rating >= threshold ? "goodStore" : "goodFeedback";
}

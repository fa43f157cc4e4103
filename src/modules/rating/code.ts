export { ratingActions } from "./actions";
export { RatingScreen } from "./RatingScreen";

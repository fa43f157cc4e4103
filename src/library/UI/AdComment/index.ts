export { AdComment, type AdCommentProps, type AdReview, type AdReviewEntry } from "./AdComment";

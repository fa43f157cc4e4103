export const AdReviewRow = () => null;

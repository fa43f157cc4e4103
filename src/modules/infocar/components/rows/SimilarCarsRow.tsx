export const SimilarCarsRow = () => null;

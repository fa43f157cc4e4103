export const OfferFlyersRow = () => null;

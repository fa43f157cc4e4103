export const CarPriceHeaderRow = () => null;

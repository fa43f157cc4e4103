export const CreditFlyerRow = () => null;

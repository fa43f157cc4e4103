export const CreditApplicationRow = () => null;

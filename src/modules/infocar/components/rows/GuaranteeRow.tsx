export const GuaranteeRow = () => null;

export const KaskoRow = () => null;

export const VinCheckRow = () => null;

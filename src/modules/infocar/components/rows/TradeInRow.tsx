export const TradeInRow = () => null;

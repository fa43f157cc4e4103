export const SELL_AUTO_OPEN = "SellAuto/OPEN";
export const SELL_AUTO_CLOSE = "SellAuto/CLOSE";

export const VeloraFlyerRow = () => null;

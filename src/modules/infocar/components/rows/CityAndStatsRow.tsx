export const CityAndStatsRow = () => null;

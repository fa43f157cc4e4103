export const Banner1Row = () => null;

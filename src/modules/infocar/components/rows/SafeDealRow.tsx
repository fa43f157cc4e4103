export const SafeDealRow = () => null;

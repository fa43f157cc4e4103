const DAY_MS = 24 * 60 * 60 * 1000;

/** The sample data is always fresh: its dates count back from the day on which the server started. */
const TODAY = new Date().setUTCHours(0, 0, 0, 0);

/** So many days ago, in a fraction of a day too. */
export const daysAgo = (days: number) => new Date(TODAY - days * DAY_MS).toISOString();

/** The year of the newest cars; those of a year that has just begun aren't on sale yet. */
export const MARKET_YEAR = new Date(daysAgo(90)).getUTCFullYear();

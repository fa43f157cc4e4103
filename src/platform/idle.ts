/** Busy or not, what waits is due after this time. */
const MOST_WAIT_MS = 2000;

/** Resolves when the app has nothing more urgent to do. Not every browser can tell. */
export const untilIdle = (): Promise<void> =>
  new Promise((resolve) => {
    if (typeof requestIdleCallback === "function") requestIdleCallback(() => resolve(), { timeout: MOST_WAIT_MS });
    else setTimeout(resolve, 0);
  });

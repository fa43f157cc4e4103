export function sleep(ms: number): Promise<void> {
  return new Promise((resolve) => {
    setTimeout(resolve, ms);
  });
}

const POLL_MS = 100;

/** Polling: resolves once it is so, and after `mostMs` all the same. */
export async function until(isSo: () => boolean, mostMs = Infinity): Promise<void> {
  for (let waited = 0; waited < mostMs && !isSo(); waited += POLL_MS) await sleep(POLL_MS);
}

/*
 * Debounce, one job at a time, throttle. Each has keys of its own, which the whole app shares: for one guard per item,
 * build the key from the item.
 */
const lastCalls = new Map<string, ReturnType<typeof setTimeout>>();
const runningJobs = new Set<string>();
const latestCalls = new Map<string, number>();

/** Debounce: of a burst of calls only the last one runs, `ms` after it; with `leading` the first runs at once, too. */
export function functionLast(key: string, run: () => unknown, ms = 1000, options: { leading?: boolean } = {}): void {
  const pending = lastCalls.get(key);
  const isLeading = options.leading && pending === undefined;
  clearTimeout(pending);

  const timer = setTimeout(() => {
    try {
      if (!isLeading) run();
    } finally {
      // The job may have started a new wait under its own key.
      if (lastCalls.get(key) === timer) lastCalls.delete(key);
    }
  }, ms);
  lastCalls.set(key, timer);
  if (isLeading) run();
}

/** Mutex, throttle: one job of a kind at a time. Calls are dropped while it runs and until `holdMs` after its start. */
export async function functionFast(key: string, run: () => unknown, holdMs: number): Promise<void> {
  if (runningJobs.has(key)) return;
  runningJobs.add(key);
  try {
    await Promise.all([run(), sleep(holdMs)]);
  } finally {
    runningJobs.delete(key);
  }
}

/** Drops repeated calls until a pause longer than `ms`. */
export function safeCall(key: string, run: () => unknown, ms = 1500): void {
  const now = Date.now();
  const latest = latestCalls.get(key);
  latestCalls.set(key, now);
  // The phone's clock may have been set back.
  if (latest === undefined || Math.abs(now - latest) > ms) run();
}

const RETRY_MS = 1000;

/** Retries an import until it succeeds: a part that appears late is better than a screen that breaks. */
export async function untilLoaded<Part>(load: () => Promise<Part>): Promise<Part> {
  try {
    return await load();
  } catch {
    await sleep(RETRY_MS);
    return untilLoaded(load);
  }
}

interface Retry {
  /** How often a job is run again after the first time. */
  countAttempt: number;
  /** The pause before each, in milliseconds. */
  timeAwait: number;
  /** What has to be done before each, as to get a fresh token. */
  prepare?(): Promise<unknown>;
}

/**
 * Retry: runs a job until it succeeds, and throws its last failure. `isWorth` tells before each repetition whether the
 * job still has a point: its user may have left meanwhile, or the failure be final.
 */
export async function tryAgain<Answer>(
  run: () => Promise<Answer>,
  { countAttempt, ...pause }: Retry,
  isWorth: (error: unknown) => boolean = () => true,
): Promise<Answer> {
  try {
    return await run();
  } catch (error) {
    if (countAttempt <= 0 || !isWorth(error)) throw error;
    await sleep(pause.timeAwait);
    await pause.prepare?.();
    if (!isWorth(error)) throw error;
    return tryAgain(run, { countAttempt: countAttempt - 1, ...pause }, isWorth);
  }
}

/** Loads what is missing, and fails when it is still missing after the last try. */
export const loadMissing = (isMissing: () => boolean, load: () => Promise<unknown>, retry: Retry): Promise<void> =>
  tryAgain(async () => {
    if (isMissing()) await load();
    if (isMissing()) throw new Error("It could not be loaded");
  }, retry);

const FIRST_PAUSE_MS = 5000;
const LONGEST_PAUSE_MS = 60_000;

/** The last pause of each load that hasn't worked since. */
const pauses = new Map<string, number>();

/**
 * Retry with backoff: tries a failed load again, as long as the screen has nothing to show in its place. The pause
 * doubles from one failure to the next.
 */
export function tryToFill(name: string, isEmpty: () => boolean, load: () => unknown): void {
  const last = pauses.get(name);
  const pause = last ? Math.min(2 * last, LONGEST_PAUSE_MS) : FIRST_PAUSE_MS;
  pauses.set(name, pause);
  const fill = async () => {
    if (isEmpty()) await load();
    if (!isEmpty()) pauses.delete(name);
  };
  functionLast(`tryToFill/${name}`, fill, pause);
}

export function catchFunctionCall<T>(run: () => T, onFail: (error: unknown) => void): T | undefined {
  try {
    return run();
  } catch (error) {
    onFail(error);
    return undefined;
  }
}

export const runFunction = <T>(run: () => T): T => run();

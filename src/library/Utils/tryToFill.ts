import { functionLast } from "./timing";

const FIRST_PAUSE_MS = 5000;
const LONGEST_PAUSE_MS = 60_000;

/** The last pause of each load. */
const pauses = new Map<string, number>();

/**
 * After a load has failed: asks once more for what a screen has no older answer to show in place of, soon at first and
 * then ever less often. Whoever fills the place meanwhile ends it.
 */
export function tryToFill(name: string, isEmpty: () => boolean, load: () => unknown): void {
  const last = pauses.get(name);
  const pause = last ? Math.min(2 * last, LONGEST_PAUSE_MS) : FIRST_PAUSE_MS;
  pauses.set(name, pause);
  functionLast(`tryToFill/${name}`, () => isEmpty() && load(), pause);
}

import { sleep } from "./timing";

/**
 * Loads a list page by page, each at least `pauseMs` after the last one. What asks while a page is on its way is dropped.
 * In the pause after it, it waits: a fling may have reached the end, where nothing scrolls any more that would ask again.
 */
export function createPages(pauseMs: number) {
  const jobs = new Map<string | undefined, { hasCome: boolean; isAsked: boolean }>();
  return async function next(load: () => Promise<unknown>, list?: string): Promise<void> {
    const known = jobs.get(list);
    if (known) {
      known.isAsked = known.hasCome;
      return;
    }
    const job = { hasCome: false, isAsked: false };
    jobs.set(list, job);
    const pause = sleep(pauseMs);
    try {
      await load();
      job.hasCome = true;
      await pause;
    } finally {
      jobs.delete(list);
    }
    if (job.isAsked) await next(load, list);
  };
}

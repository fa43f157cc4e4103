/**
 * For jobs of which only the latest counts: each takes a turn when it begins, and learns later whether it is still the
 * latest.
 */
export function createTurns(): () => () => boolean {
  let latest = 0;
  return () => {
    latest += 1;
    const own = latest;
    return () => own === latest;
  };
}

/** For jobs that must not overlap: each waits until the last one with its key has ended, however that did. */
export function createQueues<Key>(): <Result>(key: Key, work: () => Promise<Result>) => Promise<Result> {
  const last = new Map<Key, Promise<unknown>>();
  return (key, work) => {
    const before = last.get(key) ?? Promise.resolve();
    const turn = before.then(work, work);
    last.set(key, turn);
    return turn;
  };
}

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

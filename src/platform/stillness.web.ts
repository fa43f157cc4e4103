let query: MediaQueryList | undefined;

/** Everything that moves asks this each time it is drawn, so the browser is asked once. */
export function useStillness(): boolean {
  query ??= window.matchMedia?.("(prefers-reduced-motion: reduce)");
  return query?.matches ?? false;
}

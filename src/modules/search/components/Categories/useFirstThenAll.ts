import { useDeferredValue } from "react";

const NOTHING: never[] = [];

/** The first entries of a new list are drawn at once, the others as soon as there is time: they lie below the screen. */
export function useFirstThenAll<T>(list: T[], first: number): T[] {
  const drawn = useDeferredValue(list, NOTHING);
  return drawn === list ? list : list.slice(0, first);
}

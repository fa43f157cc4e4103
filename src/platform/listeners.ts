import type { Off } from "./types";

export interface Listeners<T> {
  add(listener: (value: T) => void): Off;
  emit(value: T): void;
}

/** A function that is added twice is called twice, until each of the two is removed. */
export function createListeners<T>(): Listeners<T> {
  const all = new Set<(value: T) => void>();
  return {
    add(listener) {
      const own = (value: T) => listener(value);
      all.add(own);
      return () => {
        all.delete(own);
      };
    },
    emit(value) {
      for (const listener of [...all]) listener(value);
    },
  };
}

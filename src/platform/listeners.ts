import type { Off } from "./types";

export interface Listeners<T> {
  add(listener: (value: T) => void): Off;
  tell(value: T): void;
}

/** Each call of `add` counts on its own, also for one function given twice. */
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
    tell(value) {
      for (const listener of [...all]) listener(value);
    },
  };
}

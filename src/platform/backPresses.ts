import type { BackButton } from "./types";

const listeners: (() => boolean)[] = [];

/** Does what Android's back key does, and tells whether anybody did anything. */
export const pressBack = () => [...listeners].reverse().some((listener) => listener());

export const listen: BackButton["listen"] = (listener) => {
  // Wrapped, so that two screens can add the same function and each remove its own.
  const own = () => listener();
  listeners.push(own);
  return () => {
    const index = listeners.indexOf(own);
    if (index >= 0) listeners.splice(index, 1);
  };
};

import type { SaveInOrder } from "./types";

/** When the last save was made that has succeeded, in whatever window. */
const entryOf = (what: string) => `velora.saved.${what}`;

function isOutdated(what: string, madeAt: number): boolean {
  try {
    const latest = Number(localStorage.getItem(entryOf(what)));
    // What was saved in the future was saved by a wrong clock.
    return latest > madeAt && latest <= Date.now();
  } catch {
    return false;
  }
}

function remember(what: string, madeAt: number): void {
  try {
    localStorage.setItem(entryOf(what), String(madeAt));
  } catch {
    // A browser that stores nothing keeps no save for later, either.
  }
}

export const saveInOrder: SaveInOrder = (what, madeAt, save) => {
  const run = async () => {
    if (isOutdated(what, madeAt)) return false;
    await save();
    remember(what, madeAt);
    return true;
  };
  return "locks" in navigator ? navigator.locks.request(entryOf(what), run) : run();
};

import { useSyncExternalStore } from "react";
import { createListeners } from "../listeners";

// iOS puts its own pages, such as pickers, the browser and what shares, below each layer that an app has laid over itself.
// So those aren't there as long as such a page is open.
let count = 0;
const { add: listen, emit } = createListeners<void>();

function add(change: number): void {
  count += change;
  emit();
}

/** Runs what opens a page of the system, and ends when the user has left it. */
export async function underSystemPage<Answer>(open: () => Promise<Answer>): Promise<Answer> {
  add(1);
  try {
    return await open();
  } finally {
    add(-1);
  }
}

export const useSystemPage = (): boolean => useSyncExternalStore(listen, () => count > 0);

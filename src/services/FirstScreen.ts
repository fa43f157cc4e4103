import { createListeners } from "@/platform/listeners";

/** If the first screen never reports, the rest of the start goes on after this time. A slow phone needs most of it. */
const MOST_WAIT_MS = 10_000;

let isStanding = false;
const { add: listen, emit } = createListeners<void>();

function tell(): void {
  if (isStanding) return;
  isStanding = true;
  emit();
}

/**
 * Everything that the first screen can do without waits for it: what lies below it, code, dictionaries, the user's own
 * lists.
 */
export const FirstScreen = {
  stands: (): Promise<void> => new Promise((resolve) => (isStanding ? resolve() : void listen(() => resolve()))),
  isStanding: (): boolean => isStanding,
  listen,
  /** Called by the first screen once it shows what people came for, with its first photo. */
  tell,
  start(): void {
    setTimeout(tell, MOST_WAIT_MS);
  },
};

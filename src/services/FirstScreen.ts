import { createListeners } from "@/platform/listeners";

/** Something that happens once in a run. If nobody tells of it, it counts as happened after so many milliseconds. */
function createMilestone(mostWaitMs: number) {
  let isReached = false;
  const { add: listen, emit } = createListeners<void>();
  let before: Promise<unknown> | undefined;
  const end = () => {
    if (isReached) return;
    isReached = true;
    emit();
  };
  return {
    reach: () => void (before ? before.then(end, end) : end()),
    /** Something else comes first. */
    waitFor(task: Promise<unknown>) {
      before = task;
    },
    listen,
    isReached: () => isReached,
    reached: (): Promise<void> => new Promise((resolve) => (isReached ? resolve() : void listen(() => resolve()))),
    start: () => void setTimeout(end, mostWaitMs),
  };
}

export const FirstScreen = {
  /** It can be drawn: its content is there, or on its way. */
  due: createMilestone(1000),
  /**
   * It shows what people came for, with its first photo. Everything that it can do without waits for this: what lies
   * below it, code, dictionaries, the user's own lists. A slow phone needs most of the time.
   */
  stands: createMilestone(10_000),
  /** What covers the home screen at a first start stands there. */
  covered: createMilestone(5000),
};

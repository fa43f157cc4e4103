/** Everything else has waited long enough by then, whatever keeps the first screen from standing. */
const MOST_WAIT_MS = 4000;
/** The photos of a screen that was just drawn are still on their way. */
const PHOTOS_MS = 1000;

let tell: () => void = () => undefined;
const standing = new Promise<void>((resolve) => {
  tell = resolve;
});

/** What the first screen does without waits until it stands: code, dictionaries, the user's own lists. */
export const FirstScreen = {
  stands: (): Promise<void> => standing,
  /** The first screen itself tells, once it shows what people came for. */
  tell: (): void => void setTimeout(tell, PHOTOS_MS),
  start(): void {
    setTimeout(tell, MOST_WAIT_MS);
  },
};

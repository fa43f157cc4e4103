/** If the first screen never reports, the rest of the start goes on after this time. */
const MOST_WAIT_MS = 4000;
/** The photos of a screen that was just drawn are still loading, and must not share the network. */
const PHOTOS_MS = 1000;

let resolve: () => void;
const standing = new Promise<void>((done) => {
  resolve = done;
});

/** Everything that the first screen can do without waits for it: code, dictionaries, the user's own lists. */
export const FirstScreen = {
  stands: (): Promise<void> => standing,
  /** Called by the first screen, once it shows what people came for. */
  tell: (): void => void setTimeout(resolve, PHOTOS_MS),
  start(): void {
    setTimeout(resolve, MOST_WAIT_MS);
  },
};

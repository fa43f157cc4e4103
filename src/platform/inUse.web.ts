import { createListeners } from "./listeners";
import type { SharedApp, WindowInUse } from "./types";

/** Held by the window that the user has turned to last: it takes this lock from the others, which tells them. */
const USED = "velora.used";
/** Held by the window that has the stored state: the next one waits until it has finished writing. */
const STATE = "velora.state";
/** A window that hangs, or that the browser has frozen, doesn't keep the user waiting. */
const HANDOVER_MS = 2000;

interface Held {
  /** Resolves when another window has taken the lock. */
  lost: Promise<void>;
  isLost(): boolean;
  release(): void;
}

const take = (name: string, options: LockOptions): Promise<Held> =>
  new Promise((resolve, reject) => {
    let isLost = false;
    const lost = navigator.locks
      .request(name, options, () => new Promise<void>((release) => resolve({ lost, isLost: () => isLost, release })))
      .catch((error) => {
        isLost = true;
        reject(error);
      });
  });

const turns = createListeners<void>();
/** The user has turned to this window since another one was in use. */
let isTurnedTo = false;

function onTurn(): void {
  if (document.visibilityState !== "visible") return;
  isTurnedTo = true;
  turns.emit();
}

function watchUser(): void {
  onTurn();
  document.addEventListener("visibilitychange", onTurn);
  // Of two windows side by side, both are visible.
  for (const sign of ["focus", "pointerdown", "keydown"]) window.addEventListener(sign, onTurn, true);
}

/** Waits until the user turns to this window, or the one in use is closed. */
const takeUsed = (): Promise<Held> =>
  new Promise((resolve, reject) => {
    const queue = new AbortController();
    const takeNow = () => {
      off();
      queue.abort();
      take(USED, { steal: true }).then(resolve, reject);
    };
    const off = turns.add(takeNow);
    if (isTurnedTo) {
      takeNow();
      return;
    }
    const wait = take(USED, { signal: queue.signal }).then((held) => {
      off();
      resolve(held);
    });
    wait.catch(() => undefined);
  });

const takeState = (): Promise<Held> =>
  take(STATE, { signal: AbortSignal.timeout(HANDOVER_MS) }).catch(() => take(STATE, { steal: true }));

let isHere = true;
const changes = createListeners<boolean>();
let share: (app: SharedApp) => void = () => undefined;
const sharing = new Promise<SharedApp>((resolve) => {
  share = resolve;
});

/** Ends only where the browser refuses the locks. */
async function takeTurns(begin: () => void): Promise<never> {
  let enter: () => unknown = begin;
  while (true) {
    const [used, state] = [await takeUsed(), await takeState()];
    await enter();
    isHere = true;
    changes.emit(true);

    await used.lost;
    isHere = false;
    isTurnedTo = false;
    // One that was frozen learns in the same moment that the state is another's, too.
    await new Promise((resolve) => setTimeout(resolve));
    const app = await sharing;
    await app.leave(state.isLost());
    changes.emit(false);
    state.release();
    enter = app.enter;
  }
}

export const inUse: WindowInUse = {
  async begin() {
    // Without locks each window is an app of its own.
    if (!("locks" in navigator && "timeout" in AbortSignal)) return;
    isHere = false;
    watchUser();
    await new Promise<void>((resolve) => void takeTurns(resolve).catch(() => resolve()));
    isHere = true;
  },
  share: (app) => share(app),
  isHere: () => isHere,
  whenHere(run) {
    if (isHere) {
      run();
      return;
    }
    const off = changes.add((isBack) => {
      if (!isBack) return;
      off();
      run();
    });
  },
  listen: changes.add,
};

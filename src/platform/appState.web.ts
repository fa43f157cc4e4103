import { createListeners } from "./listeners";
import type { AppStateEvents, AppStateName } from "./types";
import { uuid4 } from "./uuid";

/**
 * Of several windows the one that the user has turned to is the app. Two locks tell them so:
 *
 * | A window               | `USED`                                     | `STATE`                                        |
 * | ---------------------- | ------------------------------------------ | ---------------------------------------------- |
 * | that the user turns to | takes it from the last one                 | waits for it: then it reads what that has left |
 * | in use                 | has it                                     | has it: it alone may write                     |
 * | that the user has left | has lost it, and learns by that            | lets it go once it has written                 |
 * | in the background      | gets it when the one in use closes or dies | has none                                       |
 */
const USED = "velora.used";
const STATE = "velora.state";
/** A window that hangs, or that the browser has frozen, doesn't keep the user waiting: the lock is taken from it. */
const PATIENCE_MS = 2000;

let isInUse = true;
/** Called when the user has turned to this window. */
let onTurn = () => {};
/** Resolves once this window knows that it is no longer in use. */
let left = Promise.resolve();

const listeners = createListeners<AppStateName>();
const read = (): AppStateName => (document.hidden || !isInUse ? "background" : "active");
let present = read();

function report(state = read()): void {
  if (state === present) return;
  present = state;
  listeners.emit(state);
}

/** Resolves once this window has the lock; `lost` once another one has taken it. */
const take = (name: string, options: LockOptions) =>
  new Promise<{ lost: Promise<void>; release(): void }>((resolve, reject) => {
    const hold = () => new Promise<void>((release) => resolve({ lost, release }));
    const lost = navigator.locks.request(name, options, hold).catch(reject);
  });

/** A lock that only this window asks for: by it the browser's list tells which others it has. */
const OWN = `velora.window.${uuid4()}`;

/** A window that has hung hears late that a lock was taken from it. The list knows at once. */
async function has(name: string): Promise<boolean> {
  const list = await navigator.locks?.query().catch(() => undefined);
  const holderOf = (lock: string) => list?.held?.find((held) => held.name === lock)?.clientId;
  return holderOf(name) === holderOf(OWN);
}

const untilTurned = () => new Promise<void>((resolve) => (onTurn = resolve));

function setInUse(isNow: boolean): void {
  isInUse = isNow;
  report();
}

function takeState() {
  const inTime = { signal: AbortSignal.timeout(PATIENCE_MS) };
  return take(STATE, inTime).catch(() => take(STATE, { steal: true }));
}

/** Makes this window the app whenever the user turns to it, until he turns to another one. */
async function followUser(enter: () => Promise<void>, leave: () => Promise<unknown>): Promise<void> {
  const turned = document.hidden ? untilTurned() : undefined;
  await take(OWN, {});
  await turned;
  for (;;) {
    ({ lost: left } = await take(USED, { steal: true }));
    const state = await takeState();
    await enter();
    setInUse(true);

    await left;
    setInUse(false);
    // He may be back before the rest is done.
    const back = untilTurned();
    if (await has(STATE)) await leave();
    state.release();

    // Once the window in use has closed, one that stands beside it is the app without a press.
    void take(USED, {}).then(() => document.hidden || onTurn());
    await back;
  }
}

window.addEventListener("pagehide", () => report("background"));
window.addEventListener("pageshow", () => report());
async function onSign(): Promise<void> {
  const isNews = !isInUse || !(await has(USED));
  if (isNews) await left;
  report();
  if (isNews && !document.hidden) onTurn();
}
// Of two windows side by side, both are visible.
for (const sign of ["visibilitychange", "focus", "pointerdown", "keydown"]) window.addEventListener(sign, onSign, true);

export const appState: AppStateEvents = {
  isActive: () => read() === "active",
  listen: listeners.add,
  // Without locks each window is an app of its own.
  share: (enter, leave) => void followUser(enter, leave).catch(() => enter().finally(() => setInUse(true))),
  isInUse: () => isInUse,
};

import { createListeners } from "./listeners";
import type { AppStateEvents, AppStateName } from "./types";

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

/**
 * For a window that has hung: by the end of this it knows which locks were taken from it before. Chromium tells that before
 * it answers, but in a task that may run only after the answer.
 */
async function catchUp(): Promise<void> {
  if (!navigator.locks) return;
  await navigator.locks.query().catch(() => undefined);
  const { port1, port2 } = new MessageChannel();
  await new Promise((resolve) => {
    port1.onmessage = resolve;
    port2.postMessage("next task");
  });
  port1.close();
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
  if (document.hidden) await untilTurned();
  for (;;) {
    const used = await take(USED, { steal: true });
    const state = await takeState();
    await enter();
    setInUse(true);

    await used.lost;
    setInUse(false);
    // He may be back before the rest is done.
    const back = untilTurned();
    const hasState = await Promise.race([state.lost.then(() => false), catchUp().then(() => true)]);
    if (hasState) await leave();
    state.release();

    // Once the window in use has closed, one that stands beside it is the app without a press.
    void take(USED, {}).then(() => document.hidden || onTurn());
    await back;
  }
}

window.addEventListener("pagehide", () => report("background"));
window.addEventListener("pageshow", () => report());
async function onSign(): Promise<void> {
  await catchUp();
  report();
  // A press in the window in use says nothing once the user has turned to another one.
  if (!isInUse && !document.hidden) onTurn();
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

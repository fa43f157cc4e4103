import { createListeners } from "./listeners";
import type { AppStateEvents, AppStateName } from "./types";

/** The window that the user turns to takes this lock from the last one, which learns of it that way. */
const USED = "velora.used";
/** The last one keeps this lock until it has finished writing: then the next may read. */
const STATE = "velora.state";
/** A window that hangs, or that the browser has frozen, doesn't keep the user waiting. */
const PATIENCE_MS = 2000;

let isInUse = true;
/** The user has turned to this window. */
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

/** Before this ends, a window that has hung hears which locks were taken from it. */
const hear = async () => navigator.locks?.query().catch(() => true);

const untilTurned = () => new Promise<void>((resolve) => (onTurn = resolve));

function setInUse(isNow: boolean): void {
  isInUse = isNow;
  report();
}

/** Makes this window the app whenever the user turns to it, until he turns to another one. */
async function followUser(enter: () => Promise<void>, leave: () => Promise<unknown>): Promise<void> {
  if (document.hidden) await untilTurned();
  for (;;) {
    const used = await take(USED, { steal: true });
    const inTime = { signal: AbortSignal.timeout(PATIENCE_MS) };
    const state = await take(STATE, inTime).catch(() => take(STATE, { steal: true }));
    await enter();
    setInUse(true);
    await used.lost;
    setInUse(false);
    const isBack = untilTurned();
    // Without the state it writes nothing.
    if (await Promise.race([state.lost, hear()])) await leave();
    state.release();
    // The lock comes by itself when the window in use is closed or dies.
    void take(USED, {}).then(() => document.hidden || onTurn());
    await isBack;
  }
}

window.addEventListener("pagehide", () => report("background"));
window.addEventListener("pageshow", () => report());
async function onSign(): Promise<void> {
  await hear();
  report();
  if (!document.hidden) onTurn();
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

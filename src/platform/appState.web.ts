import { createListeners } from "./listeners";
import type { AppStateEvents, AppStateName, SharedApp } from "./types";

/** The window that the user turns to takes this lock from the last one, which learns of it that way. */
const USED = "velora.used";
/** The last one keeps this lock until it has finished writing: then the next may read. */
const STATE = "velora.state";
/** A window that hangs, or that the browser has frozen, doesn't keep the user waiting. */
const PATIENCE_MS = 2000;

let place: "here" | "coming" | "away" = "here";
/** By this name the browser knows the window that has the state. */
let own: string | undefined;

const listeners = createListeners<AppStateName>();
const read = (): AppStateName => (document.hidden || place !== "here" ? "background" : "active");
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

const readHolder = async () => (await navigator.locks.query()).held?.find(({ name }) => name === STATE)?.clientId;

/** This window is the app until the user turns to another one. */
async function beInUse(app: SharedApp): Promise<void> {
  const used = await take(USED, { steal: true });
  const state = await take(STATE, { signal: AbortSignal.timeout(PATIENCE_MS) }).catch(() =>
    take(STATE, { steal: true }),
  );
  own = await readHolder();
  await app.enter();
  place = "here";
  report();
  await used.lost;
  place = "away";
  report();
  await app.leave();
  state.release();
  // The lock comes by itself when the window in use is closed or dies.
  await take(USED, {});
  await turnHere(app);
}

async function turnHere(app: SharedApp): Promise<void> {
  if (place !== "away") return;
  place = "coming";
  await beInUse(app);
}

document.addEventListener("visibilitychange", () => report());
window.addEventListener("pagehide", () => report("background"));
window.addEventListener("pageshow", () => report());

export const appState: AppStateEvents = {
  isActive: () => read() === "active",
  listen: listeners.add,
  share(app) {
    // Of two windows side by side, both are visible.
    for (const sign of ["visibilitychange", "focus", "pointerdown", "keydown"])
      window.addEventListener(sign, () => document.hidden || turnHere(app), true);
    if (document.hidden && "locks" in navigator) place = "away";
    // Without locks each window is an app of its own.
    else beInUse(app).catch(app.enter);
  },
  isInUse: () => place === "here",
  hasState: async () => !own || own === (await readHolder()),
};

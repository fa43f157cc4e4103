import type { SharedApp, WindowInUse } from "./types";

/** The window that the user turns to takes this lock from the last one, which learns of it that way. */
const USED = "velora.used";
/** The last one keeps this lock until it has finished writing: then the next may read. */
const STATE = "velora.state";
/** A window that hangs, or that the browser has frozen, doesn't keep the user waiting. */
const HANDOVER_MS = 2000;

/** Resolves once this window has the lock; `lost` once another one has taken it. */
const take = (name: string, options: LockOptions) =>
  new Promise<{ lost: Promise<void>; release(): void }>((resolve, reject) => {
    const hold = () => new Promise<void>((release) => resolve({ lost, release }));
    const lost = navigator.locks.request(name, options, hold).catch(reject);
  });

const readHolder = async () => (await navigator.locks.query()).held?.find(({ name }) => name === STATE)?.clientId;

let app: SharedApp | undefined;
let isHere = true;
let back = Promise.resolve();
let comeBack = () => {};
/** By this name the browser knows the window. */
let own: string | undefined;

async function takeOver(): Promise<void> {
  isHere = true;
  const used = await take(USED, { steal: true });
  const inTime = { signal: AbortSignal.timeout(HANDOVER_MS) };
  const state = await take(STATE, inTime).catch(() => take(STATE, { steal: true }));
  own = await readHolder();
  await app?.enter();
  comeBack();
  void used.lost.then(async () => {
    isHere = false;
    back = new Promise((resolve) => {
      comeBack = resolve;
    });
    await app?.leave();
    state.release();
    // The lock comes by itself when the window in use is closed or dies.
    await take(USED, {});
    if (!isHere) await takeOver();
  });
}

const isVisible = () => document.visibilityState === "visible";
const onTurn = () => {
  if (!isHere && isVisible()) void takeOver();
};

export const inUse: WindowInUse = {
  async begin() {
    // Without locks each window is an app of its own.
    if (!("locks" in navigator && "timeout" in AbortSignal)) return;
    while (!isVisible())
      await new Promise((resolve) => document.addEventListener("visibilitychange", resolve, { once: true }));
    await takeOver().catch(() => undefined);
    document.addEventListener("visibilitychange", onTurn);
    // Of two windows side by side, both are visible.
    for (const sign of ["focus", "pointerdown", "keydown"]) window.addEventListener(sign, onTurn, true);
  },
  share(given) {
    app = given;
    if (!isHere) void app.leave();
  },
  isHere: () => isHere,
  untilBack: () => back,
  hasState: async () => !own || own === (await readHolder()),
};

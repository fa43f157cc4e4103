import type { BackButton } from "./types";

/**
 * The browser's back button walks through history entries. So the app adds entries of its own and treats every step
 * back as a press. Browsers skip entries that were added without a user gesture since the last step: a few spare ones,
 * added at every touch, let several presses in a row arrive.
 */
const SPARE_ENTRIES = 5;
const MARK = "veloraBack";
/** How long the browser has to go back to where the user came from before the app just clears its window. */
const LEAVE_MS = 400;

const listeners: (() => boolean)[] = [];
let level = levelOf(history.state);
let leaving: ReturnType<typeof setTimeout> | undefined;

function levelOf(state: unknown): number {
  const mark: unknown = typeof state === "object" && state !== null ? Reflect.get(state, MARK) : undefined;
  return typeof mark === "number" ? mark : 0;
}

function fill(upTo: number): void {
  while (listeners.length > 0 && leaving === undefined && level < upTo) {
    level += 1;
    history.pushState({ [MARK]: level }, "");
  }
}

/**
 * On phones an open dialog or Modal gets the press instead of the app. In the browser both close on the keyup of
 * Escape.
 */
const isModalOpen = () => document.querySelector('[aria-modal="true"][role$="dialog"]') !== null;

const callListeners = () => [...listeners].reverse().some((listener) => listener());

function exitApp(): void {
  if (leaving !== undefined) return;
  leaving = setTimeout(() => {
    window.dispatchEvent(new Event("pagehide"));
    document.body.replaceChildren();
  }, LEAVE_MS);
  history.go(-(level + 1));
}

window.addEventListener("popstate", (event) => {
  const before = level;
  level = levelOf(event.state);
  if (level >= before) return;
  if (isModalOpen()) document.dispatchEvent(new KeyboardEvent("keyup", { key: "Escape", bubbles: true }));
  else if (listeners.length === 0) exitApp();
  else callListeners();
  fill(1);
});

let isEscapeHandled = false;
window.addEventListener(
  "keydown",
  (event) => {
    if (event.key !== "Escape" || event.isComposing || event.repeat || isModalOpen()) return;
    isEscapeHandled = callListeners();
    if (isEscapeHandled) event.preventDefault();
  },
  true,
);
window.addEventListener(
  "keyup",
  (event) => {
    // The same press must not also close a dialog that it has just opened.
    if (event.key === "Escape" && isEscapeHandled) event.stopImmediatePropagation();
    isEscapeHandled = false;
    fill(SPARE_ENTRIES);
  },
  true,
);
// What the press changes is painted first: each entry takes the browser a moment.
const fillLater = () => requestAnimationFrame(() => setTimeout(fill, 0, SPARE_ENTRIES));
window.addEventListener("pointerup", fillLater, true);

// The browser restored the app from its back/forward cache, so it keeps running.
window.addEventListener("pageshow", (event) => {
  if (!event.persisted) return;
  clearTimeout(leaving);
  leaving = undefined;
  fill(1);
});

export const back: BackButton = {
  listen(listener) {
    // Wrapped, so that two screens can add the same function and each remove its own.
    const own = () => listener();
    listeners.push(own);
    fill(1);
    return () => {
      const index = listeners.indexOf(own);
      if (index >= 0) listeners.splice(index, 1);
    };
  },
  exitApp,
};

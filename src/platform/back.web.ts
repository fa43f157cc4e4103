import type { BackButton } from "./types";

/**
 * The browser's back button walks through history entries, so the app keeps some of its own above the page's first one
 * and takes each step back as a press. Browsers skip entries added without a touch or key since the last step; a small
 * stock, refilled at every touch, lets several presses in a row arrive.
 */
const STOCK = 5;
const MARK = "veloraBack";
/** How long the browser gets to leave the page before the app closes where it stands. */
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

/** On phones a dialog or a Modal gets the press before the app does; in the browser both close when Escape comes up. */
const isModalOpen = () => document.querySelector('[aria-modal="true"][role$="dialog"]') !== null;

const askListeners = () => [...listeners].reverse().some((listener) => listener());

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
  else askListeners();
  fill(1);
});

let isEscapeTaken = false;
window.addEventListener(
  "keydown",
  (event) => {
    if (event.key !== "Escape" || event.isComposing || event.repeat || isModalOpen()) return;
    isEscapeTaken = askListeners();
    if (isEscapeTaken) event.preventDefault();
  },
  true,
);
window.addEventListener(
  "keyup",
  (event) => {
    // The same press must not also close a dialog that it has just opened.
    if (event.key === "Escape" && isEscapeTaken) event.stopImmediatePropagation();
    isEscapeTaken = false;
    fill(STOCK);
  },
  true,
);
window.addEventListener("pointerup", () => fill(STOCK), true);

// A page that comes back from the browser's memory is the running app again.
window.addEventListener("pageshow", (event) => {
  if (!event.persisted) return;
  clearTimeout(leaving);
  leaving = undefined;
  fill(1);
});

export const back: BackButton = {
  listen(listener) {
    // Wrapped, so that each call has its own place even when two screens share one function.
    const own = () => listener();
    listeners.push(own);
    fill(1);
    return () => {
      const place = listeners.indexOf(own);
      if (place >= 0) listeners.splice(place, 1);
    };
  },
  exitApp,
};

import { listen, pressBack } from "./backPresses";
import { leave, onReturn, startTrail } from "./browser/trail";
import type { BackButton } from "./types";

/**
 * On phones an open dialog or Modal gets the press instead of the app. In the browser both close on the keyup of
 * Escape.
 */
const isModalOpen = () => document.querySelector('[aria-modal="true"][role$="dialog"]') !== null;

// The browser's own back button.
startTrail(() => {
  if (isModalOpen()) document.dispatchEvent(new KeyboardEvent("keyup", { key: "Escape", bubbles: true }));
  else pressBack();
});

let isEscapeHandled = false;
window.addEventListener(
  "keydown",
  (event) => {
    if (event.key !== "Escape" || event.isComposing || event.repeat || isModalOpen()) return;
    isEscapeHandled = pressBack();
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
  },
  true,
);

export const back: BackButton = { listen, exitApp: leave, onReturn };

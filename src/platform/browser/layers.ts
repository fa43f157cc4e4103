import type { Off } from "../types";
import { addLayer } from "./steps";

/** Layers that cover the app, the newest last. */
const open: Element[] = [];
const madeInert = new WeakSet<Element>();

/** Toasts and alerts are shown above every layer, so they stay usable. */
const isAbove = (element: Element) =>
  element.getAttribute("role") === "status" || element.querySelector('[role="alertdialog"]') !== null;

function refresh(): void {
  const front = open.at(-1);
  for (const element of document.body.children) {
    if (front && element !== front && !isAbove(element)) {
      if (element.hasAttribute("inert")) continue;
      element.setAttribute("inert", "");
      madeInert.add(element);
    } else if (madeInert.delete(element)) {
      element.removeAttribute("inert");
    }
  }
}

export const isFront = (layer: Element | null) => layer !== null && open.at(-1) === layer;

/** Makes everything below the layer inert until the returned function is called. Layers may be removed in any order. */
export function coverApp(layer: Element): Off {
  open.push(layer);
  refresh();
  const removeStep = addLayer();
  return () => {
    removeStep();
    open.splice(open.indexOf(layer), 1);
    refresh();
  };
}

/** Handles the Tab key so that the focus goes round inside the layer. */
export function trapFocus(layer: Element, event: Pick<KeyboardEvent, "shiftKey" | "preventDefault">): void {
  const focusable = [
    ...layer.querySelectorAll<HTMLElement>("a[href], button, input, select, textarea, iframe, [tabindex]"),
  ].filter(
    (element) =>
      element.tabIndex >= 0 &&
      !element.matches(":disabled") &&
      !element.closest("[inert]") &&
      element.getClientRects().length > 0,
  );
  const [first, last] = [focusable[0], focusable.at(-1)];
  const active = document.activeElement;
  const isAtEdge = event.shiftKey ? active === first || active === layer : active === last;
  if (first && !isAtEdge) return;
  event.preventDefault();
  (event.shiftKey ? last : first)?.focus();
}

/** Text fields don't get the focus back: it would open the keyboard, or the screen that the field leads to. */
export const canRestoreFocus = (element: EventTarget | null): element is HTMLElement =>
  element instanceof HTMLElement && element.isConnected && !element.matches("input, textarea, [contenteditable]");

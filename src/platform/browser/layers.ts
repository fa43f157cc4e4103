import type { Off } from "../types";

/** Layers that cover the page, the newest last. */
const open: Element[] = [];
const madeInert = new WeakSet<Element>();

/** Notices and the system's questions stand above every layer. */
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

/** Takes the rest of the page away from pointer, keyboard and screen reader; layers may leave in any order. */
export function coverPage(layer: Element): Off {
  open.push(layer);
  refresh();
  return () => {
    open.splice(open.indexOf(layer), 1);
    refresh();
  };
}

/** Tab goes round inside the layer. */
export function keepTab(layer: Element, event: Pick<KeyboardEvent, "shiftKey" | "preventDefault">): void {
  const stops = [
    ...layer.querySelectorAll<HTMLElement>("a[href], button, input, select, textarea, iframe, [tabindex]"),
  ].filter(
    (element) =>
      element.tabIndex >= 0 &&
      !element.matches(":disabled") &&
      !element.closest("[inert]") &&
      element.getClientRects().length > 0,
  );
  const [first, last] = [stops[0], stops.at(-1)];
  const active = document.activeElement;
  const isAtEdge = event.shiftKey ? active === first || active === layer : active === last;
  if (first && !isAtEdge) return;
  event.preventDefault();
  (event.shiftKey ? last : first)?.focus();
}

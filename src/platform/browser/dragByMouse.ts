import type { Off } from "../types";
import { ignoreClick } from "./ignoreClick";

/** How far the pressed mouse has to move, in pixels, before the row follows it. */
const SLOP = 5;
/** The part of a slide that the mouse has to drag for the row to go on to the next one. */
const FAR = 0.15;
const SETTLE_MS = 500;

/** Browsers scroll by touch, wheel and keyboard; this lets the user drag a row with the mouse as well. */
export function dragByMouse(row: unknown): Off {
  if (!(row instanceof HTMLElement)) return () => {};
  const listening = new AbortController();
  let drag: AbortController | undefined;
  let settling: ReturnType<typeof setTimeout> | undefined;

  /** A row of slides comes to rest only at one of them. Asked at the first press: the browser has to lay all out for it. */
  let hasSlides: boolean | undefined;
  const settle = () => {
    clearTimeout(settling);
    row.style.scrollSnapType = "";
  };
  row.addEventListener(
    "pointerdown",
    ({ pointerType, button, clientX: start }) => {
      if (pointerType !== "mouse" || button !== 0 || row.scrollWidth <= row.clientWidth) return;
      hasSlides ??= getComputedStyle(row).scrollSnapType !== "none";
      const slide = Math.round(row.scrollLeft / row.clientWidth);
      const from = row.scrollLeft;
      let distance = 0;
      drag?.abort();
      drag = new AbortController();
      const { signal } = drag;
      const move = ({ clientX }: PointerEvent) => {
        if (distance === 0 && Math.abs(start - clientX) < SLOP) return;
        distance = start - clientX;
        settle();
        // Otherwise the row would snap back to its slide with every move.
        row.style.scrollSnapType = "none";
        row.scrollLeft = from + distance;
      };
      const release = () => {
        drag?.abort();
        if (distance === 0) return;
        ignoreClick();
        if (!hasSlides) return;
        const next = slide + (Math.abs(distance) > FAR * row.clientWidth ? Math.sign(distance) : 0);
        row.scrollBy({ left: next * row.clientWidth - row.scrollLeft, behavior: "smooth" });
        settling = setTimeout(settle, SETTLE_MS);
      };
      window.addEventListener("pointermove", move, { signal });
      window.addEventListener("pointerup", release, { signal });
      window.addEventListener("pointercancel", release, { signal });
    },
    { signal: listening.signal },
  );
  return () => {
    listening.abort();
    drag?.abort();
    clearTimeout(settling);
  };
}

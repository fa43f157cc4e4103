import type { Off } from "./types";

/** Points after which a pressed mouse pulls. */
const SLOP = 5;
/** Part of a page that has to be pulled to come to the next one. */
const FAR = 0.15;
const SETTLE_MS = 500;

/** Browsers scroll with a finger, a wheel and keys; this lets a pressed mouse pull a row of pages as well. */
export function pullByMouse(row: unknown): Off {
  if (!(row instanceof HTMLElement)) return () => {};
  const steps = new AbortController();
  let pull: AbortController | undefined;
  let settling: ReturnType<typeof setTimeout> | undefined;

  const settle = () => {
    clearTimeout(settling);
    row.style.scrollSnapType = "";
  };
  row.addEventListener(
    "pointerdown",
    ({ pointerType, button, clientX: start }) => {
      if (pointerType !== "mouse" || button !== 0 || row.scrollWidth <= row.clientWidth) return;
      const page = Math.round(row.scrollLeft / row.clientWidth);
      const from = row.scrollLeft;
      let way = 0;
      pull?.abort();
      pull = new AbortController();
      const { signal } = pull;
      const move = ({ clientX }: PointerEvent) => {
        if (way === 0 && Math.abs(start - clientX) < SLOP) return;
        way = start - clientX;
        settle();
        // Else the row would jump back to its page with every step.
        row.style.scrollSnapType = "none";
        row.scrollLeft = from + way;
      };
      const release = () => {
        pull?.abort();
        if (way === 0) return;
        const stopClick = (event: Event) => event.stopPropagation();
        row.addEventListener("click", stopClick, true);
        setTimeout(() => row.removeEventListener("click", stopClick, true));
        const next = page + (Math.abs(way) > FAR * row.clientWidth ? Math.sign(way) : 0);
        row.scrollBy({ left: next * row.clientWidth - row.scrollLeft, behavior: "smooth" });
        settling = setTimeout(settle, SETTLE_MS);
      };
      window.addEventListener("pointermove", move, { signal });
      window.addEventListener("pointerup", release, { signal });
      window.addEventListener("pointercancel", release, { signal });
    },
    { signal: steps.signal },
  );
  return () => {
    steps.abort();
    pull?.abort();
    clearTimeout(settling);
  };
}

import { type CSSProperties, type ReactNode, useEffect, useEffectEvent, useLayoutEffect, useRef } from "react";
import { moveFocus } from "../accessibility.web";
import { canRestoreFocus } from "../browser/layers";

export const fill = {
  position: "absolute",
  inset: 0,
  display: "flex",
  flexDirection: "column",
  overflow: "hidden",
  outline: "none",
} satisfies CSSProperties;

/**
 * Not painted, but keeps its size and its scroll positions; what changes in it moves nothing else. `contentVisibility`
 * would do more, but Chromium may keep a layer hidden that no longer has it.
 */
export const unseen = { visibility: "hidden", contain: "strict" } satisfies CSSProperties;

const isRingless = ({ style }: HTMLElement) => style.outline === "none";

/**
 * Browsers draw a focus ring around what gets the focus back after a text field, whatever it was pressed by: whoever
 * uses no keys sees it as a black frame.
 */
function focusAgain(element: HTMLElement, hadRing: boolean): void {
  if (!hadRing && !isRingless(element)) {
    element.style.outline = "none";
    element.addEventListener("blur", () => element.style.removeProperty("outline"), { once: true });
  }
  element.focus({ preventScroll: true });
}

interface CardProps {
  isInFront: boolean;
  isSeen: boolean;
  /** The layer that is there from the start. It doesn't take the focus then, only when it comes back to the front. */
  isFirst: boolean;
  background?: string;
  /** Called each time the layer comes to the front, but not at the start. */
  onFront?: (layer: Element, isNew: boolean) => void;
  children: ReactNode;
}

/** A layer that holds a screen or an overlay. Only the one in front is open to keyboard, pointer and screen reader. */
export function Card({ isInFront, isSeen, isFirst, background, onFront, children }: CardProps) {
  const element = useRef<HTMLDivElement>(null);
  const lastFocused = useRef<EventTarget | null>(null);
  const hadRing = useRef(false);
  const wasInFront = useRef(isFirst);
  const comeToFront = useEffectEvent((layer: HTMLElement) => {
    onFront?.(layer, !wasInFront.current);
    if (layer.contains(document.activeElement)) return;
    const last = lastFocused.current;
    if (canRestoreFocus(last)) return focusAgain(last, hadRing.current);
    // Its title says where the user is now.
    moveFocus(layer.querySelector("h1"));
    if (!layer.contains(document.activeElement)) layer.focus({ preventScroll: true });
  });
  const isStart = useRef(isFirst);
  useLayoutEffect(() => {
    const layer = element.current;
    if (layer && isInFront && !isStart.current) {
      comeToFront(layer);
      wasInFront.current = true;
    }
    isStart.current = false;
  }, [isInFront]);
  useEffect(() => {
    const remember = ({ target }: FocusEvent) => {
      lastFocused.current = target;
      hadRing.current = target instanceof HTMLElement && target.matches(":focus-visible") && !isRingless(target);
    };
    const layer = element.current;
    layer?.addEventListener("focusin", remember);
    return () => layer?.removeEventListener("focusin", remember);
  }, []);
  return (
    <div
      ref={element}
      tabIndex={-1}
      inert={!isInFront}
      style={{ ...fill, backgroundColor: background, ...(isSeen ? undefined : unseen) }}
    >
      {children}
    </div>
  );
}

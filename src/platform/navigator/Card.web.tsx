import { type CSSProperties, type ReactNode, useEffect, useEffectEvent, useLayoutEffect, useRef } from "react";
import { takesFocusBack } from "../browser/focus";

export const fill = {
  position: "absolute",
  inset: 0,
  display: "flex",
  flexDirection: "column",
  overflow: "hidden",
  outline: "none",
} satisfies CSSProperties;

/** Keeps its size and the scroll positions in it, but is neither laid out nor painted. */
export const unseen = { visibility: "hidden", contentVisibility: "hidden" } satisfies CSSProperties;

interface CardProps {
  isInFront: boolean;
  isSeen: boolean;
  /** The layer that the page starts with: the focus comes back to it, but isn't taken at the start. */
  isFirst: boolean;
  background?: string;
  /** Told each time the layer comes to the front, the start aside. */
  onFront?: (layer: Element, comesBack: boolean) => void;
  children: ReactNode;
}

/** A layer of the page. Only the one in front can be reached by keyboard, pointer and screen reader. */
export function Card({ isInFront, isSeen, isFirst, background, onFront, children }: CardProps) {
  const element = useRef<HTMLDivElement>(null);
  const lastFocused = useRef<EventTarget | null>(null);
  const wasInFront = useRef(isFirst);
  const comeToFront = useEffectEvent((layer: HTMLElement) => {
    onFront?.(layer, wasInFront.current);
    if (layer.contains(document.activeElement)) return;
    const last = lastFocused.current;
    (takesFocusBack(last) ? last : layer).focus({ preventScroll: true });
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

import {
  type CSSProperties,
  type SyntheticEvent,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from "react";
import { createPortal } from "react-dom";
import { BurstGuard } from "./BurstGuard";
import { canRestoreFocus, coverApp, isFront, trapFocus } from "./browser/layers";
import type { ModalLayerProps } from "./ModalLayer";
import { useCovered } from "./navigator/useCovered";

/** A pointer that moved further than this, in pixels, was dragging something: its click is ignored. */
const MAX_CLICK_DISTANCE = 10;

const fill = { position: "fixed", inset: 0, zIndex: 1000, outline: "none" } satisfies CSSProperties;
const inner = { position: "absolute", inset: 0, display: "flex", flexDirection: "column" } satisfies CSSProperties;

/** React events bubble from a portal to the component that rendered it, where a press would count a second time. */
const stopBubbling = (event: SyntheticEvent) => event.stopPropagation();

export function ModalLayer({ children, onBack, onShow, isLeaving = false, hasPage, testID, ...rest }: ModalLayerProps) {
  const layer = useRef<HTMLDivElement>(null);
  const down = useRef({ x: 0, y: 0 });
  const [opener] = useState(() => document.activeElement);
  useCovered(() => !isLeaving && onBack());
  const shown = useEffectEvent(() => onShow?.());
  const back = useEffectEvent(() => onBack());

  useLayoutEffect(() => {
    const element = layer.current;
    if (!element) return;
    const restoreFocus = (uncover?: () => void) => {
      const hadFocus = element.contains(document.activeElement);
      uncover?.();
      if ((hadFocus || document.activeElement === document.body) && canRestoreFocus(opener)) {
        opener.focus({ preventScroll: true });
      }
    };
    // React restores the focus to a layer that stays mounted after the cleanup below has run, so it is moved again
    // here.
    if (isLeaving) return restoreFocus();
    const uncover = coverApp(element);
    if (!element.contains(document.activeElement)) element.focus({ preventScroll: true });
    return () => restoreFocus(uncover);
  }, [isLeaving, opener]);

  useEffect(() => shown(), []);
  useEffect(() => {
    const close = (event: KeyboardEvent) => {
      if (event.key !== "Escape" || event.isComposing || !isFront(layer.current)) return;
      event.stopImmediatePropagation();
      back();
    };
    document.addEventListener("keyup", close, true);
    return () => document.removeEventListener("keyup", close, true);
  }, []);
  useEffect(() => {
    const view = window.visualViewport;
    const stayAboveKeyboard = () => {
      const covered = view ? window.innerHeight - view.height - view.offsetTop : 0;
      if (layer.current) layer.current.style.bottom = `${Math.max(0, covered)}px`;
    };
    const signs = ["resize", "scroll"];
    for (const sign of signs) view?.addEventListener(sign, stayAboveKeyboard);
    return () => {
      for (const sign of signs) view?.removeEventListener(sign, stayAboveKeyboard);
    };
  }, []);

  return createPortal(
    <div
      {...rest}
      ref={layer}
      role="dialog"
      aria-modal={!isLeaving}
      data-testid={testID}
      tabIndex={-1}
      style={fill}
      onPointerDownCapture={({ clientX, clientY }) => {
        down.current = { x: clientX, y: clientY };
      }}
      onClickCapture={(event) => {
        const { x, y } = down.current;
        const isPointer = event.detail > 0;
        if (!isPointer || Math.hypot(event.clientX - x, event.clientY - y) <= MAX_CLICK_DISTANCE) return;
        event.preventDefault();
        event.stopPropagation();
      }}
      onClick={stopBubbling}
      onContextMenu={stopBubbling}
      onFocus={stopBubbling}
      onBlur={stopBubbling}
      onKeyDown={(event) => {
        event.stopPropagation();
        if (event.key === "Tab") trapFocus(event.currentTarget, event);
      }}
    >
      <div style={inner} inert={isLeaving}>
        <BurstGuard>{children}</BurstGuard>
      </div>
    </div>,
    document.body,
  );
}

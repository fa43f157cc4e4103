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
import { takesFocusBack } from "./browser/focus";
import { coverPage, isFront, keepTab } from "./browser/layers";
import type { ModalLayerProps } from "./modalTypes";

/** Pointers that went further have dragged something, and press nothing when they let go. */
const DRAG = 10;

const fill = { position: "fixed", inset: 0, zIndex: 1000, outline: "none" } satisfies CSSProperties;
const inner = { position: "absolute", inset: 0, display: "flex", flexDirection: "column" } satisfies CSSProperties;

/** React hands events on to whatever opened the layer, where a press would count a second time. */
const keepHere = (event: SyntheticEvent) => event.stopPropagation();

/** A clear layer over the whole page, for as long as it is mounted. */
export function ModalLayer({ children, onBack, onShow, isLeaving = false, testID, ...rest }: ModalLayerProps) {
  const layer = useRef<HTMLDivElement>(null);
  const down = useRef({ x: 0, y: 0 });
  const [opener] = useState(() => document.activeElement);
  const shown = useEffectEvent(() => onShow?.());
  const back = useEffectEvent(() => onBack());

  useLayoutEffect(() => {
    const element = layer.current;
    if (!element) return;
    const giveFocusBack = (uncover?: () => void) => {
      const hadFocus = element.contains(document.activeElement);
      uncover?.();
      if ((hadFocus || document.activeElement === document.body) && takesFocusBack(opener)) {
        opener.focus({ preventScroll: true });
      }
    };
    // React returns the focus to a layer that is still there after it has cleaned up, so it is given back again.
    if (isLeaving) return giveFocusBack();
    const uncover = coverPage(element);
    if (!element.contains(document.activeElement)) element.focus({ preventScroll: true });
    return () => giveFocusBack(uncover);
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
    const standAboveKeyboard = () => {
      const covered = view ? window.innerHeight - view.height - view.offsetTop : 0;
      if (layer.current) layer.current.style.bottom = `${Math.max(0, covered)}px`;
    };
    view?.addEventListener("resize", standAboveKeyboard);
    return () => view?.removeEventListener("resize", standAboveKeyboard);
  }, []);

  return createPortal(
    <div
      {...rest}
      ref={layer}
      role="dialog"
      aria-modal={!isLeaving}
      data-testid={testID}
      tabIndex={-1}
      style={{ ...fill, pointerEvents: isLeaving ? "none" : undefined }}
      onPointerDownCapture={({ clientX, clientY }) => {
        down.current = { x: clientX, y: clientY };
      }}
      onClickCapture={(event) => {
        const { x, y } = down.current;
        const isPointer = event.detail > 0;
        if (!isPointer || Math.hypot(event.clientX - x, event.clientY - y) <= DRAG) return;
        event.preventDefault();
        event.stopPropagation();
      }}
      onClick={keepHere}
      onContextMenu={keepHere}
      onFocus={keepHere}
      onBlur={keepHere}
      onKeyDown={(event) => {
        event.stopPropagation();
        if (event.key === "Tab") keepTab(event.currentTarget, event);
      }}
    >
      <div style={inner} inert={isLeaving}>
        {children}
      </div>
    </div>,
    document.body,
  );
}

import { useRef } from "react";
import type { GestureResponderEvent } from "react-native";

/** Distance in points after which a touch is a drag and no longer a press. */
const SLOP = 8;
/** A finger that rested for so long before it was lifted has no speed. */
const REST_MS = 100;

interface Touch {
  x: number;
  y: number;
  isDrag: boolean;
  last: { y: number; time: number };
  /** Downwards, in points per second. */
  speed: number;
}

interface DragCalls {
  /** How far down the finger is from where it touched. */
  onMove(distance: number): void;
  onEnd(speed: number): void;
  /** The finger did not move. */
  onTap?(): void;
}

/** Follows a finger up and down over a view whose buttons can still be pressed. */
export function useVerticalDrag({ onMove, onEnd, onTap }: DragCalls) {
  const touch = useRef<Touch>(undefined);
  const isDrag = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent): boolean => {
    const from = touch.current;
    if (!from) return false;
    const way = Math.abs(pageY - from.y);
    from.isDrag ||= way > SLOP && way > Math.abs(pageX - from.x);
    return from.isDrag;
  };
  const end = () => {
    const from = touch.current;
    touch.current = undefined;
    if (!from?.isDrag) onTap?.();
    else onEnd(Date.now() - from.last.time > REST_MS ? 0 : from.speed);
  };
  return {
    onStartShouldSetResponderCapture({ nativeEvent: { pageX: x, pageY: y } }: GestureResponderEvent) {
      touch.current = { x, y, isDrag: false, last: { y, time: Date.now() }, speed: 0 };
      return false;
    },
    onMoveShouldSetResponderCapture: isDrag,
    // Where nothing can be pressed, no other view becomes the responder.
    onStartShouldSetResponder: () => true,
    onResponderTerminationRequest: () => false,
    onResponderMove(event: GestureResponderEvent) {
      const from = touch.current;
      if (!from || !isDrag(event)) return;
      const { pageY: y } = event.nativeEvent;
      const time = Date.now();
      from.speed = ((y - from.last.y) / Math.max(1, time - from.last.time)) * 1000;
      from.last = { y, time };
      onMove(y - from.y);
    },
    onResponderRelease: end,
    onResponderTerminate: end,
  };
}

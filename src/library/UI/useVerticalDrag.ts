import { useRef } from "react";
import type { GestureResponderEvent } from "react-native";
import { ignoreClick } from "@/platform/mouse";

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
  /** Whether the view follows a finger that moves this way; otherwise the touch is left to what lies in it. */
  follows(way: "up" | "down"): boolean;
  /** How far down the finger is from where it touched. */
  onMove(distance: number): void;
  /** With the speed in points per second; without arguments when something else took the touch. */
  onEnd(distance?: number, speed?: number): void;
}

/** Follows a finger or mouse up and down over a view whose buttons can still be pressed. */
export function useVerticalDrag({ follows, onMove, onEnd }: DragCalls) {
  // A ref, because a quick swipe ends before the next render.
  const touch = useRef<Touch>(undefined);
  const isDrag = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent): boolean => {
    const from = touch.current;
    if (!from) return false;
    const down = pageY - from.y;
    const isVertical = Math.abs(down) > SLOP && Math.abs(down) > Math.abs(pageX - from.x);
    from.isDrag ||= isVertical && follows(down > 0 ? "down" : "up");
    return from.isDrag;
  };
  const end = (isReleased: boolean) => {
    const from = touch.current;
    touch.current = undefined;
    if (!from?.isDrag) return;
    ignoreClick();
    if (isReleased) onEnd(from.last.y - from.y, Date.now() - from.last.time > REST_MS ? 0 : from.speed);
    else onEnd();
  };
  return {
    onStartShouldSetResponderCapture({ nativeEvent: { pageX: x, pageY: y } }: GestureResponderEvent) {
      touch.current = { x, y, isDrag: false, last: { y, time: Date.now() }, speed: 0 };
      return false;
    },
    onMoveShouldSetResponderCapture: isDrag,
    // Where nothing can be pressed, no other view becomes the responder.
    onStartShouldSetResponder: () => true,
    onResponderTerminationRequest: () => !touch.current?.isDrag,
    onResponderMove(event: GestureResponderEvent) {
      const from = touch.current;
      if (!from || !isDrag(event)) return;
      const { pageY: y } = event.nativeEvent;
      const time = Date.now();
      from.speed = ((y - from.last.y) / Math.max(1, time - from.last.time)) * 1000;
      from.last = { y, time };
      onMove(y - from.y);
    },
    onResponderRelease: () => end(true),
    onResponderTerminate: () => end(false),
  };
}

import { useRef, useState } from "react";
import type { GestureResponderEvent } from "react-native";

/** Points that a finger moves before it counts as a swipe and no longer as a press. */
const SLOP = 8;
/** Part of the sheet's height, or points per millisecond, from which it is let go. */
const FAR = 0.35;
const FAST = 0.4;

interface Touch {
  x: number;
  y: number;
  time: number;
  /** How far the sheet is down; none before the touch is a swipe. */
  pull?: number;
}

/** Lets a finger or mouse take a sheet down: how far it is now, and what the part to be touched needs. */
export function useSwipeDown(height: number, onSwipe: () => void) {
  const [pull, setPull] = useState<number>();
  // A quick swipe ends before its moves are drawn.
  const touch = useRef<Touch>(undefined);
  const begin = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
    touch.current = { x: pageX, y: pageY, time: Date.now() };
    return false;
  };
  const isSwipe = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
    const from = touch.current;
    return from !== undefined && pageY - from.y > SLOP && pageY - from.y > Math.abs(pageX - from.x);
  };
  const follow = (event: GestureResponderEvent) => {
    const from = touch.current;
    if (!from || (from.pull === undefined && !isSwipe(event))) return;
    from.pull = Math.max(0, event.nativeEvent.pageY - from.y);
    setPull(from.pull);
  };
  const stop = () => {
    touch.current = undefined;
    setPull(undefined);
  };
  return {
    pull,
    isPulled: pull !== undefined,
    handlers: {
      onStartShouldSetResponderCapture: begin,
      onMoveShouldSetResponderCapture: isSwipe,
      // Where nothing can be pressed there is nobody else to take the touch.
      onStartShouldSetResponder: () => true,
      onResponderMove: follow,
      onResponderRelease: () => {
        const { pull: far = 0, time = 0 } = touch.current ?? {};
        stop();
        if (far > height * FAR || far > FAST * (Date.now() - time)) onSwipe();
      },
      onResponderTerminate: stop,
    },
  };
}

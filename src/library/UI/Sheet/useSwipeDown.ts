import { useRef, useState } from "react";
import type { GestureResponderEvent } from "react-native";

/** Points that a finger moves before it counts as a swipe and no longer as a press. */
const SLOP = 8;
/** Part of the sheet's height, or points per millisecond, from which it is let go. */
const FAR = 0.35;
const FAST = 0.5;

interface Touch {
  x: number;
  y: number;
  /** The last two places, for the speed at the end. */
  last: { y: number; time: number };
  speed: number;
}

const placeOf = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => ({ x: pageX, y: pageY });

/** Lets a finger or mouse take a sheet down: how far it is now, and what the part to be touched needs. */
export function useSwipeDown(height: number, onSwipe: () => void) {
  const [pull, setPull] = useState<number>();
  const touch = useRef<Touch>(undefined);
  const begin = (event: GestureResponderEvent) => {
    const { x, y } = placeOf(event);
    touch.current = { x, y, last: { y, time: Date.now() }, speed: 0 };
    return false;
  };
  const isSwipe = (event: GestureResponderEvent) => {
    const from = touch.current;
    const { x, y } = placeOf(event);
    return from !== undefined && y - from.y > SLOP && y - from.y > Math.abs(x - from.x);
  };
  const follow = (event: GestureResponderEvent) => {
    const from = touch.current;
    if (!from) return;
    const { y } = placeOf(event);
    const time = Date.now();
    from.speed = (y - from.last.y) / Math.max(1, time - from.last.time);
    from.last = { y, time };
    setPull(Math.max(0, y - from.y));
  };
  const stop = () => setPull(undefined);
  return {
    pull,
    handlers: {
      onStartShouldSetResponderCapture: begin,
      onMoveShouldSetResponderCapture: isSwipe,
      // Where nothing can be pressed there is nobody else to take the touch.
      onStartShouldSetResponder: () => true,
      onResponderMove: (event: GestureResponderEvent) => {
        if (pull !== undefined || isSwipe(event)) follow(event);
      },
      onResponderRelease: () => {
        const isGone = pull !== undefined && (pull > height * FAR || (touch.current?.speed ?? 0) > FAST);
        stop();
        if (isGone) onSwipe();
      },
      onResponderTerminate: stop,
    },
  };
}

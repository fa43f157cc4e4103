import { useRef, useState } from "react";
import type { GestureResponderEvent } from "react-native";

type Axis = "x" | "y";

interface Place {
  x: number;
  y: number;
  time: number;
}

export interface Drag {
  axis: Axis;
  /** Distance in points since the drag was recognised. */
  by: number;
}

/** Distance in points after which a touch is a drag along that axis and no longer a tap. */
const SLOP = { x: 40, y: 60 };
/** The speed is measured over the last milliseconds of the drag. */
const RECENT = 100;

const placeOf = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent): Place => ({
  x: pageX,
  y: pageY,
  time: performance.now(),
});

/** Tracks one finger along the axis it moves on first. Distances are in points, speeds in points per millisecond. */
export function useDrag(onEnd: (axis: Axis, distance: number, speed: number) => void) {
  const [drag, setDrag] = useState<Drag>();
  const path = useRef<Place[]>([]);
  const start = useRef<Place>(undefined);
  const chosen = useRef<{ axis: Axis; from: number }>(undefined);

  const isRecognised = (event: GestureResponderEvent) => {
    const from = start.current;
    if (!from || event.nativeEvent.touches?.length > 1) return false;
    const place = placeOf(event);
    const axis = (["x", "y"] as const).find((one) => Math.abs(place[one] - from[one]) >= SLOP[one]);
    if (axis) chosen.current ??= { axis, from: place[axis] };
    return axis !== undefined;
  };
  const follow = (event: GestureResponderEvent) => {
    if (!chosen.current && !isRecognised(event)) return;
    if (!chosen.current) return;
    const { axis, from } = chosen.current;
    const place = placeOf(event);
    path.current = [...path.current.filter(({ time }) => place.time - time < RECENT), place];
    setDrag({ axis, by: place[axis] - from });
  };
  const end = (event?: GestureResponderEvent) => {
    const [way, from] = [chosen.current, start.current];
    start.current = undefined;
    chosen.current = undefined;
    if (!way || !from) return;
    const place = event && placeOf(event);
    const earlier = place && path.current.find(({ time }) => place.time - time < RECENT);
    // Releasing the mouse also clicks, so the drag has to stay known until after that.
    setTimeout(() => {
      setDrag(undefined);
      if (!place) return;
      const passed = earlier ? Math.max(1, place.time - earlier.time) : 1;
      const speed = earlier ? (place[way.axis] - earlier[way.axis]) / passed : 0;
      onEnd(way.axis, place[way.axis] - from[way.axis], speed);
    });
  };

  return {
    drag,
    handlers: {
      onStartShouldSetResponderCapture: (event: GestureResponderEvent) => {
        start.current = placeOf(event);
        path.current = [];
        chosen.current = undefined;
        return false;
      },
      onMoveShouldSetResponderCapture: isRecognised,
      // Where nothing can be pressed, no other view becomes the responder.
      onStartShouldSetResponder: () => true,
      onResponderTerminationRequest: () => false,
      onResponderMove: follow,
      onResponderRelease: end,
      onResponderTerminate: () => end(),
    },
  };
}

import { useRef, useState } from "react";
import type { GestureResponderEvent, View } from "react-native";
import { ui } from "@/platform/ui";

/** Points after which a touch drags and no longer presses. */
const SLOP = 8;

interface Drag {
  /** Of one button; 0 before the row was measured. */
  width: number;
  /** Where the indicator stands, in buttons. */
  from: number;
  /** Told the button under the finger, which may lie beyond the ends of the row. */
  onDrop(index: number): void;
}

/** Takes the indicator along with a finger or mouse; its position is in buttons. */
export function useTabDrag({ width, from, onDrop }: Drag) {
  const [position, setPosition] = useState<number>();
  const row = useRef<View>(null);
  const start = useRef({ touch: 0, row: 0 });
  const wayOf = ({ nativeEvent }: GestureResponderEvent) => nativeEvent.pageX - start.current.touch;
  return {
    position,
    row: {
      ref: row,
      onStartShouldSetResponderCapture({ nativeEvent }: GestureResponderEvent) {
        start.current.touch = nativeEvent.pageX;
        ui.measure(row.current, ({ pageX }) => {
          start.current.row = pageX;
        });
        return false;
      },
      onMoveShouldSetResponderCapture: (event: GestureResponderEvent) => width > 0 && Math.abs(wayOf(event)) >= SLOP,
      onResponderTerminationRequest: () => false,
      onResponderMove: (event: GestureResponderEvent) => setPosition(from + wayOf(event) / width),
      onResponderRelease: ({ nativeEvent }: GestureResponderEvent) => {
        setPosition(undefined);
        onDrop(Math.floor((nativeEvent.pageX - start.current.row) / width));
      },
      onResponderTerminate: () => setPosition(undefined),
    },
  };
}

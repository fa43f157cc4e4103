import { useState } from "react";
import type { LayoutChangeEvent } from "react-native";

/** Tells whether a scroll view has more content than room, so that it scrolls only then. */
export function useFits() {
  const [room, setRoom] = useState(0);
  const [content, setContent] = useState(0);
  return {
    fits: content <= room + 1,
    scrollProps: {
      onLayout: (event: LayoutChangeEvent) => setRoom(event.nativeEvent.layout.height),
      onContentSizeChange: (_width: number, height: number) => setContent(height),
    },
  };
}

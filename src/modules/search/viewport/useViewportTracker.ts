import { useEffect, useMemo, useRef } from "react";
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent, ScrollView } from "react-native";
import { throttle } from "./throttle";
import { trackers, type Viewport } from "./trackers";

interface Options {
  trackerId: string;
  updateFrequencyMs?: number;
}

/** Tells listeners anywhere below a scroll view which part of its content is seen. */
export function useViewportTracker({ trackerId, updateFrequencyMs = 200 }: Options) {
  const ref = useRef<ScrollView>(null);
  const seen = useRef<{ y: number; height?: number }>({ y: 0 });

  useEffect(() => {
    if (!trackers.has(trackerId)) trackers.set(trackerId, { listeners: new Set(), parentRef: ref });
    return () => void trackers.delete(trackerId);
  }, [trackerId]);

  return useMemo(() => {
    const publish = throttle((viewport: Viewport) => {
      const tracker = trackers.get(trackerId);
      if (!tracker) return;
      tracker.viewport = viewport;
      for (const listener of [...tracker.listeners]) listener(viewport);
    }, updateFrequencyMs);
    const update = ({ y, height }: { y: number; height?: number }) => {
      if (height !== undefined && trackers.has(trackerId)) publish({ y, height });
    };
    return {
      ref,
      onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
        seen.current.y = nativeEvent.contentOffset.y;
        update({ y: seen.current.y, height: nativeEvent.layoutMeasurement.height });
      },
      onLayout({ nativeEvent }: LayoutChangeEvent) {
        seen.current.height = nativeEvent.layout.height;
        update(seen.current);
      },
      onContentSizeChange: () => update(seen.current),
    };
  }, [trackerId, updateFrequencyMs]);
}

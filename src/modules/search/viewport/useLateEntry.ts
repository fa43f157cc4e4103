import { useEffect, useRef, useState } from "react";
import type { View } from "react-native";
import { measureLayoutSync } from "@/library/Utils/view";
import { trackers, type Viewport } from "./trackers";

/**
 * Whether something may take its place on the page. What comes after the rest has to wait until its place lies below
 * what the user sees, so that nothing moves under his eyes; some wait for the next start.
 */
export function useLateEntry(trackerId: string, isThere: boolean, movesNothing = false) {
  const place = useRef<View>(null);
  const [hasEntered, setEntered] = useState(isThere);
  if (isThere && movesNothing && !hasEntered) setEntered(true);
  const isWaiting = isThere && !hasEntered;

  useEffect(() => {
    const tracker = trackers.get(trackerId);
    if (!isWaiting || !tracker) return;
    const look = async ({ y, height }: Viewport) => {
      const found = await measureLayoutSync(tracker.parentRef.current, place.current).catch(() => undefined);
      if (found && found.top >= y + height) setEntered(true);
    };
    const listener = (viewport: Viewport) => void look(viewport);
    tracker.listeners.add(listener);
    if (tracker.viewport) listener(tracker.viewport);
    return () => void tracker.listeners.delete(listener);
  }, [isWaiting, trackerId]);

  return { place, isIn: isThere && hasEntered };
}

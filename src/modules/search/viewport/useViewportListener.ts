import { useEffect, useState } from "react";
import { measureLayoutSync } from "@/library/Utils/view";
import { checkElementInViewport } from "./checkElementInViewport";
import { trackers, type Viewport } from "./trackers";

export interface ViewableItem {
  id: string;
  isInViewport: boolean;
}
export type OnUpdateViewableItems = (items: ViewableItem[]) => void;

interface Options {
  trackerId: string;
  onUpdateViewableItems: OnUpdateViewableItems;
  visibilityThreshold?: number;
}

/** Tells which of the registered views are seen, now and whenever the tracked scroll view moves or grows. */
export function useViewportListener({ trackerId, onUpdateViewableItems, visibilityThreshold = 1 }: Options) {
  const [elements] = useState(() => new Map<string, unknown>());

  useEffect(() => {
    const tracker = trackers.get(trackerId);
    if (!tracker) return;
    const { listeners, parentRef, viewport: last } = tracker;
    const measure = async ([id, view]: [string, unknown], { y, height }: Viewport): Promise<ViewableItem[]> => {
      const place = await measureLayoutSync(parentRef.current, view).catch(() => undefined);
      if (!place) return [];
      const isInViewport = checkElementInViewport({
        elementHeight: place.height,
        elementTop: place.top,
        viewportHeight: height,
        viewportTop: y,
        visibilityThreshold,
      });
      return [{ id, isInViewport }];
    };
    const update = async (viewport: Viewport) => {
      if (!parentRef.current) return;
      const measured = await Promise.all([...elements].map((element) => measure(element, viewport)));
      onUpdateViewableItems(measured.flat());
    };
    // The next update starts afresh, whatever went wrong with this one.
    const listener = (viewport: Viewport) => void update(viewport).catch(() => undefined);
    listeners.add(listener);
    if (last) listener(last);
    return () => void listeners.delete(listener);
  }, [trackerId, onUpdateViewableItems, visibilityThreshold, elements]);

  useEffect(() => () => elements.clear(), [elements]);

  const [tracking] = useState(() => ({
    trackElement: ({ ref, id }: { ref: unknown; id: string }) => void elements.set(id, ref),
    untrackElement: ({ id }: { id: string }) => void elements.delete(id),
  }));
  return tracking;
}

import type { RefObject } from "react";

/** The part of the content that is seen: its upper edge in the content, and its height. */
export interface Viewport {
  y: number;
  height: number;
}

interface Tracker {
  listeners: Set<(viewport: Viewport) => void>;
  parentRef: RefObject<unknown>;
  /** The last that was told. */
  viewport?: Viewport;
}

/** By id: the scrolling views that tell which part of them is seen. */
// biome-ignore lint/plugin: ends with the views
export const trackers = new Map<string, Tracker>();

/** The home screen. */
export const SEARCH_SCREEN_SCROLL_TRACKER = "SEARCH_SCREEN_SCROLL_TRACKER";

export { SEARCH_SCREEN_SCROLL_TRACKER } from "./trackers";
export { useLateEntry } from "./useLateEntry";
export { type OnUpdateViewableItems, useViewportListener } from "./useViewportListener";
export { useViewportTracker } from "./useViewportTracker";

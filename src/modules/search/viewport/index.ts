export { SEARCH_SCREEN_SCROLL_TRACKER } from "./trackers";
export { type OnUpdateViewableItems, useViewportListener } from "./useViewportListener";
export { useViewportTracker } from "./useViewportTracker";

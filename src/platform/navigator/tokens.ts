export const TAB_BAR_HEIGHT = 56;
export const TAB_ICON_SIZE = 24;
export const TRANSITION_MS = 220;

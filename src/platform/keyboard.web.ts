import type { KeyboardRoom } from "./keyboard";

/** A browser shrinks the page, or scrolls it, by itself. */
export const useKeyboardRoom = (_isWanted?: boolean): KeyboardRoom => ({});

/** Browsers tell nothing of it. */
export const useIsKeyboardShown = () => false;

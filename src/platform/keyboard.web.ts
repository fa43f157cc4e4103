import { Keyboard, type TextInput, type TextInputKeyPressEvent } from "react-native";
import type { KeyboardRoom } from "./keyboard";

export const focusField = (field: TextInput | null): void => field?.focus();

/** A browser shrinks the page, or scrolls it, by itself. */
export const useKeyboardRoom = (_isWanted?: boolean, _scrollBy?: (distance: number) => void): KeyboardRoom => ({});

/**
 * A browser takes a finger from the page when that begins to scroll. The mode for phones would close the keyboard at any
 * scrolling, also at the browser's own, which brings a field into sight.
 */
export const closedByDrag: object = { onPointerCancel: () => Keyboard.dismiss() };

/** Enter, where there is a real keyboard; with Shift it makes a new line. */
export function isSendKey({ nativeEvent: event }: TextInputKeyPressEvent): boolean {
  const isEnter = event instanceof KeyboardEvent && event.key === "Enter" && !event.shiftKey && !event.isComposing;
  if (!isEnter || !matchMedia("(pointer: fine)").matches) return false;
  event.preventDefault();
  return true;
}

/** Browsers tell nothing of it. */
export const useIsKeyboardShown = () => false;

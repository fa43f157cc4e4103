import { use, useCallback, useEffect, useRef, useState } from "react";
import {
  type HostInstance,
  Keyboard,
  type LayoutChangeEvent,
  Platform,
  type TextInput,
  type TextInputKeyPressEvent,
  type ViewStyle,
} from "react-native";
import { KeyboardRoomMade } from "./keyboardRoom";

/** For a scroll view: `style` comes behind its own. */
export interface KeyboardRoom {
  style?: ViewStyle;
  onLayout?(event: LayoutChangeEvent): void;
}

/** Whether this key sends what was written. Phones have a button for that: their key makes a new line. */
export const isSendKey = (_event: TextInputKeyPressEvent): boolean => false;

/**
 * Gives a field the focus and the keyboard. Android's back key hides the keyboard, but the field keeps the focus, and
 * whoever has it isn't given it again.
 */
export function focusField(field: TextInput | null): void {
  if (field?.isFocused() && !Keyboard.isVisible()) field.blur();
  field?.focus();
}

const isNeeded = Platform.OS === "android";

/**
 * Ends a scroll view at the keyboard, after which Android scrolls the focused field into sight. On iOS the scroll view
 * does both itself. Android's keyboard lies over the app, which reaches from edge to edge of the screen.
 */
export function useKeyboardRoom(isWanted = false): KeyboardRoom {
  const isMade = use(KeyboardRoomMade);
  const isOn = isNeeded && isWanted && !isMade;
  const [room, setRoom] = useState(0);
  const view = useRef<HostInstance>(null);
  const adjust = useCallback(() => {
    const keyboard = Keyboard.metrics();
    if (!keyboard) return setRoom(0);
    view.current?.measureInWindow((_x, y, _width, height) =>
      setRoom((given) => Math.max(0, y + height + given - keyboard.screenY)),
    );
  }, []);
  useEffect(() => {
    if (!isOn) return;
    const events = [Keyboard.addListener("keyboardDidShow", adjust), Keyboard.addListener("keyboardDidHide", adjust)];
    return () => {
      for (const event of events) event.remove();
    };
  }, [isOn, adjust]);
  if (!isOn) return {};
  return {
    style: room > 0 ? { marginBottom: room } : undefined,
    // What lies around the scroll view may make room, too, so that each new layout is measured again.
    onLayout({ currentTarget }) {
      view.current = currentTarget;
      adjust();
    },
  };
}

export function useIsKeyboardShown(): boolean {
  const [isShown, setShown] = useState(false);
  useEffect(() => {
    const events = [
      Keyboard.addListener("keyboardDidShow", () => setShown(true)),
      Keyboard.addListener("keyboardDidHide", () => setShown(false)),
    ];
    return () => {
      for (const event of events) event.remove();
    };
  }, []);
  return isShown;
}

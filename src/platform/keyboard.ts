import { use, useCallback, useEffect, useEffectEvent, useRef, useState } from "react";
import {
  type HostInstance,
  Keyboard,
  type KeyboardEvent,
  type LayoutChangeEvent,
  Platform,
  TextInput,
  type TextInputKeyPressEvent,
  type ViewStyle,
} from "react-native";
import { KeyboardRoomMade } from "./keyboardRoom";

/** For a scroll view: `style` comes behind its own. */
export interface KeyboardRoom {
  automaticallyAdjustKeyboardInsets?: boolean;
  style?: ViewStyle;
  onLayout?(event: LayoutChangeEvent): void;
}

/** For a scroll view: the user's drag closes the keyboard. */
export const closedByDrag: object = { keyboardDismissMode: "on-drag" };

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
/** Between the field and the end of the scroll view. */
const GAP = 16;

/**
 * Ends a scroll view at the keyboard, after which Android scrolls the focused field into sight. On iOS the scroll view
 * does both itself, but before the form around it has changed: buttons may have come to lie over the field, which
 * `scrollBy` brings out again. Android's keyboard lies over the app, which reaches from edge to edge of the screen.
 */
export function useKeyboardRoom(isWanted = false, scrollBy?: (distance: number) => void): KeyboardRoom {
  const isMade = use(KeyboardRoomMade);
  const showField = useEffectEvent(({ endCoordinates }: KeyboardEvent) => {
    const whole = view.current;
    whole?.measureInWindow((_x, y, _width, wholeHeight) => {
      const room = Math.min(wholeHeight, endCoordinates.screenY - y);
      // As it is seen: its layout in the view would leave out how far that is scrolled.
      TextInput.State.currentlyFocusedInput()?.measureInWindow((_left, fieldY, _fieldWidth, height) => {
        const top = fieldY - y;
        // Of a field that is higher than what is left, the beginning counts.
        const below = Math.min(top + height + GAP - room, top);
        if (below > 0) scrollBy?.(below);
      });
    });
  });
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
  useEffect(() => {
    if (isNeeded || !isWanted) return;
    const event = Keyboard.addListener("keyboardDidShow", (shown) => showField(shown));
    return () => event.remove();
  }, [isWanted]);
  if (!isOn) {
    return {
      automaticallyAdjustKeyboardInsets: isWanted && !isMade,
      onLayout({ currentTarget }) {
        view.current = currentTarget;
      },
    };
  }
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

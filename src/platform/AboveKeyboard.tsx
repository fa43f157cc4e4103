import { use, useEffect, useRef, useState } from "react";
import { Keyboard, type KeyboardEvent, Platform, View, type ViewProps } from "react-native";
import { SafeAreaInsetsContext } from "react-native-safe-area-context";
import { KeyboardRoomMade, ModalTop } from "./keyboardRoom";

export interface AboveKeyboardProps extends ViewProps {
  /** False: the keyboard covers it. */
  isOn?: boolean;
}

/** iOS tells of the keyboard before it moves, Android afterwards. */
const [SHOWN, HIDDEN] =
  Platform.OS === "ios"
    ? (["keyboardWillShow", "keyboardWillHide"] as const)
    : (["keyboardDidShow", "keyboardDidHide"] as const);

/**
 * Its content ends where the keyboard begins, wherever the view itself stands: React Native's own view for it takes what
 * lies above, such as a header, for room. The keyboard also covers the system's bar, which needs no room then.
 */
export function AboveKeyboard({ isOn = true, style, onLayout, children, ...rest }: AboveKeyboardProps) {
  const view = useRef<View>(null);
  const insets = use(SafeAreaInsetsContext);
  const modalTop = use(ModalTop);
  const [top, setTop] = useState(() => Keyboard.metrics()?.screenY);
  const [end, setEnd] = useState(0);
  const measure = () => view.current?.measureInWindow((_x, y, _width, height) => setEnd(y + height));

  useEffect(() => {
    const follow = (next?: number) => (event: KeyboardEvent) => {
      Keyboard.scheduleLayoutAnimation(event);
      setTop(next ?? event.endCoordinates.screenY);
    };
    const events = [Keyboard.addListener(SHOWN, follow()), Keyboard.addListener(HIDDEN, follow(0))];
    return () => {
      for (const event of events) event.remove();
    };
  }, []);

  // With its keyboard faded in, iOS tells no place.
  const room = isOn && top ? Math.max(0, modalTop + end - top) : 0;
  return (
    <SafeAreaInsetsContext value={room > 0 && insets ? { ...insets, bottom: 0 } : insets}>
      <View
        {...rest}
        ref={view}
        style={[style, room > 0 && { paddingBottom: room }]}
        onLayout={(event) => {
          measure();
          onLayout?.(event);
        }}
      >
        <KeyboardRoomMade value={isOn}>{children}</KeyboardRoomMade>
      </View>
    </SafeAreaInsetsContext>
  );
}

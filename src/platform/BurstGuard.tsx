import { type ReactNode, useLayoutEffect } from "react";
import { type GestureResponderEvent, StyleSheet, View } from "react-native";
import { ignoreClick } from "./mouse";

/** By then people have seen what their press has led to. */
const SEEN_MS = 800;
/** How far from the first press the second one of a double press may be, in points. */
const FINGER = 32;

/** Where the last press was that counted. */
let last = { x: 0, y: 0 };
/** Until when another one there isn't meant for what it would reach. */
let end = 0;

/** To be told what stands where one may have pressed before; false while it isn't in front. */
export function useBurstGuard(shown: string | boolean): void {
  useLayoutEffect(() => {
    if (shown) end = Date.now() + SEEN_MS;
  }, [shown]);
}

function isSecondPress({ nativeEvent: { pageX: x, pageY: y } }: GestureResponderEvent): boolean {
  if (Date.now() < end && Math.hypot(x - last.x, y - last.y) < FINGER) return true;
  last = { x, y };
  end = 0;
  return false;
}

/**
 * Takes the second press of a double one when the first has changed what stands there. It lies around the app, not over it,
 * and is no native view: iOS scrolls nothing inside of one that has the touch.
 */
export const BurstGuard = ({ children }: { children: ReactNode }) => (
  <View
    testID="pressGuard"
    style={styles.around}
    onStartShouldSetResponderCapture={isSecondPress}
    onResponderRelease={(event) => {
      // Browsers make a click of it.
      event.preventDefault();
      ignoreClick();
    }}
  >
    {children}
  </View>
);

const styles = StyleSheet.create({ around: { display: "contents" } });

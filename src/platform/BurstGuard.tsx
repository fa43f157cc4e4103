import { type ReactNode, useLayoutEffect } from "react";
import { StyleSheet, View } from "react-native";
import { focusedField, keyCaptureProps } from "./accessibility";
import { ignoreClick } from "./mouse";

/** By then people have seen what their press has led to. */
const SEEN_MS = 800;
/** How far from the first press the second one of a double press may be, in points. */
const FINGER = 32;
/** The place of all presses by keys, outside of the screen: the focus moves with what they open and close. */
const KEYS = { x: -99, y: -99 };

/** Where the last press was that counted. */
let last = { x: 0, y: 0 };
/** Until when another one there isn't meant for what it would reach. */
let end = 0;

/** To be told that a press has led to something, in the app or outside. */
export function expectBurst(): void {
  end = Date.now() + SEEN_MS;
}

/** To be told what stands where one may have pressed before; false while it isn't in front. */
export function useBurstGuard(shown: string | boolean): void {
  useLayoutEffect(() => {
    if (shown) expectBurst();
  }, [shown]);
}

function isSecondPress({ x, y }: typeof last): boolean {
  if (Date.now() < end && Math.hypot(x - last.x, y - last.y) < FINGER) return true;
  last = { x, y };
  end = 0;
  return false;
}

function isSecondKey(key: string): boolean {
  if (["Enter", " "].includes(key) && !focusedField()) return isSecondPress(KEYS);
  // It may lead to something else.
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
    {...keyCaptureProps(isSecondKey)}
    onStartShouldSetResponderCapture={({ nativeEvent: { pageX: x, pageY: y } }) => isSecondPress({ x, y })}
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

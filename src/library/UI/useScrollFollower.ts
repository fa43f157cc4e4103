import { useState } from "react";
import { Animated } from "react-native";

/** The `onScroll` of an animated list, by which `offset` follows how far down it is scrolled. */
export function useScrollFollower(offset: Animated.Value) {
  const [onScroll] = useState(() =>
    Animated.event([{ nativeEvent: { contentOffset: { y: offset } } }], {
      useNativeDriver: process.env.EXPO_OS !== "web",
    }),
  );
  return onScroll;
}

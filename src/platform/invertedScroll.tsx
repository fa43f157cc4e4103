import { useEffect, useState } from "react";
import { AccessibilityInfo } from "react-native";

/** React Native's own: VoiceOver reads an inverted list in the order in which it is seen. */
export const renderInverted = undefined;

/**
 * Whether TalkBack is on, which would begin an inverted list with its newest row: Android orders views by their layout,
 * whichever way they are turned.
 */
export function useTalkBack(): boolean {
  const [isOn, setOn] = useState(false);
  useEffect(() => {
    if (process.env.EXPO_OS !== "android") return;
    void AccessibilityInfo.isScreenReaderEnabled().then(setOn);
    const listening = AccessibilityInfo.addEventListener("screenReaderChanged", setOn);
    return () => listening.remove();
  }, []);
  return isOn;
}

import { AccessibilityInfo } from "react-native";

/** Says a text to those who can't see the screen, after what is being said. */
export const tell = (text: string): void =>
  AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });

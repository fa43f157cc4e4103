import { type ImageStyle, type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from "react-native";

const OF_TEXT = /^(color|font|text|line|letter)/;

interface Split {
  text: TextStyle;
  box: ViewStyle & ImageStyle;
}

/** Texts inherit what is said of texts; the rest belongs to the box that it is said of. */
export function splitStyle(style: StyleProp<TextStyle>): Split {
  const entries = Object.entries(StyleSheet.flatten(style) ?? {});
  return {
    text: Object.fromEntries(entries.filter(([name]) => OF_TEXT.test(name))),
    box: Object.fromEntries(entries.filter(([name]) => !OF_TEXT.test(name))),
  };
}

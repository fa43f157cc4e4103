import { type ImageStyle, type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from "react-native";

const OF_TEXT = /^(color|font|text|line|letter)/;

interface Split {
  text: TextStyle;
  box: ViewStyle & ImageStyle;
}

/** Separates the text styles, which nested texts inherit, from those of the box. */
export function splitStyle(style: StyleProp<TextStyle>): Split {
  const entries = Object.entries(StyleSheet.flatten(style) ?? {});
  return {
    text: Object.fromEntries(entries.filter(([name]) => OF_TEXT.test(name))),
    box: Object.fromEntries(entries.filter(([name]) => !OF_TEXT.test(name))),
  };
}

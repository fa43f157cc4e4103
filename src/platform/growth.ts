import type { Ref } from "react";
import type { TextInput, ViewStyle } from "react-native";

interface Growth {
  reference?: Ref<TextInput>;
  style?: ViewStyle;
}

/** Lets a text field of several lines grow with its text, which phones do by themselves. */
export const useGrowth = (_text: string): Growth => ({});

import type { ImageStyle, StyleProp, TextStyle, ViewStyle } from "react-native";
import type { ColorKey } from "@/library/theme";
import type { ImageProps, ImageSource } from "../Image";

type Flag = boolean | number | string | null;

/** What one slot of the bar shows, from top to bottom. A part without its main field is left out. */
export interface HeaderItem {
  loading?: boolean;
  loadingSize?: number;
  loadingColor?: ColorKey;
  loadingStyle?: StyleProp<ViewStyle>;

  icon?: ImageSource;
  iconStyle?: StyleProp<ImageStyle>;
  iconMode?: ImageProps["resizeMode"];
  /** A text that names no colour leaves the picture as it is. */
  iconColor?: ColorKey | "transparent";
  iconHasBadge?: Flag;

  /** Russian; translated when drawn. */
  text?: string;
  textStyle?: StyleProp<TextStyle>;
  textHasBadge?: Flag;

  subtitle?: string;
  subtitleStyle?: StyleProp<TextStyle>;
  subtitleHasBadge?: Flag;

  /** Only at the sides. */
  onAction?(): void;
  /** Only at the sides, for automated tests. */
  accessibilityLabel?: string;
  /** What a picture without a text is called for people who don't see it. */
  "aria-label"?: string;
  /** Only in the centre. */
  style?: StyleProp<ViewStyle>;
}

import { StyleSheet } from "react-native";
import { Theme, type Tokens } from "@/library/theme";
import { type KitViewProps, View } from "./View";

/** In points, or a word of the scale of indents. */
export type Gap = number | keyof Tokens["indent"];

export interface SeparatorProps extends KitViewProps {
  width?: Gap;
  height?: Gap;
  /** Fills the free space of its row or column. */
  stretch?: boolean;
}

export const sizeOf = (gap?: Gap) => (typeof gap === "string" ? Theme.theme.simple.indent[gap] : gap);

/** A gap in a layout. */
export function Separator({ width, height, stretch, style, ...rest }: SeparatorProps) {
  const size = { width: sizeOf(width), height: sizeOf(height) };
  return <View {...rest} style={[size, stretch && styles.stretch, style]} />;
}

const styles = StyleSheet.create({ stretch: Theme.theme.view.flexContainer });

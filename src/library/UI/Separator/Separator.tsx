import { StyleSheet } from "react-native";
import { Theme, type Tokens } from "@/library/theme";
import { type KitViewProps, View } from "../View";

export interface SeparatorProps extends KitViewProps {
  /** In points, or a word of the scale of indents. */
  width?: number | keyof Tokens["indent"];
  height?: number | keyof Tokens["indent"];
  /** Fills the free space of its row or column. */
  stretch?: boolean;
}

const sizeOf = (size: SeparatorProps["width"]) => (typeof size === "string" ? Theme.theme.simple.indent[size] : size);

/** A gap in a layout. */
export function Separator({ width, height, stretch, style, ...rest }: SeparatorProps) {
  const size = { width: sizeOf(width), height: sizeOf(height) };
  return <View {...rest} style={[size, stretch && styles.stretch, style]} />;
}

const styles = StyleSheet.create({ stretch: Theme.theme.view.flexContainer });

import { type StyleFactory, Theme, type Tokens, useStyles } from "@/library/theme";
import { type KitViewProps, View } from "./View";

/** In points, or a name from the theme's indents. */
export type Gap = number | keyof Tokens["indent"];

interface SeparatorProps extends KitViewProps {
  width?: Gap;
  height?: Gap;
  /** Fills the free space of its row or column. */
  stretch?: boolean;
}

export const sizeOf = (gap?: Gap) => (typeof gap === "string" ? Theme.theme.simple.indent[gap] : gap);

/** A gap in a layout. */
export function Separator({ width, height, stretch, style, ...rest }: SeparatorProps) {
  const styles = useStyles(createStyles);
  const size = { width: sizeOf(width), height: sizeOf(height) };
  return <View {...rest} style={[size, stretch && styles.stretch, style]} />;
}

const createStyles = (({ view }) => ({ stretch: view.flexContainer })) satisfies StyleFactory;

import { View, type ViewProps } from "react-native";
import { Theme, type Tokens } from "@/library/theme";

interface ContentProps extends ViewProps {
  /** In points, or a word of the scale of indents. */
  gap?: number | keyof Tokens["indent"];
}

/** Blocks one under the other. */
export function Content({ gap = "s", style, ...rest }: ContentProps) {
  return <View {...rest} style={[{ gap: typeof gap === "string" ? Theme.theme.simple.indent[gap] : gap }, style]} />;
}

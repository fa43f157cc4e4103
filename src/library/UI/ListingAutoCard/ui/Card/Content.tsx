import { View, type ViewProps } from "react-native";
import { type Gap, sizeOf } from "../../../Separator";

interface ContentProps extends ViewProps {
  gap?: Gap;
}

/** Blocks one under the other. */
export function Content({ gap = "s", style, ...rest }: ContentProps) {
  return <View {...rest} style={[{ gap: sizeOf(gap) }, style]} />;
}

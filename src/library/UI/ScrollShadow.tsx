import type { StyleProp, ViewStyle } from "react-native";
import { type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { DOWNWARDS, LinearGradient, RIGHTWARDS } from "./LinearGradient";

interface ScrollShadowProps {
  horizontal?: boolean;
  /** Thickness of both gradients. */
  size?: number;
  style?: StyleProp<ViewStyle>;
}

/** Fades out the content of a scroll area at both ends. */
export function ScrollShadow({ horizontal = false, size, style }: ScrollShadowProps) {
  const styles = useStyles(createStyles);
  const { GRADIENT_SCROLL1: solid, GRADIENT_SCROLL2: clear } = useThemeColors();
  const way = horizontal ? RIGHTWARDS : DOWNWARDS;
  const thickness = size !== undefined && (horizontal ? { width: size } : { height: size });
  const [first, last] = horizontal ? [styles.left, styles.right] : [styles.top, styles.bottom];
  return (
    <>
      <LinearGradient pointerEvents="none" colors={[solid, clear]} {...way} style={[first, thickness, style]} />
      <LinearGradient pointerEvents="none" colors={[clear, solid]} {...way} style={[last, thickness, style]} />
    </>
  );
}

const row = { position: "absolute", zIndex: 1000, left: 0, right: 0, height: 12 } as const;
const column = { position: "absolute", zIndex: 1000, top: 0, bottom: 0, width: 12 } as const;

const createStyles = (() => ({
  top: { ...row, top: 0 },
  bottom: { ...row, bottom: 0 },
  left: { ...column, left: 0 },
  right: { ...column, right: 0 },
})) satisfies StyleFactory;

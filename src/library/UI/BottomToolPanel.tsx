import type { StyleProp, ViewStyle } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { MotionView } from "@/platform/MotionView";
import type { MotionProps } from "@/platform/motion";
import { LinearGradient } from "./LinearGradient";
import { useBottomInset } from "./useBottomInset";
import { View } from "./View";

export interface BottomToolPanelProps extends MotionProps {
  /** Kept free below the content; by default what the system's bar needs. */
  safeAreaInfo?: number;
  /** False: the panel takes part in the layout. */
  positionAbsolute?: boolean;
  /** The shadow above the panel. */
  isLinearGradient?: boolean;
  /** Colours of the shadow, from the panel's edge upwards. */
  colors?: readonly string[];
  contentStyle?: StyleProp<ViewStyle>;
}

const SHADOW = ["rgba(0,0,0, 0.1)", "#0000"];
const MIN_HEIGHT = 80;

/** Holds the main buttons at the bottom of a screen. */
export function BottomToolPanel({
  safeAreaInfo: given,
  positionAbsolute = true,
  isLinearGradient = true,
  colors = SHADOW,
  style,
  contentStyle,
  children,
  ...motion
}: BottomToolPanelProps) {
  const styles = useStyles(createStyles);
  const inset = useBottomInset();
  const safeAreaInfo = given ?? inset;
  const place = positionAbsolute ? styles.over : { minHeight: MIN_HEIGHT + safeAreaInfo };
  return (
    <MotionView {...motion} style={[styles.panel, place, { paddingBottom: safeAreaInfo }, style]}>
      {isLinearGradient && <LinearGradient pointerEvents="none" colors={colors} style={styles.shadow} />}
      <View style={[styles.content, contentStyle]}>{children}</View>
    </MotionView>
  );
}

const SHADOW_HEIGHT = 6;

const createStyles = (({ color, simple }) => ({
  panel: { backgroundColor: color.BACKGROUND_CONTRAST },
  over: { position: "absolute", left: 0, right: 0, bottom: 0 },
  shadow: { position: "absolute", left: 0, right: 0, top: -SHADOW_HEIGHT, height: SHADOW_HEIGHT },
  content: { margin: simple.margin.normal },
})) satisfies StyleFactory;

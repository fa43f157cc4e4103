import { type StyleProp, View, type ViewStyle } from "react-native";
import { type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { Canvas, Line } from "@/platform/svg";

interface DividerProps {
  style?: StyleProp<ViewStyle>;
}

const WIDTH = 120;

/** A short dashed line. */
export function Divider({ style }: DividerProps) {
  const styles = useStyles(createStyles);
  const { GRAY_BORDER } = useThemeColors();
  return (
    <View style={[styles.box, style]}>
      <Canvas width={WIDTH} height={1}>
        <Line x1={0} y1={0} x2={WIDTH} y2={0} stroke={GRAY_BORDER} strokeWidth={1} strokeDasharray="2, 2" />
      </Canvas>
    </View>
  );
}

const createStyles = (() => ({ box: { width: "100%", alignItems: "center" } })) satisfies StyleFactory;

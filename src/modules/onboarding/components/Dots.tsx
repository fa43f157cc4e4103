import { View } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { MotionView } from "@/platform/MotionView";

const change = { of: ["width", "opacity"], duration: 150 } as const;

/** One dot for each slide; that of the present one is long. */
export function Dots({ count, index }: { count: number; index: number }) {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.dots}>
      {Array.from({ length: count }, (_, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the index is its identity
        <MotionView key={place} style={[styles.dot, place === index && styles.present]} transition={change} />
      ))}
    </View>
  );
}

const createStyles = (({ color, simple: { indent } }, { screenSize }) => ({
  dots: {
    position: "absolute",
    bottom: screenSize > 4.7 ? 120 : 80,
    left: indent.xl,
    flexDirection: "row",
    gap: indent.s,
  },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: color.MAIN, opacity: 0.5 },
  present: { width: 32, opacity: 1 },
})) satisfies StyleFactory;

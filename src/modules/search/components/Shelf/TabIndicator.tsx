import { type StyleFactory, useStyles } from "@/library/theme";
import { MotionView } from "@/platform/MotionView";

export interface Span {
  x: number;
  width: number;
}

interface TabIndicatorProps extends Span {
  isDummyView: boolean;
}

const MOVE = { of: ["transform"], duration: 300, curve: [0.25, 0.1, 0.25, 1] } as const;

/** The line under the active tab. It is one point wide and stretched, so that it moves without a new layout. */
export function TabIndicator({ isDummyView, x, width }: TabIndicatorProps) {
  const styles = useStyles(createStyles);
  return (
    <MotionView
      style={[
        styles.line,
        isDummyView && styles.dummy,
        { transform: [{ translateX: x + width / 2 }, { scaleX: width }] },
      ]}
      transition={MOVE}
    />
  );
}

const createStyles = (({ color }) => ({
  line: { position: "absolute", bottom: 0, left: 0, width: 1, height: 2, backgroundColor: color.MAIN },
  dummy: { backgroundColor: color.DUMMY },
})) satisfies StyleFactory;

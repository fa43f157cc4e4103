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

/** Before it is stretched, in points. Androids round it to whole pixels, by up to a third if it were only one. */
const LENGTH = 100;

/** The line under the active tab. It is stretched to its width, so that it moves without a new layout. */
export function TabIndicator({ isDummyView, x, width }: TabIndicatorProps) {
  const styles = useStyles(createStyles);
  return (
    <MotionView
      style={[
        styles.line,
        isDummyView && styles.dummy,
        { transform: [{ translateX: x + (width - LENGTH) / 2 }, { scaleX: width / LENGTH }] },
      ]}
      transition={MOVE}
    />
  );
}

const createStyles = (({ color }) => ({
  line: { position: "absolute", bottom: 0, left: 0, width: LENGTH, height: 2, backgroundColor: color.MAIN },
  dummy: { backgroundColor: color.DUMMY },
})) satisfies StyleFactory;

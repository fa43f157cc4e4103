import { type ReactNode, useEffect, useEffectEvent, useState } from "react";
import { type StyleProp, StyleSheet, TouchableWithoutFeedback, View, type ViewStyle } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { MotionView } from "@/platform/MotionView";
import { useSwipeDown } from "./useSwipeDown";

export const SLIDE_MS = 250;
const APPEAR_MS = 100;
const CURVE = [0.2, 0.7, 0.3, 1] as const;

export interface SheetProps {
  /** Off: it slides out of sight. */
  isOpen: boolean;
  /** What the page behind is dimmed with. */
  shade: { color: string; opacity: number; leavesAtOnce?: boolean };
  /** Where a swipe down takes the sheet away. */
  swipe: "everywhere" | "handle" | "nowhere";
  /** Asked to close, by a press beside the sheet or by a swipe. */
  onDismiss(): void;
  /** Has come to rest out of sight. */
  onGone(): void;
  /** Shows the content only once the sheet stands still. */
  hidesMoving?: boolean;
  /** The content takes all of a sheet that is higher. */
  isStretched?: boolean;
  handle: ReactNode;
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** Slides up from the bottom of the view that holds it and dims the rest of that view. */
export function Sheet({
  isOpen,
  shade,
  swipe,
  onDismiss,
  onGone,
  hidesMoving,
  isStretched,
  handle,
  children,
  style,
}: SheetProps) {
  const styles = useStyles(createStyles);
  const [height, setHeight] = useState(0);
  const [isResting, setResting] = useState(false);
  if (isResting && !isOpen) setResting(false);
  const { pull = 0, isPulled, handlers } = useSwipeDown(height, onDismiss);
  const gone = useEffectEvent(onGone);

  useEffect(() => {
    const timer = setTimeout(() => (isOpen ? setResting(true) : gone()), SLIDE_MS);
    return () => clearTimeout(timer);
  }, [isOpen]);

  // It stands below the edge until it is laid out: only then there is a way to come up.
  const isUp = isOpen && height > 0;
  const dimmed = shade.opacity * Math.max(0, 1 - pull / (height || 1));
  const transition = (of: "opacity" | "transform", isSudden = isPulled) => ({
    of: [of],
    duration: isSudden ? 0 : SLIDE_MS,
    curve: CURVE,
  });
  return (
    <View style={[StyleSheet.absoluteFill, styles.room]}>
      <TouchableWithoutFeedback accessible={false} focusable={false} onPress={onDismiss}>
        <MotionView
          testID="backdrop"
          style={[StyleSheet.absoluteFill, { backgroundColor: shade.color, opacity: isUp ? dimmed : 0 }]}
          transition={transition("opacity", isPulled || (!isOpen && shade.leavesAtOnce))}
        />
      </TouchableWithoutFeedback>
      <MotionView
        onLayout={(event) => setHeight(event.nativeEvent.layout.height)}
        style={[style, { transform: [{ translateY: isUp ? pull : "100%" }] }]}
        transition={transition("transform")}
        {...(swipe === "everywhere" && handlers)}
      >
        <View style={swipe === "nowhere" ? undefined : swiped} {...(swipe === "handle" && handlers)}>
          {handle}
        </View>
        <MotionView
          style={[styles.content, isStretched && styles.stretched, { opacity: hidesMoving && !isResting ? 0 : 1 }]}
          transition={{ of: ["opacity"], duration: isOpen ? APPEAR_MS : 0 }}
        >
          {children}
        </MotionView>
      </MotionView>
    </View>
  );
}

/** Else a browser takes the swipe for scrolling, or for selecting text. */
const swiped: ViewStyle & Record<string, unknown> = { touchAction: "none", userSelect: "none" };

const createStyles = (() => ({
  room: { justifyContent: "flex-end", overflow: "hidden" },
  content: { flexShrink: 1 },
  stretched: { flexGrow: 1 },
})) satisfies StyleFactory;

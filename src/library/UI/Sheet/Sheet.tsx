import { type ReactNode, useEffect, useEffectEvent, useState } from "react";
import { type StyleProp, StyleSheet, TouchableWithoutFeedback, View, type ViewStyle } from "react-native";
import { MotionView } from "@/platform/MotionView";
import { useSwipeDown } from "./useSwipeDown";

export const SLIDE_MS = 250;
const APPEAR_MS = 100;
const CURVE = [0.2, 0.7, 0.3, 1] as const;
const LOW = { transform: [{ translateY: "100%" as const }] };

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
  const [height, setHeight] = useState(0);
  const [isNew, setNew] = useState(true);
  const { pull, handlers } = useSwipeDown(height, onDismiss);
  const gone = useEffectEvent(onGone);

  useEffect(() => {
    const timer = setTimeout(() => (isOpen ? setNew(false) : gone()), SLIDE_MS);
    return () => clearTimeout(timer);
  }, [isOpen]);

  const isResting = isOpen && !isNew;
  const isMoved = pull !== undefined;
  const isEntering = isNew && isOpen && !isMoved;
  const transition = (of: "opacity" | "transform", isSudden = false) => ({
    of: [of],
    duration: isMoved || isSudden ? 0 : SLIDE_MS,
    curve: CURVE,
  });
  const enter = (from: ViewStyle, to: ViewStyle) =>
    isEntering ? { frames: { "0%": from, "100%": to }, duration: SLIDE_MS, curve: CURVE } : undefined;

  const up = { transform: [{ translateY: pull ?? 0 }] };
  const dimmed = shade.opacity * (height ? Math.max(0, 1 - (pull ?? 0) / height) : 1);
  return (
    <View style={[StyleSheet.absoluteFill, styles.room]}>
      <TouchableWithoutFeedback accessible={false} focusable={false} onPress={onDismiss}>
        <MotionView
          testID="backdrop"
          style={[StyleSheet.absoluteFill, { backgroundColor: shade.color, opacity: isOpen ? dimmed : 0 }]}
          transition={transition("opacity", !isOpen && shade.leavesAtOnce)}
          run={enter({ opacity: 0 }, { opacity: shade.opacity })}
        />
      </TouchableWithoutFeedback>
      <MotionView
        onLayout={(event) => setHeight(event.nativeEvent.layout.height)}
        style={[style, isOpen ? up : LOW]}
        transition={transition("transform")}
        run={enter(LOW, up)}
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

const styles = StyleSheet.create({
  room: { justifyContent: "flex-end", overflow: "hidden" },
  content: { flexShrink: 1 },
  stretched: { flexGrow: 1 },
});

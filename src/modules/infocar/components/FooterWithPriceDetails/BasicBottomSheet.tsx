import { type ReactNode, useState } from "react";
import { StyleSheet, TouchableWithoutFeedback, View, type ViewStyle } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { minMax } from "@/library/Utils/numbers";
import { MotionView } from "@/platform/MotionView";
import { useVerticalDrag } from "./useVerticalDrag";

interface BasicBottomSheetProps {
  /** How much of the sheet is always in sight. */
  collapsedHeight: number;
  /** What stands there. */
  top: ReactNode;
  /** What is drawn up from below the screen. */
  children: ReactNode;
  /** Names it for screen readers. */
  "aria-label": string;
}

const DURATION = 200;
const CURVE = [0.25, 0.1, 0.25, 1] as const;
/** In points per second: a faster finger decides alone where the sheet goes. */
const MIN_VELOCITY = 1000;

/** A sheet over its parent with two places to rest: nearly out of sight, and as high as its content. */
export function BasicBottomSheet({ collapsedHeight, top, children, "aria-label": name }: BasicBottomSheetProps) {
  const styles = useStyles(createStyles);
  const [isOpen, setOpen] = useState(false);
  const [height, setHeight] = useState(collapsedHeight);
  /** How far it is drawn up, from 0 to 1, while a finger holds it. */
  const [held, setHeld] = useState<number>();
  const travel = Math.max(1, height - collapsedHeight);
  const toggle = () => setOpen(!isOpen);
  const onMove = (distance: number) => setHeld(minMax({ value: (isOpen ? 1 : 0) - distance / travel, min: 0, max: 1 }));
  const onEnd = (speed: number) => {
    setHeld(undefined);
    setOpen(Math.abs(speed) > MIN_VELOCITY ? speed < 0 : (held ?? 0) > 0.5);
  };
  const drag = useVerticalDrag({ onMove, onEnd });
  const handle = useVerticalDrag({ onMove, onEnd, onTap: toggle });

  const progress = held ?? (isOpen ? 1 : 0);
  const transition = (of: "opacity" | "transform") => ({
    of: [of],
    duration: held === undefined ? DURATION : 0,
    curve: CURVE,
  });
  return (
    <View style={styles.layer}>
      {isOpen ? (
        <TouchableWithoutFeedback accessible={false} focusable={false} onPress={() => setOpen(false)}>
          <View testID="backdrop" style={StyleSheet.absoluteFill} />
        </TouchableWithoutFeedback>
      ) : null}
      <MotionView
        {...drag}
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
        style={[styles.sheet, dragged, { transform: [{ translateY: -(collapsedHeight + progress * travel) }] }]}
        transition={transition("transform")}
      >
        <View {...handle}>
          {/* For the keyboard and screen readers: a button would take the finger from the handle. */}
          <Button aria-label={name} aria-expanded={isOpen} style={styles.strip} onAction={toggle}>
            <View style={styles.handle} />
          </Button>
        </View>
        {top}
        <MotionView isInert={!isOpen} style={{ opacity: progress }} transition={transition("opacity")}>
          {children}
        </MotionView>
      </MotionView>
    </View>
  );
}

/** Without these a browser scrolls or selects text on a drag. */
const dragged: ViewStyle & Record<string, unknown> = { touchAction: "none", userSelect: "none" };

export const STRIP_HEIGHT = 12;

const createStyles = (({ color, macro, simple: { borderRadius, indent } }) => ({
  layer: { ...macro.absoluteFillObject, zIndex: 2, overflow: "hidden", pointerEvents: "box-none" },
  sheet: {
    position: "absolute",
    top: "100%",
    left: 0,
    right: 0,
    paddingHorizontal: indent.l,
    borderTopLeftRadius: borderRadius.m,
    borderTopRightRadius: borderRadius.m,
    backgroundColor: color.BACKGROUND_CONTRAST,
    boxShadow: "0 -2px 12px rgba(0, 0, 0, 0.12)",
  },
  strip: { height: STRIP_HEIGHT + indent.l, alignItems: "center", paddingTop: 8, pointerEvents: "none" },
  handle: { width: 40, height: 4, borderRadius: 2, backgroundColor: color.MODAL_HANDLE },
})) satisfies StyleFactory;

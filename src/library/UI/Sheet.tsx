import { type ReactNode, useEffect, useEffectEvent, useState } from "react";
import {
  type LayoutChangeEvent,
  ScrollView,
  type ScrollViewProps,
  type StyleProp,
  StyleSheet,
  TouchableWithoutFeedback,
  View,
  type ViewStyle,
} from "react-native";
import { I } from "@/library/I";
import { type StyleFactory, useStyles } from "@/library/theme";
import { minMax } from "@/library/Utils/numbers";
import { AboveKeyboard } from "@/platform/AboveKeyboard";
import { BurstGuard } from "@/platform/BurstGuard";
import { ModalLayer } from "@/platform/ModalLayer";
import { MotionView } from "@/platform/MotionView";
import { Platform } from "@/services/Platform";
import { useVerticalDrag } from "./useVerticalDrag";

export const SLIDE_MS = 250;
const APPEAR_MS = 100;
const CURVE = [0.2, 0.7, 0.3, 1] as const;

interface SheetProps {
  isOpen: boolean;
  /** How much of a closed sheet stays in sight, in points. By default it slides out of sight. */
  peek?: number;
  /** Dims the page behind. */
  shade?: { color: string; opacity: number; leavesAtOnce?: boolean };
  /** Where a swipe moves the sheet. By default everywhere, and only at the handle when the content scrolls. */
  swipe?: "everywhere" | "handle" | "nowhere";
  /** The user wants to close it, by a press outside the sheet or by a swipe. */
  onDismiss(): void;
  /** The user has drawn it up by what stayed in sight. */
  onOpen?(): void;
  /** The closing animation has ended. */
  onGone?(): void;
  /** Shows the content only once the opening animation has ended. */
  hidesMoving?: boolean;
  /** The content fills a sheet that is higher. */
  isStretched?: boolean;
  /** The content scrolls on its own, or not at all. */
  isPlain?: boolean;
  scrollViewProps?: ScrollViewProps;
  /** What stands above the content, and stays in sight with it; by default a short bar. */
  handle?: ReactNode;
  handleStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** What every sheet of the app is made of: slides up from the bottom of its parent, by itself or with a finger. */
export function Sheet({
  isOpen,
  peek = 0,
  shade,
  swipe,
  onDismiss,
  onOpen,
  onGone,
  hidesMoving,
  isStretched,
  isPlain,
  scrollViewProps,
  handle,
  handleStyle,
  children,
  style,
}: SheetProps) {
  const styles = useStyles(createStyles);
  const [height, setHeight] = useState(0);
  const [isResting, setResting] = useState(false);
  if (isResting && !isOpen) setResting(false);
  /** How far down a finger has moved it from where it rests. */
  const [pull, setPull] = useState<number>();
  const { fits, scrollProps } = useFits();
  const gone = useEffectEvent(() => onGone?.());

  useEffect(() => {
    const timer = setTimeout(() => (isOpen ? setResting(true) : gone()), SLIDE_MS);
    return () => clearTimeout(timer);
  }, [isOpen]);

  // It waits below the edge until it has been measured.
  const isUp = isOpen && height > 0;
  const way = Math.max(1, height - peek);
  /** How far it is drawn up, from 0 to 1. */
  const progressAt = (down = 0) => minMax({ value: (isUp ? 1 : 0) - down / way, min: 0, max: 1 });
  const progress = progressAt(pull);
  const drag = useVerticalDrag({
    follows: (direction) => (peek > 0 ? true : direction === "down"),
    onMove: setPull,
    onEnd(distance, speed = 0) {
      setPull(undefined);
      if (distance === undefined) return;
      const opens = Math.abs(speed) > FAST ? speed < 0 : progressAt(distance) > 0.5;
      if (opens !== isOpen) (opens ? onOpen : onDismiss)?.();
    },
  });

  const transition = (of: "opacity" | "transform", isSudden = pull !== undefined) => ({
    of: [of],
    duration: isSudden ? 0 : SLIDE_MS,
    curve: CURVE,
  });
  const swiped = swipe ?? (fits || isPlain ? "everywhere" : "handle");
  const content = isPlain ? (
    children
  ) : (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      scrollEnabled={!fits}
      {...scrollProps}
      {...scrollViewProps}
      style={[styles.content, scrollViewProps?.style]}
    >
      {children}
    </ScrollView>
  );
  return (
    <View style={[StyleSheet.absoluteFill, styles.room, peek > 0 && styles.lastingRoom]}>
      {peek > 0 && !isOpen ? null : (
        <TouchableWithoutFeedback accessible={false} focusable={false} onPress={onDismiss}>
          <MotionView
            testID="backdrop"
            style={[
              StyleSheet.absoluteFill,
              { backgroundColor: shade?.color, opacity: shade ? shade.opacity * progress : 0 },
            ]}
            transition={transition("opacity", pull !== undefined || (!isOpen && shade?.leavesAtOnce))}
          />
        </TouchableWithoutFeedback>
      )}
      <MotionView
        onLayout={(event) => setHeight(event.nativeEvent.layout.height)}
        style={[
          style,
          // Always the same steps: else they couldn't be animated from one to the other.
          {
            transform: [
              { translateY: isUp ? "0%" : "100%" },
              { translateY: way * ((isUp ? 1 : 0) - progress) - (isUp ? 0 : peek) },
            ],
          },
        ]}
        transition={transition("transform")}
        {...(swiped === "everywhere" && drag)}
      >
        <View style={swiped === "nowhere" ? undefined : held} {...(swiped === "handle" && drag)}>
          {handle ?? (
            <View style={[styles.handleRow, handleStyle]}>
              <SheetHandle />
            </View>
          )}
        </View>
        <MotionView
          isInert={peek > 0 && !isOpen}
          style={[
            styles.content,
            isStretched && styles.stretched,
            { opacity: peek > 0 ? progress : hidesMoving && !isResting ? 0 : 1 },
          ]}
          transition={peek > 0 ? transition("opacity") : { of: ["opacity"], duration: isOpen ? APPEAR_MS : 0 }}
        >
          {content}
        </MotionView>
      </MotionView>
    </View>
  );
}

/** In points per second: a faster finger decides alone where the sheet goes. */
const FAST = 1000;

/** The short bar by which a sheet is held. */
export function SheetHandle() {
  const styles = useStyles(createStyles);
  return <View style={styles.handle} />;
}

/** Without these a browser scrolls or selects text on a swipe. */
const css: Record<"held", object> = { held: { touchAction: "none", userSelect: "none" } };
const { held } = StyleSheet.create(css);

interface SheetLayerProps {
  isShow: boolean;
  isAboveKeyboard: boolean;
  onBack(): void;
  "aria-label"?: string;
  hasPage?: boolean;
  /** Draws the sheet, which calls `onGone` when it has slid out of sight. */
  renderSheet(onGone: () => void): ReactNode;
}

/** Dims the whole page behind a modal sheet. */
export const pageShade = () => ({
  color: "black",
  opacity: Platform.PlatformType.isIos ? 0.7 : 0.4,
  leavesAtOnce: true,
});

/** A full-screen modal layer that stays mounted until its sheet has slid out. */
export function SheetLayer({ isShow, isAboveKeyboard, renderSheet, ...layer }: SheetLayerProps) {
  const name = layer["aria-label"] ?? I.text("Панель");
  const styles = useStyles(createStyles);
  const [isThere, setThere] = useState(isShow);
  if (isShow && !isThere) setThere(true);
  if (!isThere && !isShow) return null;
  return (
    <ModalLayer {...layer} aria-label={name} testID="modal" isLeaving={!isShow}>
      <AboveKeyboard isOn={isAboveKeyboard} style={styles.fill}>
        {renderSheet(() => setThere(false))}
        <BurstGuard isNew shown="sheet" />
      </AboveKeyboard>
    </ModalLayer>
  );
}

/** Tells whether the content of a scroll view fits, so that it scrolls only when needed. */
export function useFits() {
  const [room, setRoom] = useState(0);
  const [content, setContent] = useState(0);
  return {
    fits: content <= room + 1,
    scrollProps: {
      onLayout: (event: LayoutChangeEvent) => setRoom(event.nativeEvent.layout.height),
      onContentSizeChange: (_width: number, height: number) => setContent(height),
    },
  };
}

const createStyles = (({ color }) => ({
  room: { justifyContent: "flex-end", overflow: "hidden" },
  // The page behind a closed sheet can be used.
  lastingRoom: { zIndex: 2, pointerEvents: "box-none" },
  handleRow: { height: 28, alignItems: "center", justifyContent: "center" },
  handle: { width: 40, height: 4, borderRadius: 2, backgroundColor: color.MODAL_HANDLE },
  content: { flexShrink: 1 },
  stretched: { flexGrow: 1 },
  fill: { flex: 1 },
})) satisfies StyleFactory;

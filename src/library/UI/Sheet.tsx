import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from "react";
import {
  type GestureResponderEvent,
  KeyboardAvoidingView,
  type LayoutChangeEvent,
  type StyleProp,
  StyleSheet,
  TouchableWithoutFeedback,
  View,
  type ViewStyle,
} from "react-native";
import { I } from "@/library/I";
import { type StyleFactory, useStyles } from "@/library/theme";
import { ModalLayer } from "@/platform/ModalLayer";
import { MotionView } from "@/platform/MotionView";
import { Platform } from "@/services/Platform";

export const SLIDE_MS = 250;
const APPEAR_MS = 100;
const CURVE = [0.2, 0.7, 0.3, 1] as const;

export interface SheetProps {
  /** False: it slides out of sight. */
  isOpen: boolean;
  /** Dims the page behind. */
  shade: { color: string; opacity: number; leavesAtOnce?: boolean };
  /** Where a swipe down closes the sheet. */
  swipe: "everywhere" | "handle" | "nowhere";
  /** The user wants to close it, by a press outside the sheet or by a swipe. */
  onDismiss(): void;
  /** The closing animation has ended. */
  onGone(): void;
  /** Shows the content only once the opening animation has ended. */
  hidesMoving?: boolean;
  /** The content fills a sheet that is higher. */
  isStretched?: boolean;
  handle: ReactNode;
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** Slides up from the bottom of its parent and dims the rest of it. */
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

  // It waits below the edge until it has been measured.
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

/** Without these a browser scrolls or selects text on a swipe. */
const swiped: ViewStyle & Record<string, unknown> = { touchAction: "none", userSelect: "none" };

interface SheetLayerProps {
  isShow: boolean;
  isAboveKeyboard: boolean;
  onBack(): void;
  "aria-label"?: string;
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
      <KeyboardAvoidingView behavior="padding" enabled={isAboveKeyboard} style={styles.fill}>
        {renderSheet(() => setThere(false))}
      </KeyboardAvoidingView>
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

/** Distance in points after which a touch is a swipe and no longer a press. */
const SLOP = 8;
/** Fraction of the sheet's height, or speed in points per millisecond, from which a swipe closes it. */
const FAR = 0.35;
const FAST = 0.4;

interface Touch {
  x: number;
  y: number;
  time: number;
  /** How far the sheet is pulled down; undefined until the touch is a swipe. */
  pull?: number;
}

/**
 * Lets a finger or mouse pull a sheet down. Gives the current distance, and the handlers for the part to be touched.
 */
function useSwipeDown(height: number, onSwipe: () => void) {
  const [pull, setPull] = useState<number>();
  // A ref, because a quick swipe ends before the next render.
  const touch = useRef<Touch>(undefined);
  const begin = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
    touch.current = { x: pageX, y: pageY, time: Date.now() };
    return false;
  };
  const isSwipe = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
    const from = touch.current;
    return from !== undefined && pageY - from.y > SLOP && pageY - from.y > Math.abs(pageX - from.x);
  };
  const follow = (event: GestureResponderEvent) => {
    const from = touch.current;
    if (!from || (from.pull === undefined && !isSwipe(event))) return;
    from.pull = Math.max(0, event.nativeEvent.pageY - from.y);
    setPull(from.pull);
  };
  const stop = () => {
    touch.current = undefined;
    setPull(undefined);
  };
  return {
    pull,
    isPulled: pull !== undefined,
    handlers: {
      onStartShouldSetResponderCapture: begin,
      onMoveShouldSetResponderCapture: isSwipe,
      // Where nothing can be pressed, no other view becomes the responder.
      onStartShouldSetResponder: () => true,
      onResponderMove: follow,
      onResponderRelease: () => {
        const { pull: far = 0, time = 0 } = touch.current ?? {};
        stop();
        if (far > height * FAR || far > FAST * (Date.now() - time)) onSwipe();
      },
      onResponderTerminate: stop,
    },
  };
}

const createStyles = (() => ({
  room: { justifyContent: "flex-end", overflow: "hidden" },
  content: { flexShrink: 1 },
  stretched: { flexGrow: 1 },
  fill: { flex: 1 },
})) satisfies StyleFactory;

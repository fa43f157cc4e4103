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
import { useBurstGuard } from "@/platform/BurstGuard";
import { ModalLayer, type ModalLayerProps } from "@/platform/ModalLayer";
import { MotionView } from "@/platform/MotionView";
import { Platform } from "@/services/Platform";
import { useVerticalDrag } from "./useVerticalDrag";

export const SLIDE_MS = 250;
const APPEAR_MS = 100;
const CURVE = [0.2, 0.7, 0.3, 1] as const;
/** In points per second: a faster finger decides alone where the sheet goes. */
const FAST = 1000;

interface Slide {
  isOpen: boolean;
  /** How much of the closed sheet stays in sight, in points. */
  peek?: number;
  onOpen?(): void;
  onDismiss(): void;
}

/**
 * Where a sheet stands:
 *
 * |               | closed                                  | open                | under a finger |
 * | ------------- | --------------------------------------- | ------------------- | -------------- |
 * | it is         | out of sight, but for `peek` at its top | in sight as a whole | in between     |
 * | `progress`    | 0                                       | 1                   | in between     |
 * | it gets there | in `SLIDE_MS`                           | in `SLIDE_MS`       | at once        |
 */
function useSlide({ isOpen, peek = 0, onOpen, onDismiss }: Slide) {
  const [height, setHeight] = useState(0);
  /** How far down a finger has moved it from where it rests. */
  const [pull, setPull] = useState<number>();
  // Its progress without a finger. Until it has been measured, it waits below the edge.
  const rest = isOpen && height > 0 ? 1 : 0;
  const way = Math.max(1, height - peek);
  const progressAt = (down = 0) => minMax({ value: rest - down / way, min: 0, max: 1 });
  const progress = progressAt(pull);
  const drag = useVerticalDrag({
    follows: (direction) => peek > 0 || direction === "down",
    onMove: setPull,
    onEnd(distance, speed = 0) {
      setPull(undefined);
      if (distance === undefined) return;
      const opens = Math.abs(speed) > FAST ? speed < 0 : progressAt(distance) > 0.5;
      if (opens !== isOpen) (opens ? onOpen : onDismiss)?.();
    },
  });
  const transition = (of: "opacity" | "transform", isSudden = false) => ({
    of: [of],
    duration: isSudden || pull !== undefined ? 0 : SLIDE_MS,
    curve: CURVE,
  });
  /** For the view that moves. */
  const sliding = {
    onLayout: (event: LayoutChangeEvent) => setHeight(event.nativeEvent.layout.height),
    transition: transition("transform"),
  };
  // Out of sight by its own height, and from there by points. Always both steps: else they couldn't be animated.
  const place: ViewStyle = {
    transform: [{ translateY: rest ? "0%" : "100%" }, { translateY: way * (rest - progress) - (rest ? 0 : peek) }],
  };
  return { progress, drag, transition, sliding, place };
}

interface SheetProps {
  isOpen: boolean;
  /** Dims the page behind. */
  shade: { color: string; opacity: number; leavesAtOnce?: boolean };
  /** Where a swipe moves the sheet. By default everywhere, and only at the handle when the content scrolls. */
  swipe?: "everywhere" | "handle" | "nowhere";
  /** The user wants to close it, by a press outside the sheet or by a swipe. */
  onDismiss(): void;
  /** The closing animation has ended. */
  onGone?(): void;
  /** Shows the content only once the opening animation has ended. */
  hidesMoving?: boolean;
  /** The content fills a sheet that is higher. */
  isStretched?: boolean;
  /** How the content scrolls when it is long; false when it does so on its own, or not at all. */
  scroll?: ScrollViewProps | false;
  /** What stands above the content, and stays in sight with it. */
  handle?: ReactNode;
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** What every sheet of the app is made of: slides up from the bottom of its parent, by itself or with a finger. */
export function Sheet({
  isOpen,
  shade,
  swipe,
  onDismiss,
  onGone,
  hidesMoving,
  isStretched,
  scroll,
  handle = <SheetTop />,
  children,
  style,
}: SheetProps) {
  const styles = useStyles(createStyles);
  const { progress, drag, transition, sliding, place } = useSlide({ isOpen, onDismiss });
  const { fits, scrollProps } = useFits();
  const isStill = useStill(isOpen, onGone);
  const held = swipe ?? (fits || scroll === false ? "everywhere" : "handle");
  return (
    <View style={[StyleSheet.absoluteFill, styles.room]}>
      <TouchableWithoutFeedback accessible={false} focusable={false} onPress={onDismiss}>
        <MotionView
          testID="backdrop"
          style={[StyleSheet.absoluteFill, { backgroundColor: shade.color, opacity: shade.opacity * progress }]}
          transition={transition("opacity", !isOpen && shade.leavesAtOnce)}
        />
      </TouchableWithoutFeedback>
      <MotionView {...sliding} style={[style, place]} {...(held === "everywhere" && drag)}>
        <View style={held !== "nowhere" && draggable} {...(held === "handle" && drag)}>
          {handle}
        </View>
        <MotionView
          style={[styles.content, isStretched && styles.stretched, { opacity: hidesMoving && !isStill ? 0 : 1 }]}
          transition={{ of: ["opacity"], duration: isOpen ? APPEAR_MS : 0 }}
        >
          {scroll === false ? (
            children
          ) : (
            <ScrollView
              keyboardShouldPersistTaps="handled"
              scrollEnabled={!fits}
              {...scrollProps}
              {...scroll}
              style={[styles.content, scroll?.style]}
            >
              {children}
            </ScrollView>
          )}
        </MotionView>
      </MotionView>
    </View>
  );
}

/** Whether an open sheet has come to rest; tells when a closed one is out of sight. */
function useStill(isOpen: boolean, onGone?: () => void): boolean {
  const [isStill, setStill] = useState(false);
  if (isStill && !isOpen) setStill(false);
  const gone = useEffectEvent(() => onGone?.());
  useEffect(() => {
    const timer = setTimeout(() => (isOpen ? setStill(true) : gone()), SLIDE_MS);
    return () => clearTimeout(timer);
  }, [isOpen]);
  return isStill;
}

interface PeekingSheetProps extends Required<Slide> {
  /** What stays in sight. */
  handle: ReactNode;
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** A sheet whose upper end always stands over the page: the user draws it up by that. */
export function PeekingSheet({ handle, children, style, ...slide }: PeekingSheetProps) {
  const styles = useStyles(createStyles);
  const { progress, drag, transition, sliding, place } = useSlide(slide);
  return (
    <View style={[StyleSheet.absoluteFill, styles.room, styles.lastingRoom]}>
      {slide.isOpen ? (
        <TouchableWithoutFeedback accessible={false} focusable={false} onPress={slide.onDismiss}>
          <View testID="backdrop" style={StyleSheet.absoluteFill} />
        </TouchableWithoutFeedback>
      ) : null}
      <MotionView {...sliding} style={[style, place]} {...drag}>
        <View style={draggable}>{handle}</View>
        <MotionView
          isInert={!slide.isOpen}
          style={[styles.content, { opacity: progress }]}
          transition={transition("opacity")}
        >
          {children}
        </MotionView>
      </MotionView>
    </View>
  );
}

/** The short bar by which a sheet is held. */
export function SheetHandle() {
  const styles = useStyles(createStyles);
  return <View style={styles.handle} />;
}

/** The upper end of most sheets. */
export function SheetTop({ style }: { style?: StyleProp<ViewStyle> }) {
  const styles = useStyles(createStyles);
  return (
    <View style={[styles.top, style]}>
      <SheetHandle />
    </View>
  );
}

/** Without these a browser scrolls or selects text on a swipe. */
const css: Record<"draggable", object> = { draggable: { touchAction: "none", userSelect: "none" } };
const { draggable } = StyleSheet.create(css);

interface SheetLayerProps extends Pick<ModalLayerProps, "onBack" | "hasPage" | "aria-label"> {
  isShow: boolean;
  isAboveKeyboard: boolean;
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
  // The press that closes it may be a double one, too.
  useBurstGuard(isThere && String(isShow));
  if (!isThere && !isShow) return null;
  return (
    <ModalLayer {...layer} aria-label={name} testID="modal" isLeaving={!isShow}>
      <AboveKeyboard isOn={isAboveKeyboard} style={styles.fill}>
        {renderSheet(() => setThere(false))}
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
  top: { height: 28, alignItems: "center", justifyContent: "center" },
  handle: { width: 40, height: 4, borderRadius: 2, backgroundColor: color.MODAL_HANDLE },
  content: { flexShrink: 1 },
  stretched: { flexGrow: 1 },
  fill: { flex: 1 },
})) satisfies StyleFactory;

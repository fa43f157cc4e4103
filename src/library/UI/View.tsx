import { type ReactNode, type Ref, use, useEffect, useRef, useState } from "react";
import { Keyboard, View as PlainView, TouchableWithoutFeedback, type ViewProps, type ViewStyle } from "react-native";
import { type EdgeInsets, SafeAreaInsetsContext, SafeAreaView } from "react-native-safe-area-context";
import { colors, type StyleFactory, Theme, useStyles } from "@/library/theme";
import { AboveKeyboard } from "@/platform/AboveKeyboard";
import { isTextField } from "@/platform/accessibility";
import { clip } from "@/platform/clip";
import { MotionView } from "@/platform/MotionView";
import { curves } from "@/platform/motion";
import { Platform } from "@/services/Platform";
import { LinearGradient, RIGHTWARDS } from "./LinearGradient";
import { testLabel } from "./testLabel";
import { useIsDrawn } from "./useIsDrawn";

export interface KitViewProps extends Omit<ViewProps, "accessibilityLabel"> {
  ref?: Ref<PlainView>;
  children?: ReactNode;
  /** For automated tests. Screen readers read `aria-label`. */
  accessibilityLabel?: string | number | null;

  /** Android: padding or margin for the bars. */
  statusBar?: boolean;
  topBar?: boolean;
  topBarMargin?: boolean;
  navBar?: boolean;
  /** iOS: padding for the bars. */
  statusBarIos?: boolean;
  topBarIos?: boolean;

  /** A tap anywhere hides the keyboard. */
  pressDismissKeyboard?: boolean;
  safeArea?: boolean;
  isKeyboardAdjusting?: boolean;

  /** Fades in and out with `isShow`. */
  late?: boolean;
  /** Pulses; with `horizontal` a highlight sweeps over it. */
  wave?: boolean;
  horizontal?: boolean;
  /** Opens and closes with `isShow`. */
  collaps?: boolean;

  isShow?: boolean;
  isDidMountAnimated?: boolean;
  /** Milliseconds. */
  delay?: number;
  duration?: number;
  durationHide?: number;
  /** Lowest and highest opacity of the pulse. */
  start?: number;
  end?: number;
  /** Colour of the sweeping highlight. */
  color?: string;
}

type VariantProps = Omit<KitViewProps, "accessibilityLabel">;

/** On Android the top is kept free by `statusBar`. */
const SAFE_EDGES = process.env.EXPO_OS === "android" ? (["bottom", "left", "right"] as const) : undefined;
const SafeArea = process.env.EXPO_OS === "web" ? PlainView : SafeAreaView;

type Bars = Pick<KitViewProps, "statusBar" | "topBar" | "topBarMargin" | "navBar" | "statusBarIos" | "topBarIos">;

function roomForBars(bars: Bars, insets: EdgeInsets | null): ViewStyle | undefined {
  const { statusBarHeight = 0, topBarHeight = 0, bottomTabsHeight = 0 } = Theme.theme.constants ?? {};
  if (!Platform.PlatformType.isAndroid) {
    // A card begins below the status bar.
    const covered = insets?.top === 0 ? 0 : statusBarHeight;
    if (bars.topBarIos) return { paddingTop: covered + topBarHeight };
    return bars.statusBarIos ? { paddingTop: covered } : undefined;
  }
  const top = statusBarHeight + topBarHeight;
  if (bars.navBar) return { marginBottom: bottomTabsHeight };
  if (bars.topBar) return { paddingTop: top };
  if (bars.statusBar) return { paddingTop: statusBarHeight };
  return bars.topBarMargin ? { marginTop: top } : undefined;
}

export function View({
  accessibilityLabel,
  statusBar,
  topBar,
  topBarMargin,
  navBar,
  statusBarIos,
  topBarIos,
  pressDismissKeyboard,
  safeArea,
  isKeyboardAdjusting,
  late,
  wave,
  collaps,
  horizontal,
  pointerEvents,
  style,
  ...given
}: KitViewProps) {
  // The sizes of the bars may change between two renders with the same props.
  "use no memo";
  const room = roomForBars(
    { statusBar, topBar, topBarMargin, navBar, statusBarIos, topBarIos },
    use(SafeAreaInsetsContext),
  );
  const props = {
    ...given,
    ...testLabel(accessibilityLabel),
    style: room || pointerEvents ? [style, room, pointerEvents && { pointerEvents }] : style,
  };

  if (pressDismissKeyboard) {
    return (
      <TouchableWithoutFeedback
        accessible={false}
        focusable={false}
        onPress={({ target }) => isTextField(target) || Keyboard.dismiss()}
      >
        <PlainView {...props} />
      </TouchableWithoutFeedback>
    );
  }
  if (safeArea || (topBarIos && !Platform.PlatformType.isAndroid)) return <SafeArea edges={SAFE_EDGES} {...props} />;
  if (isKeyboardAdjusting) {
    const { ref: _none, ...rest } = props;
    return <AboveKeyboard {...rest} />;
  }
  if (late) return <LateView {...props} />;
  if (wave) return horizontal ? <WaveHorizontal {...props} /> : <WaveView {...props} />;
  if (collaps) return <CollapsibleView {...props} />;
  return <PlainView {...props} />;
}

const FADE_IN = { "0%": { opacity: 0 }, "100%": { opacity: 1 } };

/** Fades in and out; its place in the layout stays taken. */
function LateView({ isShow = false, delay = 0, duration = 300, durationHide = 300, style, ...rest }: VariantProps) {
  const [isWaiting, setWaiting] = useState(isShow && delay > 0);
  // A transition needs a previous state, so the first appearance is a keyframe animation.
  const [isNew, setNew] = useState(isShow && delay <= 0);
  const lastDelay = useRef(delay);

  const [wasShown, setWasShown] = useState(isShow);
  if (wasShown !== isShow) {
    setWasShown(isShow);
    setNew(false);
    setWaiting(isShow);
  }
  useEffect(() => {
    if (!isShow || !isWaiting) return;
    const timer = setTimeout(() => setWaiting(false), lastDelay.current);
    return () => clearTimeout(timer);
  }, [isShow, isWaiting]);
  useEffect(() => {
    lastDelay.current = delay;
  }, [delay]);

  const isVisible = isShow && !isWaiting;
  return (
    <MotionView
      isInert={!isVisible}
      {...rest}
      style={[{ opacity: isVisible ? 1 : 0, pointerEvents: isVisible ? "auto" : "none" }, style]}
      transition={{ of: ["opacity"], duration: isShow ? duration : durationHide }}
      run={isNew ? { frames: FADE_IN, duration } : undefined}
    />
  );
}

/** Opens and closes to the height of its content. */
function CollapsibleView({
  isShow = false,
  duration = 300,
  isDidMountAnimated = false,
  onLayout,
  ...rest
}: VariantProps) {
  const isDrawn = useIsDrawn();
  const [height, setHeight] = useState<number>();
  // To open gradually, the content has to be measured first.
  const isOpen = isShow && (!isDidMountAnimated || (isDrawn && height !== undefined));
  return (
    <MotionView
      isInert={!isOpen}
      style={[clip, { height: isOpen ? height : 0 }]}
      transition={{ of: ["height"], duration }}
    >
      <PlainView
        {...rest}
        onLayout={(event) => {
          setHeight(event.nativeEvent.layout.height);
          onLayout?.(event);
        }}
      />
    </MotionView>
  );
}

/** Pulses between two opacities, starting with a pause at the lower one. */
function WaveView({ start = 0.6, end = 1, duration = 1000, style, ...rest }: VariantProps) {
  const low = { opacity: start };
  return (
    <MotionView
      {...rest}
      style={[style, low]}
      run={{
        frames: { "0%": low, "50%": { opacity: end }, "100%": low },
        duration: 2 * duration,
        delay: duration,
        curve: curves.sineIn,
        isEndless: true,
      }}
    />
  );
}

const { width } = Theme.params;
const BANDS = [
  { from: -300, to: 2 * width + 600 },
  { from: -width - 300, to: width },
];
const CLEAR = "rgba(255,255,255,0)";

/** Two highlights sweep over the content, one after the other. */
function WaveHorizontal({ color = colors.WAVE, duration = 2500, style, children, ...rest }: VariantProps) {
  const styles = useStyles(createStyles);
  return (
    <PlainView {...rest} style={[style, styles.clip]}>
      {children}
      {BANDS.map(({ from, to }) => (
        <MotionView
          key={from}
          style={[styles.band, { pointerEvents: "none", transform: [{ translateX: from }] }]}
          run={{
            frames: { "0%": { transform: [{ translateX: from }] }, "100%": { transform: [{ translateX: to }] } },
            duration,
            curve: curves.sineIn,
            isEndless: true,
          }}
        >
          <LinearGradient style={styles.fill} colors={[CLEAR, color, CLEAR]} {...RIGHTWARDS} />
        </MotionView>
      ))}
    </PlainView>
  );
}

const createStyles = (() => ({
  clip: { overflow: "hidden" },
  band: { position: "absolute", top: 0, bottom: 0, left: 0, width: 300 },
  fill: { flex: 1 },
})) satisfies StyleFactory;

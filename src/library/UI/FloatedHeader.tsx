import { type ComponentProps, Fragment, type ReactNode, useEffect, useEffectEvent, useState } from "react";
import { Animated, View as PlainView, type StyleProp, type ViewStyle } from "react-native";
import { al } from "@/library/al";
import { images, type StyleFactory, Theme, useStyles } from "@/library/theme";
import { Button } from "./Button";
import { Image } from "./Image";
import { Separator } from "./Separator";
import { View } from "./View";

/** "down" once the content has been scrolled so far that the bar is seen. */
type StatusBarTheme = "down" | "up";

interface FloatedAction extends ActionButtonProps {
  id: string;
}

/** Offsets are positions in the content. Without a start offset the bar fades in over the last half of its height. */
interface FloatedHeaderProps extends Offsets {
  /** The vertical scroll offset, driven by the screen's scroll events. */
  screenScrollOffset: Animated.Value;
  onStatusBarThemeChange(theme: StatusBarTheme): void;
  onBack?(): void;
  title?: ReactNode;
  actionsConfig: readonly FloatedAction[];
  /** The bar extends under the status bar. */
  translucent?: boolean;
  backgroundContainerStyle?: AnimatedStyle;
  /** Style of the circles behind all buttons. */
  actionButtonContainerStyle?: AnimatedStyle;
}

const LABEL = al("floatedHeader", "actionButton");

/** Buttons over the content. On scroll a bar fades in behind them, and the title between them. */
export function FloatedHeader({
  screenScrollOffset: offset,
  onStatusBarThemeChange,
  onBack,
  title,
  actionsConfig,
  translucent = false,
  backgroundContainerStyle,
  actionButtonContainerStyle,
  ...offsets
}: FloatedHeaderProps) {
  const styles = useStyles(createStyles);
  const { statusBarHeight = 0, topBarHeight = 0 } = Theme.theme.constants ?? {};
  const inset = translucent ? statusBarHeight : 0;
  const fades = fadesOf(offsets, inset + topBarHeight);
  const { middle } = fades;

  const [theme, setTheme] = useState<StatusBarTheme>();
  const report = useEffectEvent((next: StatusBarTheme) => {
    if (next === theme) return;
    setTheme(next);
    onStatusBarThemeChange(next);
  });
  useEffect(() => {
    const follow = (value: number) => report(value >= middle ? "down" : "up");
    // Scrolling drives this value, so there is no animation to stop: the call only reads it.
    offset.stopAnimation(follow);
    const listener = offset.addListener(({ value }) => follow(value));
    return () => offset.removeListener(listener);
  }, [offset, middle]);

  const fade = (inputRange: number[], outputRange: number[]) => ({
    opacity: offset.interpolate({ inputRange, outputRange, extrapolate: "clamp" }),
  });
  const circle = fade(fades.bar, [1, 0]);
  return (
    <PlainView style={[styles.container, { height: inset + topBarHeight }]}>
      <Animated.View
        style={[styles.background, theme !== "down" && styles.clear, backgroundContainerStyle, fade(fades.bar, [0, 1])]}
      />
      <PlainView style={[styles.row, { marginTop: inset, height: topBarHeight }]}>
        <ActionButton
          aria-label="Закрыть"
          accessibilityLabel={al(LABEL, "goBack")}
          icon={<Image isFast source={images.IC_CLOSE_BOLD} color={styles.back.color} style={styles.backIcon} />}
          iconBackgroundStyle={[circle, actionButtonContainerStyle]}
          onAction={onBack}
        />
        <Animated.View style={[styles.title, fade(fades.title, [0, 1])]}>{title}</Animated.View>
        {actionsConfig.map(({ id, iconBackgroundStyle, ...action }, index) => (
          <Fragment key={id}>
            {index > 0 ? <Separator width="l" /> : null}
            <ActionButton
              accessibilityLabel={al(LABEL, id)}
              {...action}
              iconBackgroundStyle={[circle, iconBackgroundStyle, actionButtonContainerStyle]}
            />
          </Fragment>
        ))}
      </PlainView>
    </PlainView>
  );
}

type AnimatedStyle = ComponentProps<typeof Animated.View>["style"];

interface ActionButtonProps {
  icon?: ReactNode;
  onAction?(): void;
  /** Style of the circle behind the icon. */
  iconBackgroundStyle?: AnimatedStyle;
  buttonStyle?: StyleProp<ViewStyle>;
  /** For automated tests. Screen readers read `aria-label`. */
  accessibilityLabel?: string;
  "aria-label"?: string;
}

function ActionButton({
  icon,
  onAction,
  iconBackgroundStyle,
  buttonStyle,
  accessibilityLabel = "floatedHeader",
  "aria-label": name,
}: ActionButtonProps) {
  const styles = useStyles(createActionStyles);
  return (
    <View late isShow accessibilityLabel={accessibilityLabel} style={styles.box}>
      <Animated.View style={[styles.circle, iconBackgroundStyle]} />
      <Button
        aria-label={name}
        accessibilityLabel={al(accessibilityLabel, "button")}
        activeOpacity={0.5}
        hitSlop={8}
        style={[styles.button, buttonStyle]}
        onAction={onAction}
      >
        {icon}
      </Button>
    </View>
  );
}

export interface Offsets {
  interpolationStartOffset?: number;
  interpolationEndOffset: number;
  interpolationTitleStartOffset?: number;
  interpolationTitleEndOffset?: number;
}

/** An interpolation needs a range that isn't empty. */
const LEAST = 0.00001;

/**
 * Scroll offsets at which the fades start and end: a point of the content counts once it reaches the lower edge of a
 * bar of this height.
 */
export function fadesOf(offsets: Offsets, bar: number) {
  const { interpolationStartOffset, interpolationEndOffset } = offsets;
  const end = interpolationEndOffset - bar;
  const start =
    interpolationStartOffset === undefined ? interpolationEndOffset - 1.5 * bar : interpolationStartOffset - bar;
  const { interpolationTitleStartOffset, interpolationTitleEndOffset } = offsets;
  const titleStart = interpolationTitleStartOffset === undefined ? 0 : interpolationTitleStartOffset - bar;
  const titleEnd = interpolationTitleEndOffset ? interpolationTitleEndOffset - bar : titleStart;
  return {
    bar: [start, Math.max(start, end) + LEAST],
    title: [titleStart, Math.max(titleStart, titleEnd) + LEAST],
    /** Halfway, where the status bar changes. */
    middle: end - (end - start) / 2,
  };
}

/** Size of an action's icon. */
export const DEFAULT_ICON_SIZE = 24;
const BUTTON = 32;

const createStyles = (({ color, macro, simple: { border, indent } }) => ({
  /** Presses between the buttons go through to the content until the bar is visible. */
  container: { position: "absolute", top: 0, left: 0, right: 0, zIndex: 1, pointerEvents: "box-none" },
  background: {
    ...macro.absoluteFillObject,
    backgroundColor: "white",
    borderBottomWidth: border.normal,
    borderBottomColor: "#ccc",
  },
  clear: { pointerEvents: "none" },
  row: { flexDirection: "row", alignItems: "center", marginHorizontal: indent.l, pointerEvents: "box-none" },
  title: { flex: 1, marginHorizontal: indent.s, pointerEvents: "none" },
  backIcon: { width: 12, height: 12 },
  back: { color: color.MAIN },
})) satisfies StyleFactory;

const createActionStyles = (({ color, simple: { border } }) => ({
  box: { width: BUTTON, height: BUTTON },
  circle: {
    position: "absolute",
    width: BUTTON,
    height: BUTTON,
    borderRadius: BUTTON / 2,
    borderWidth: border.normal,
    borderColor: color.BORDER_ACTION_BUTTON,
    backgroundColor: color.BACKGROUND,
  },
  button: { width: BUTTON, height: BUTTON, alignItems: "center", justifyContent: "center" },
})) satisfies StyleFactory;

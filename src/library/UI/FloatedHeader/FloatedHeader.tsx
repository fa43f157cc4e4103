import { Fragment, type ReactNode, useEffect, useEffectEvent, useState } from "react";
import { Animated, View } from "react-native";
import { al } from "@/library/al";
import { images, Theme, useStyles } from "@/library/theme";
import { Image } from "../Image";
import { Separator } from "../Separator";
import { ActionButton, type ActionButtonProps, type AnimatedStyle } from "./ActionButton";
import { fadesOf, type Offsets } from "./offsets";
import { headerStyles } from "./styles";

/** "down" once the content has been scrolled so far that the bar is seen. */
export type StatusBarTheme = "down" | "up";

export interface FloatedAction extends ActionButtonProps {
  id: string;
}

/** The offsets are places in the content; where one is left out, the bar appears over the last half of its height. */
export interface FloatedHeaderProps extends Offsets {
  /** The vertical scroll offset of the screen, driven by its scroll events. */
  screenScrollOffset: Animated.Value;
  onStatusBarThemeChange(theme: StatusBarTheme): void;
  onBack?(): void;
  title?: ReactNode;
  actionsConfig: readonly FloatedAction[];
  /** The bar reaches under the status bar. */
  translucent?: boolean;
  backgroundContainerStyle?: AnimatedStyle;
  /** Of the circles behind all buttons. */
  actionButtonContainerStyle?: AnimatedStyle;
}

const LABEL = al("floatedHeader", "actionButton");

/** Buttons over the content; a bar fades in behind them and the title between them while the screen scrolls. */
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
  const styles = useStyles(headerStyles);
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
    // Nothing runs on a value that scrolling drives: this only tells where it is.
    offset.stopAnimation(follow);
    const listener = offset.addListener(({ value }) => follow(value));
    return () => offset.removeListener(listener);
  }, [offset, middle]);

  const fade = (inputRange: number[], outputRange: number[]) => ({
    opacity: offset.interpolate({ inputRange, outputRange, extrapolate: "clamp" }),
  });
  const circle = fade(fades.bar, [1, 0]);
  return (
    <View style={[styles.container, { height: inset + topBarHeight }]}>
      <Animated.View
        style={[styles.background, theme !== "down" && styles.clear, backgroundContainerStyle, fade(fades.bar, [0, 1])]}
      />
      <View style={[styles.row, { marginTop: inset, height: topBarHeight }]}>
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
      </View>
    </View>
  );
}

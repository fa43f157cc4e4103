import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useStyles } from "@/library/theme";
import { MotionView } from "@/platform/MotionView";
import { Platform } from "@/services/Platform";
import { ActivityIndicator } from "../ActivityIndicator";
import { ground, tint } from "../givenColors";
import { Image } from "../Image";
import { SPRING_MS, springCurve } from "../spring";
import { Text } from "../Text";
import type { VariantProps } from "./Button";
import { createStyles, isOff, Labels, Spinner, Touch, touchOf, WithIcon } from "./parts";

/** Browsers have no ripple: there the button fades. */
const hasRipple = process.env.EXPO_OS === "android";

/** iOS buttons shrink while pressed. */
export function Main({ style, containerStyle, ...rest }: VariantProps) {
  if (Platform.PlatformType.isIos) return <FullScale {...rest} style={style} containerStyle={containerStyle} />;
  return <Full {...rest} style={[containerStyle, style]} />;
}

export function Full(props: VariantProps) {
  const { style, color, isLoadBar, disabledColor, activityIndicator, activeOpacity, pressable, children } = props;
  const styles = useStyles(createStyles);
  const off = isOff(props);
  return (
    <Touch
      {...touchOf(props)}
      disabled={off}
      activeOpacity={activeOpacity || 0.7}
      ripple={pressable && hasRipple ? "#fff4" : undefined}
      style={[styles.full, style, ground(color), off && (ground(disabledColor) ?? styles.dimmed)]}
    >
      {isLoadBar ? (
        <Spinner activityIndicator={activityIndicator} size={36} color="white" />
      ) : (
        <View style={[styles.row, props.buttonContainerStyle]}>
          <WithIcon {...props} styles={styles}>
            <Labels {...props} styles={styles} />
          </WithIcon>
          {children}
        </View>
      )}
    </Touch>
  );
}

export function FullG(props: VariantProps) {
  const { text, textStyle, style, isLoadBar, disabledColor, activityIndicator, activeOpacity, children } = props;
  const styles = useStyles(createStyles);
  const off = isOff(props);
  return (
    <Touch
      {...touchOf(props)}
      disabled={off}
      activeOpacity={activeOpacity || 0.7}
      style={[styles.fullG, style, off && (ground(disabledColor) ?? styles.dimmed)]}
    >
      {text ? (
        <Text
          i18n
          numberOfLines={1}
          ellipsizeMode="tail"
          style={[styles.fullGLabel, textStyle, isLoadBar && styles.hidden]}
        >
          {text}
        </Text>
      ) : null}
      {children}
      {isLoadBar && (
        <View style={styles.fullGLoad}>
          <Spinner activityIndicator={activityIndicator} size="large" color="white" />
        </View>
      )}
    </Touch>
  );
}

export function FullScale(props: VariantProps) {
  const { text, textStyle, textProps, style, color, isLoadBar, activeOpacity = 0.65, children } = props;
  const styles = useStyles(createStyles);
  const off = isOff(props);
  return (
    <ScaleButton
      {...props}
      min={0.95}
      isSpring={false}
      disabled={off}
      style={[
        styles.fullScale,
        // The label may wrap, so the button grows with it unless the caller sets a height.
        StyleSheet.flatten(style)?.height === undefined && styles.growing,
        ground(color),
        style,
        off && { opacity: activeOpacity },
      ]}
    >
      {isLoadBar ? (
        <ActivityIndicator size={28} color="white" />
      ) : (
        <View style={styles.row}>
          <WithIcon {...props} styles={styles}>
            {text ? (
              <Text i18n {...textProps} style={[styles.mainLabel, textStyle]}>
                {text}
              </Text>
            ) : null}
          </WithIcon>
          {children}
        </View>
      )}
    </ScaleButton>
  );
}

const PRESS_MS = 150;
const RELEASE_MS = 75;

export function ScaleButton(props: VariantProps) {
  const { min = 0.95, max = 1, isSpring, containerStyle, onPressIn, onPressOut } = props;
  const [isPressed, setPressed] = useState(false);
  const back = isSpring ? { duration: SPRING_MS, curve: springCurve } : { duration: RELEASE_MS };
  return (
    <MotionView
      style={[{ transform: [{ scale: isPressed ? min : max }] }, containerStyle]}
      transition={{ of: ["transform"], ...(isPressed ? { duration: PRESS_MS } : back) }}
    >
      <Touch
        {...touchOf(props)}
        activeOpacity={1}
        onPressIn={() => {
          setPressed(true);
          onPressIn?.();
        }}
        onPressOut={() => {
          setPressed(false);
          onPressOut?.();
        }}
      />
    </MotionView>
  );
}

export function Around(props: VariantProps) {
  const { text, textStyle, style, color, icon, iconStyle, iconColor, isLoadBar, disabledColor } = props;
  const styles = useStyles(createStyles);
  const off = isOff(props);
  return (
    <Touch
      {...touchOf(props)}
      disabled={off}
      activeOpacity={0.7}
      style={[
        styles.around,
        style,
        color ? { borderColor: color } : undefined,
        off && [styles.dimmed, ground(disabledColor)],
      ]}
    >
      {isLoadBar ? (
        <Spinner activityIndicator={props.activityIndicator} size={36} color={color || "black"} />
      ) : (
        <View style={styles.row}>
          {icon ? (
            <Image
              source={icon}
              resizeMode="contain"
              color={color || iconColor}
              style={[styles.icon, text ? styles.iconBefore : undefined, iconStyle]}
            />
          ) : null}
          {text ? (
            <Text
              i18n
              numberOfLines={props.numberOfLines ?? 1}
              ellipsizeMode="tail"
              style={[styles.aroundLabel, tint(color), textStyle]}
            >
              {text}
            </Text>
          ) : null}
          {props.children}
        </View>
      )}
    </Touch>
  );
}

export function Simple(props: VariantProps) {
  const { text, textStyle, textProps, renderText, badge, style, children } = props;
  const styles = useStyles(createStyles);
  const label = text ? (
    <Text i18n style={[styles.simpleLabel, textStyle]} {...textProps}>
      {text}
    </Text>
  ) : null;
  return (
    <Touch {...touchOf(props)} style={[styles.simple, style]}>
      {renderText ? renderText() : label}
      {badge}
      {children}
    </Touch>
  );
}

export function WithBackImageButton(props: VariantProps) {
  const styles = useStyles(createStyles);
  return (
    <Touch {...touchOf(props)} style={undefined}>
      <View style={props.style}>
        <Image source={props.backImage} resizeMode="cover" style={styles.fill} />
        {props.children}
      </View>
    </Touch>
  );
}

import { type ReactNode, use } from "react";
import {
  type ColorValue,
  Pressable,
  type StyleProp,
  TouchableOpacity,
  type TouchableOpacityProps,
  View,
  type ViewStyle,
} from "react-native";
import type { StyleFactory } from "@/library/theme";
import { type TouchRole, touchRole } from "@/platform/accessibility";
import { ActivityIndicator } from "../ActivityIndicator";
import { FieldFault } from "../FieldFault";
import { Image } from "../Image";
import { Text } from "../Text";
import type { VariantProps } from "./Button";

interface TouchProps extends Omit<TouchableOpacityProps, "onPress" | "style" | keyof TouchRole>, TouchRole {
  onAction(): void;
  style?: StyleProp<ViewStyle>;
  /** Colour under the content while pressed, instead of fading. */
  underlayColor?: ColorValue;
  /** Colour of Android's ripple over the content, instead of fading. */
  ripple?: string;
}

/** The base of every button. It reacts to touch, mouse and keyboard; of nested ones only the innermost acts. */
export function Touch(props: TouchProps) {
  const { ref: _ref, onAction, activeOpacity = 0.65, underlayColor, ripple, style, ...rest } = props;
  const press = { ...use(FieldFault), ...rest, ...touchRole(props), onPress: () => onAction() };
  if (!underlayColor && !ripple) {
    return <TouchableOpacity delayPressIn={0} {...press} style={style} activeOpacity={activeOpacity} />;
  }
  return (
    <Pressable
      {...press}
      android_ripple={ripple ? { color: ripple, foreground: true } : null}
      style={({ pressed }) => [style, pressed && underlayColor ? { backgroundColor: underlayColor } : undefined]}
    />
  );
}

type Styles = ReturnType<typeof createStyles>;

export const isOff = ({ enable = true, isLoadBar, disabled }: VariantProps): boolean =>
  !enable || Boolean(isLoadBar) || Boolean(disabled);

/** Drops the props that only some kinds read: they must not reach the touchable. */
export function touchOf({
  text: _text,
  subText: _subText,
  enable: _enable,
  isLoadBar: _isLoadBar,
  activityIndicator: _activityIndicator,
  disabledColor: _disabledColor,
  numberOfLines: _numberOfLines,
  textStyle: _textStyle,
  textProps: _textProps,
  renderText: _renderText,
  badge: _badge,
  color: _color,
  icon: _icon,
  iconPos: _iconPos,
  iconStyle: _iconStyle,
  iconColor: _iconColor,
  buttonContainerStyle: _buttonContainerStyle,
  containerStyle: _containerStyle,
  backImage: _backImage,
  isSpring: _isSpring,
  pressable: _pressable,
  min: _min,
  max: _max,
  disabled,
  ...touch
}: VariantProps) {
  return { ...touch, disabled: disabled ?? undefined };
}

export function Spinner({ activityIndicator, size, color }: Pick<VariantProps, "activityIndicator"> & SpinnerLook) {
  return activityIndicator ? activityIndicator() : <ActivityIndicator size={size} color={color} />;
}
interface SpinnerLook {
  size: number | "large";
  color: string;
}

/** The label with its icon before or after it. */
export function WithIcon({
  icon,
  iconPos = "flex-start",
  iconStyle,
  iconColor,
  text,
  styles,
  children,
}: Pick<VariantProps, "icon" | "iconPos" | "iconStyle" | "iconColor" | "text"> & {
  styles: Styles;
  children: ReactNode;
}) {
  const isAfter = iconPos === "flex-end";
  const gap = text ? (isAfter ? styles.iconAfter : styles.iconBefore) : undefined;
  const image = icon ? (
    <Image isFast source={icon} resizeMode="contain" color={iconColor} style={[styles.icon, gap, iconStyle]} />
  ) : null;
  return (
    <>
      {!isAfter && image}
      {children}
      {isAfter && image}
    </>
  );
}

/** A second, smaller line under the label. */
export function Labels({ text, subText, numberOfLines = 1, textStyle, styles }: VariantProps & { styles: Styles }) {
  const label = text ? (
    <Text i18n numberOfLines={numberOfLines} ellipsizeMode="tail" style={[styles.mainLabel, textStyle]}>
      {text}
    </Text>
  ) : null;
  if (!subText) return label;
  return (
    <View style={styles.labels}>
      {label}
      <Text i18n numberOfLines={numberOfLines} ellipsizeMode="tail" style={styles.subLabel}>
        {subText}
      </Text>
    </View>
  );
}

export const createStyles = (({ simple, color, macro, view }) => {
  const { fontSize, fontWeight, itemHeight, borderRadius, border, indent, margin } = simple;
  const label = { fontSize: fontSize.normal, textAlign: "center" } as const;
  const box = {
    alignSelf: "stretch",
    alignItems: "center",
    justifyContent: "center",
    height: itemHeight.normal,
    // The longest names just fit on phones 320 points wide.
    paddingHorizontal: indent.m,
    borderRadius: borderRadius.xl,
  } as const;
  return {
    fullG: {
      ...box,
      height: itemHeight.big,
      borderRadius: borderRadius.s,
      overflow: "hidden",
      backgroundColor: color.BLUE,
    },
    fullGLabel: { ...label, fontWeight: fontWeight.semibold, color: color.WHITE },
    fullGLoad: {
      ...macro.absoluteFillObject,
      bottom: undefined,
      top: 8,
      height: itemHeight.big,
      alignItems: "center",
    },
    simple: { flexDirection: "row" },
    simpleLabel: { ...label, color: color.BLUE_BTN_SIMPLE },
    full: { ...box, overflow: "hidden", backgroundColor: color.MAIN },
    fullScale: { ...box, backgroundColor: color.MAIN },
    growing: { height: "auto", minHeight: itemHeight.normal, paddingVertical: margin.nano },
    mainLabel: { ...label, flexShrink: 1, fontWeight: fontWeight.regular, color: color.WHITE },
    subLabel: { textAlign: "center", fontSize: fontSize.mini, color: color.WHITE },
    around: { ...box, borderWidth: border.normal, borderColor: color.GRAY_BORDER },
    aroundLabel: { ...label, flexShrink: 1, fontWeight: fontWeight.semibold, color: color.TEXT },
    row: { maxWidth: "100%", flexDirection: "row", alignItems: "center", justifyContent: "center" },
    labels: { flexShrink: 1 },
    icon: { width: 16, height: 16 },
    iconBefore: { marginRight: margin.mini },
    iconAfter: { marginLeft: margin.mini },
    fill: view.filledPicture,
    dimmed: { opacity: 0.7 },
    hidden: { opacity: 0 },
  };
}) satisfies StyleFactory;

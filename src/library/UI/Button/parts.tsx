import type { ReactNode } from "react";
import { ActivityIndicator, View } from "react-native";
import { Image } from "../Image";
import { Text } from "../Text";
import type { buttonStyles } from "./styles";
import type { VariantProps } from "./types";

export type Styles = ReturnType<typeof buttonStyles>;

export const isOff = ({ enable = true, isLoadBar, disabled }: VariantProps): boolean =>
  !enable || Boolean(isLoadBar) || Boolean(disabled);

/** What only some kinds read; it must not reach the touchable. */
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

/** The label between or beside its icon. */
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

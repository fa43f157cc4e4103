import type { Ref } from "react";
import {
  type ColorValue,
  Pressable,
  type StyleProp,
  TouchableOpacity,
  type TouchableOpacityProps,
  type View,
  type ViewStyle,
} from "react-native";
import { buttonRole } from "@/platform/accessibility";

interface TouchProps extends Omit<TouchableOpacityProps, "onPress" | "style"> {
  ref?: Ref<View>;
  onAction(): void;
  style?: StyleProp<ViewStyle>;
  /** In place of the fading: a colour under the content while pressed. */
  underlayColor?: ColorValue;
  /** In place of the fading: Android's wave over the content. */
  ripple?: string;
}

/** A touchable may be something else than a button, such as a checkbox. */
const roleOf = ({ ref, role, accessibilityRole }: TouchProps) =>
  role || accessibilityRole ? { ref } : buttonRole(ref);

/** What every button stands on. It answers to finger, mouse and keys at once; of nested ones the innermost acts. */
export function Touch(props: TouchProps) {
  const { ref: _ref, onAction, activeOpacity = 0.65, underlayColor, ripple, style, ...rest } = props;
  const press = { ...rest, ...roleOf(props), onPress: () => onAction() };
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

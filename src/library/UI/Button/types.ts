import type { ReactNode, Ref } from "react";
import type {
  ColorValue,
  ImageStyle,
  StyleProp,
  TextStyle,
  TouchableOpacityProps,
  View,
  ViewStyle,
} from "react-native";
import type { ImageSource } from "../Image";
import type { KitTextProps } from "../Text";

type Platform = Omit<
  TouchableOpacityProps,
  "accessibilityLabel" | "onPress" | "onPressIn" | "onPressOut" | "disabled" | "children"
>;

export interface ButtonProps extends Platform {
  ref?: Ref<View>;
  children?: ReactNode;

  /** The kind; the first of them that is set wins, none is a bare touchable. */
  fullG?: boolean;
  simple?: boolean;
  full?: boolean;
  fullAndroid?: boolean;
  around?: boolean;
  scale?: boolean;
  fullScale?: boolean;
  highlight?: boolean;
  backImage?: ImageSource;

  onAction?: (() => unknown) | boolean | null;
  onPressIn?(): void;
  onPressOut?(): void;
  /** Hides the keyboard before the action. */
  keyDismiss?: boolean;
  /** Russian; translated when drawn. */
  text?: string;
  /** For automated tests. A button without a text gets its name for people from `aria-label`. */
  accessibilityLabel?: string | number | null;

  disabled?: boolean | null;
  enable?: boolean;
  isLoadBar?: boolean;
  activityIndicator?: () => ReactNode;
  disabledColor?: string;
  underlayColor?: ColorValue;

  subText?: string;
  numberOfLines?: number;
  textStyle?: StyleProp<TextStyle>;
  textProps?: KitTextProps;
  renderText?: () => ReactNode;
  badge?: ReactNode;

  color?: string;
  icon?: ImageSource;
  iconPos?: "flex-start" | "flex-end";
  iconStyle?: StyleProp<ImageStyle>;
  iconColor?: string;

  buttonContainerStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  /** `scale`: returns with a spring. */
  isSpring?: boolean;
  /** `full` on Android: a ripple in place of the fading. */
  pressable?: boolean;
  /** Pressed and resting size. */
  min?: number;
  max?: number;
}

/** What the dispatcher hands to the kind that it chose. */
export interface VariantProps extends Omit<ButtonProps, "onAction" | "accessibilityLabel"> {
  onAction(): void;
}

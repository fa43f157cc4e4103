import type { ReactNode, Ref } from "react";
import {
  type ColorValue,
  type ImageStyle,
  Keyboard,
  type StyleProp,
  type TextStyle,
  type TouchableOpacityProps,
  type View,
  type ViewStyle,
} from "react-native";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { Analytics } from "@/services/Analytics";
import type { ImageSource } from "../Image";
import type { KitTextProps } from "../Text";
import { testLabel } from "../testLabel";
import { Around, Full, FullG, FullScale, ScaleButton, Simple, WithBackImageButton } from "./kinds";
import { Touch, touchOf } from "./parts";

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

/** Every place of the app that can be pressed. */
export function Button({
  onAction,
  keyDismiss,
  accessibilityLabel,
  fullG,
  simple,
  full,
  fullAndroid,
  around,
  scale,
  fullScale,
  highlight,
  underlayColor = "#f4f4f9",
  ...rest
}: ButtonProps) {
  const { text, backImage } = rest;
  const press = () => {
    if (keyDismiss) Keyboard.dismiss();
    if (typeof onAction === "function") onAction();
    if (text) {
      Analytics.customEvent(
        ANALYTICS_EVENT_TYPE.DEBUG_BTN,
        { text, accessibilityLabel },
        { addProviders: ["ziraderiror"] },
      );
    }
  };
  const plain = { ...rest, onAction: press };
  const props = { ...plain, ...testLabel(accessibilityLabel) };

  if (fullG) return <FullG {...props} />;
  if (simple) return <Simple {...props} />;
  if (full || fullAndroid) return <Full {...props} />;
  if (around) return <Around {...props} />;
  if (scale) return <ScaleButton {...props} />;
  if (fullScale) return <FullScale {...props} />;
  if (highlight) return <Touch {...touchOf(props)} underlayColor={underlayColor} />;
  if (backImage) return <WithBackImageButton {...plain} />;
  return <Touch {...touchOf(props)} />;
}

import type { ReactNode } from "react";
import {
  type ColorValue,
  type ImageStyle,
  Keyboard,
  type StyleProp,
  type TextStyle,
  type TouchableOpacityProps,
  type ViewStyle,
} from "react-native";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import type { TouchRole } from "@/platform/accessibility";
import { Analytics } from "@/services/Analytics";
import type { ImageSource } from "../Image";
import type { KitTextProps } from "../Text";
import { testLabel } from "../testLabel";
import { Around, Full, FullG, FullScale, Main, ScaleButton, Simple, WithBackImageButton } from "./kinds";
import { isPictureAlone, useNameCheck } from "./names";
import { Touch, touchOf } from "./parts";

type Touchable = Omit<
  TouchableOpacityProps,
  "accessibilityLabel" | "onPress" | "onPressIn" | "onPressOut" | "disabled" | "children" | keyof TouchRole
>;

export interface ButtonProps extends Touchable, TouchRole {
  children?: ReactNode;

  /** The main button of a screen, in the way of the running system. */
  main?: boolean;
  /** Other kinds: the first one set wins; without any it is a bare touchable. */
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
  /** In Russian; translated on render. Each kind shows it; a bare touchable shows only its children. */
  text?: string;
  /** For automated tests only. A button without a text needs an `aria-label`, or screen readers have no name for it. */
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
  /** Place and width in the layout, for the kinds `main`, `scale` and `fullScale`. */
  containerStyle?: StyleProp<ViewStyle>;
  /** `scale`: springs back. */
  isSpring?: boolean;
  /** `full` on Android: a ripple instead of fading. */
  pressable?: boolean;
  /** Scale while pressed and at rest. */
  min?: number;
  max?: number;
}

/** What each kind gets from `Button`. */
export interface VariantProps extends Omit<ButtonProps, "onAction" | "accessibilityLabel"> {
  onAction(): void;
}

/** Everything in the app that can be pressed. */
export function Button({
  onAction,
  keyDismiss,
  accessibilityLabel,
  main,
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
  useNameCheck(isPictureAlone(rest), accessibilityLabel);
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

  if (main) return <Main {...props} />;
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

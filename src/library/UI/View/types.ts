import type { ReactNode, Ref } from "react";
import type { KeyboardAvoidingViewProps, View, ViewProps } from "react-native";

export interface KitViewProps extends Omit<ViewProps, "accessibilityLabel"> {
  ref?: Ref<View>;
  children?: ReactNode;
  /** For automated tests. A name for people goes into `aria-label`. */
  accessibilityLabel?: string | number | null;

  /** Android: room for the bars. */
  statusBar?: boolean;
  topBar?: boolean;
  topBarMargin?: boolean;
  navBar?: boolean;
  /** iOS: room for the bars. */
  statusBarIos?: boolean;
  topBarIos?: boolean;

  /** A tap anywhere hides the keyboard. */
  pressDismissKeyboard?: boolean;
  safeArea?: boolean;
  isKeyboardAdjusting?: boolean;
  behavior?: KeyboardAvoidingViewProps["behavior"];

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
  /** Of the sweeping highlight. */
  color?: string;
}

export type VariantProps = Omit<KitViewProps, "accessibilityLabel">;

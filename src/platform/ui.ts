import { type ComponentType, createElement } from "react";
import { Platform, type StyleProp, type TextStyle, UIManager } from "react-native";
import type { Toolkit, ViewRect } from "./types";

interface Scalable {
  allowFontScaling?: boolean;
  style?: StyleProp<TextStyle>;
}
interface Measurable {
  measure(callback: (...rect: number[]) => void): void;
}
interface LayoutMeasurable {
  measureLayout(ancestor: unknown, callback: (...place: number[]) => void, onError: () => void): void;
}

const hasLayout = (view: unknown): view is LayoutMeasurable =>
  typeof view === "object" && view !== null && "measureLayout" in view && typeof view.measureLayout === "function";

const isMeasurable = (view: unknown): view is Measurable =>
  typeof view === "object" && view !== null && "measure" in view && typeof view.measure === "function";

/** React no longer supports `defaultProps` of function components, so the component is wrapped. */
function withFixedFont<Props extends Scalable>(Component: ComponentType<Props>, look?: TextStyle) {
  const Fixed = (props: Props) =>
    createElement(Component, { allowFontScaling: false, ...props, ...(look && { style: [look, props.style] }) });
  return Object.assign(Fixed, Component);
}

/** Android would add to each text the room that the highest letters of its font might need: 3 points at the usual size. */
const EXACT: TextStyle | undefined = Platform.OS === "android" ? { includeFontPadding: false } : undefined;

const nothing = () => undefined;

export const ui: Toolkit = {
  /**
   * Replaces Text and TextInput in React Native itself. Animated versions of them need `allowFontScaling` of their own.
   */
  noFontScaling() {
    const reactNative: typeof import("react-native") = require("react-native");
    const Text = withFixedFont(reactNative.Text, EXACT);
    const TextInput = withFixedFont(reactNative.TextInput);
    Object.defineProperties(reactNative, {
      Text: { configurable: true, enumerable: true, get: () => Text },
      TextInput: { configurable: true, enumerable: true, get: () => TextInput },
    });
  },
  layoutAnimationsOff() {
    if (Platform.OS === "android") UIManager.setLayoutAnimationEnabledExperimental?.(false);
  },
  // React itself renders all updates of one task at once.
  batch: (update) => update(),
  measure(view, callback) {
    if (!isMeasurable(view)) return;
    view.measure((x = 0, y = 0, width = 0, height = 0, pageX = 0, pageY = 0) => {
      const rect: ViewRect = { x, y, width, height, pageX, pageY };
      callback(rect);
    });
  },
  measureIn: (ancestor, view) =>
    new Promise((resolve, reject) => {
      if (!ancestor || !hasLayout(view)) return reject();
      view.measureLayout(
        ancestor,
        (left = 0, top = 0, width = 0, height = 0) => resolve({ left, top, width, height }),
        () => reject(),
      );
    }),
  muteConsole() {
    console.log = nothing;
    console.info = nothing;
  },
};

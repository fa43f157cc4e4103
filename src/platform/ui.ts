import { type ComponentType, createElement } from "react";
import { Platform, UIManager } from "react-native";
import type { Toolkit, ViewFrame } from "./types";

interface Scalable {
  allowFontScaling?: boolean;
}
interface Measurable {
  measure(answer: (...frame: number[]) => void): void;
}

interface Placed {
  measureLayout(ancestor: unknown, answer: (...place: number[]) => void, failed: () => void): void;
}

const isPlaced = (view: unknown): view is Placed =>
  typeof view === "object" && view !== null && "measureLayout" in view && typeof view.measureLayout === "function";

const isMeasurable = (view: unknown): view is Measurable =>
  typeof view === "object" && view !== null && "measure" in view && typeof view.measure === "function";

/** React has no default properties of function components any more, so the toolkit hands out components that add ours. */
function withFixedFont<Props extends Scalable>(Component: ComponentType<Props>) {
  const Fixed = (props: Props) => createElement(Component, { allowFontScaling: false, ...props });
  return Object.assign(Fixed, Component);
}

const nothing = () => undefined;

export const ui: Toolkit = {
  /** Reaches every Text and TextInput taken from the toolkit; those made by an animation library take the property. */
  noFontScaling() {
    const toolkit: typeof import("react-native") = require("react-native");
    const Text = withFixedFont(toolkit.Text);
    const TextInput = withFixedFont(toolkit.TextInput);
    Object.defineProperties(toolkit, {
      Text: { configurable: true, enumerable: true, get: () => Text },
      TextInput: { configurable: true, enumerable: true, get: () => TextInput },
    });
  },
  layoutAnimationsOff() {
    if (Platform.OS === "android") UIManager.setLayoutAnimationEnabledExperimental?.(false);
  },
  // React draws the changes of one task together.
  batch: (update) => update(),
  measure(view, answer) {
    if (!isMeasurable(view)) return;
    view.measure((x = 0, y = 0, width = 0, height = 0, pageX = 0, pageY = 0) => {
      const frame: ViewFrame = { x, y, width, height, pageX, pageY };
      answer(frame);
    });
  },
  measureIn: (ancestor, view) =>
    new Promise((resolve, reject) => {
      if (!ancestor || !isPlaced(view)) return reject();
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

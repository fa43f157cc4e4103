import { useState } from "react";
import { MotionView } from "@/platform/MotionView";
import { SPRING_MS, springCurve } from "../spring";
import { touchOf } from "./parts";
import { Touch } from "./Touch";
import type { VariantProps } from "./types";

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

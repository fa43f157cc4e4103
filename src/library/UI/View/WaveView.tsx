import { MotionView } from "@/platform/MotionView";
import { curves } from "@/platform/motionTypes";
import type { VariantProps } from "./types";

/** Pulses between two opacities, after a first hold at the lower one. */
export function WaveView({ start = 0.6, end = 1, duration = 1000, style, ...rest }: VariantProps) {
  const low = { opacity: start };
  return (
    <MotionView
      {...rest}
      style={[style, low]}
      run={{
        frames: { "0%": low, "50%": { opacity: end }, "100%": low },
        duration: 2 * duration,
        delay: duration,
        curve: curves.sineIn,
        isEndless: true,
      }}
    />
  );
}

import { useState } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { MotionView } from "@/platform/MotionView";
import { useIsCovered } from "@/platform/navigator/useCovered";
import { useStillness } from "@/platform/stillness";

const FLAKES = 28;

const makeFlake = (_: unknown, id: number) => ({
  id,
  left: Math.random(),
  size: 3 + Math.random() * 4,
  drift: (Math.random() - 0.5) * 60,
  duration: 7000 + Math.random() * 7000,
  // Already on their way when the snow is first seen.
  delay: -Math.random() * 14_000,
});

/** Light snow over the whole window; presses go through it. */
export default function Snow() {
  const { width, height } = useWindowDimensions();
  const [flakes] = useState(() => Array.from({ length: FLAKES }, makeFlake));
  const isPaused = useIsCovered();
  if (useStillness()) return null;
  return (
    <View aria-hidden style={styles.sky}>
      {flakes.map(({ id, left, size, drift, duration, delay }) => (
        <MotionView
          key={id}
          style={[styles.flake, { left: left * width, width: size, height: size, borderRadius: size / 2 }]}
          run={{
            frames: {
              "0%": { transform: [{ translateY: -size }, { translateX: 0 }] },
              "100%": { transform: [{ translateY: height }, { translateX: drift }] },
            },
            duration,
            delay,
            curve: [0, 0, 1, 1],
            isEndless: true,
            isPaused,
          }}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  sky: { position: "absolute", inset: 0, zIndex: 20, overflow: "hidden", pointerEvents: "none" },
  flake: { position: "absolute", top: 0, backgroundColor: "#b9cbe4", opacity: 0.8 },
});

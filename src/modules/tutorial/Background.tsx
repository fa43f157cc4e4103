import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { Canvas, Defs, LinearGradient, Path, Stop } from "@/platform/svg";
import { Platform } from "@/services/Platform";

const WIDTH = 58;
const RADIUS = 10;
const BLUE = "rgb(0, 124, 238)";

/** Where the tab shows: a rectangle with round corners, measured from the top left corner of the panel. */
function gapOf(panel: { width: number; height: number }, inset: number) {
  const height = 48 + (inset > 8 ? 8 : 0) + (Platform.PlatformType.isAndroid ? 4 : 0);
  return { x: (panel.width - WIDTH) / 2, y: panel.height - 48 - inset, width: WIDTH, height };
}

function outlineOf({ x, y, width, height }: ReturnType<typeof gapOf>): string {
  const corner = (dx: number, dy: number) => `a${RADIUS} ${RADIUS} 0 0 1 ${dx} ${dy}`;
  return [
    `M${x + RADIUS} ${y}h${width - 2 * RADIUS}${corner(RADIUS, RADIUS)}`,
    `v${height - 2 * RADIUS}${corner(-RADIUS, RADIUS)}`,
    `h${2 * RADIUS - width}${corner(-RADIUS, -RADIUS)}`,
    `v${2 * RADIUS - height}${corner(RADIUS, -RADIUS)}z`,
  ].join("");
}

/** Fills the panel but for the gap above the middle tab. */
export function Background({ inset }: { inset: number }) {
  const [size, setSize] = useState({ width: 0, height: 0 });
  const { width, height } = size;
  return (
    <View style={StyleSheet.absoluteFill} onLayout={({ nativeEvent: { layout } }) => setSize(layout)}>
      {height > 0 && (
        <Canvas width="100%" height="100%">
          <Defs>
            <LinearGradient id="tutorial" x1={0} y1={1} x2={0} y2={0}>
              <Stop offset="0%" stopColor={BLUE} stopOpacity={1} />
              <Stop offset="100%" stopColor={BLUE} stopOpacity={0.92} />
            </LinearGradient>
          </Defs>
          <Path
            fill="url(#tutorial)"
            fillRule="evenodd"
            d={`M0 0H${width}V${height}H0Z${outlineOf(gapOf(size, inset))}`}
          />
        </Canvas>
      )}
    </View>
  );
}

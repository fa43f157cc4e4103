import { StyleSheet } from "react-native";
import { Canvas, Path } from "@/platform/svg";

interface BackgroundProps {
  width: number;
  height: number;
  /** What the system's bar takes below the tabs. */
  bottom: number;
}

const CORNER = 16;
const RADIUS = 28;
const TABS_HEIGHT = 48;

/** Fills the card but for a round hole, through which the fourth of the five tabs below it is seen. */
export function Background({ width, height, bottom }: BackgroundProps) {
  if (width === 0) return null;
  const left = width * 0.7 - RADIUS;
  const middle = height - TABS_HEIGHT - bottom + RADIUS;
  const card = `M0 ${CORNER}a${CORNER} ${CORNER} 0 0 1 ${CORNER}-${CORNER}H${width - CORNER}a${CORNER} ${CORNER} 0 0 1 ${CORNER} ${CORNER}V${height}H0Z`;
  const half = (way: number) => `a${RADIUS} ${RADIUS} 0 1 0 ${way * RADIUS * 2} 0`;
  const hole = `M${left} ${middle}${half(1)}${half(-1)}Z`;
  return (
    <Canvas width={width} height={height} viewBox={`0 0 ${width} ${height}`} style={styles.fill}>
      <Path fillRule="evenodd" d={card + hole} fill="#283844" fillOpacity={0.98} />
    </Canvas>
  );
}

const styles = StyleSheet.create({ fill: { position: "absolute", top: 0, left: 0 } });

import { useThemeColors } from "@/library/theme";
import { Canvas, Path } from "@/platform/svg";

const HAND =
  "M7 10.5V20H4.2a1.2 1.2 0 0 1-1.2-1.2v-7.1a1.2 1.2 0 0 1 1.2-1.2H7Zm0 0L10.6 3a2.7 2.7 0 0 1 2.7 2.7V9h5.2a2 2 0 0 1 2 2.3l-1.1 7a2 2 0 0 1-2 1.7H7";

interface ThumbProps {
  isDown: boolean;
  isFilled: boolean;
}

export function Thumb({ isDown, isFilled }: ThumbProps) {
  const { MAIN } = useThemeColors();
  return (
    <Canvas width={24} height={24} viewBox="0 0 24 24" style={isDown ? DOWN : undefined}>
      <Path d={HAND} fill={isFilled ? MAIN : "none"} stroke={MAIN} strokeWidth={1.6} strokeLinejoin="round" />
    </Canvas>
  );
}

const DOWN = { transform: [{ rotate: "180deg" }] };

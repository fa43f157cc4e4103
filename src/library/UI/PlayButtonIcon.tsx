import { type StyleProp, View, type ViewStyle } from "react-native";
import { colors, images, type StyleFactory, useStyles } from "@/library/theme";
import { Image } from "./Image";

interface PlayButtonIconProps {
  /** In points. */
  size?: number;
  style?: StyleProp<ViewStyle>;
}

/** The play button on a video. */
export function PlayButtonIcon({ size = 48, style }: PlayButtonIconProps) {
  const styles = useStyles(createStyles);
  const full = { width: size, height: size };
  return (
    <View style={[full, styles.box, style]}>
      <View style={[styles.circle, full, { borderRadius: size / 2, backgroundColor: colors.PLAY_VIDEO_BUTTON }]} />
      <Image source={images.IC_PLAY_BIG} style={{ width: size / 2, height: size / 2 }} />
    </View>
  );
}

const createStyles = (() => ({
  box: { alignItems: "center", justifyContent: "center" },
  circle: { position: "absolute", opacity: 0.8 },
})) satisfies StyleFactory;

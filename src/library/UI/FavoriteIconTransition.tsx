import { memo } from "react";
import type { ImageStyle, StyleProp, ViewStyle } from "react-native";
import { images, type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { Image } from "./Image";
import { View } from "./View";

interface FavoriteIconTransitionProps {
  iconSize: number;
  isFavorite: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  iconStyle?: StyleProp<ImageStyle>;
  /** Colour of the outline. */
  inactiveIconColor?: string;
}

const FADE_MS = 100;

/** An outlined heart with a filled one that fades in and out over it. */
export const FavoriteIconTransition = memo((props: FavoriteIconTransitionProps) => {
  const styles = useStyles(createStyles);
  const { iconSize, isFavorite, containerStyle, iconStyle, inactiveIconColor } = props;
  const { FAVORITES_COLOR, FAVORITES_COLOR_TRUE } = useThemeColors();
  const size = { width: iconSize, height: iconSize };
  return (
    <View style={[size, containerStyle]}>
      <Image source={images.IC_FAVORITES} color={inactiveIconColor ?? FAVORITES_COLOR} style={[size, iconStyle]} />
      <View late isShow={isFavorite} duration={FADE_MS} durationHide={FADE_MS} style={styles.full}>
        <Image
          source={images.IC_FAVORITES_TRUE}
          color={FAVORITES_COLOR_TRUE}
          resizeMode="contain"
          style={[size, iconStyle]}
        />
      </View>
    </View>
  );
});

const createStyles = (() => ({ full: { position: "absolute", top: 0, left: 0 } })) satisfies StyleFactory;

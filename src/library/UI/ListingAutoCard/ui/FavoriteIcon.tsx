/*
 * Draws the favourites mark, choosing picture and colour by isEnabled; leaving it out counts as
 * off.
 */
import { images, useThemeColors } from "@/library/theme";
import { Image } from "../../Image";

interface FavoriteIconProps {
  /** In points. */
  size?: number;
  isEnabled?: boolean;
  /**
   * Replaces the theme's colour only while the mark is off; an enabled mark ignores it.
   */
  inactiveIconColor?: string;
}

export function FavoriteIcon({ size = 24, isEnabled, inactiveIconColor }: FavoriteIconProps) {
  const { FAVORITES_COLOR, FAVORITES_COLOR_TRUE } = useThemeColors();
  return (
    <Image
      isFast
      source={isEnabled ? images.IC_FAVORITES_TRUE : images.IC_FAVORITES}
      color={isEnabled ? FAVORITES_COLOR_TRUE : (inactiveIconColor ?? FAVORITES_COLOR)}
      style={{ width: size, height: size }}
    />
  );
}

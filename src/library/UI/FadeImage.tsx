import { type ImageStyle, type StyleProp, View, type ViewStyle } from "react-native";
import { colors } from "@/library/theme";
import type { ResizeMode } from "@/platform/objectFit";
import type { PictureSource } from "@/platform/PictureView";
import { Image } from "./Image";

interface FadeImageProps {
  source: PictureSource;
  style?: StyleProp<ImageStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
  resizeMode?: ResizeMode;
}

/** A picture that fades in over a plain colour once loaded. */
export const FadeImage = ({ source, style, contentContainerStyle, resizeMode = "cover" }: FadeImageProps) => (
  <View style={[{ backgroundColor: colors.IMAGE_DUMMY }, contentContainerStyle]}>
    <Image
      isFast
      isFade
      source={typeof source === "number" ? source : { ...source, uri: source.uri?.trim() }}
      resizeMode={resizeMode}
      style={style}
    />
  </View>
);

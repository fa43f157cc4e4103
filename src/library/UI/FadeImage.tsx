import { useState } from "react";
import { type ImageStyle, View as PlainView, type StyleProp, type ViewStyle } from "react-native";
import { colors } from "@/library/theme";
import type { ResizeMode } from "@/platform/objectFit";
import type { PictureSource } from "@/platform/PictureView";
import { Image } from "./Image";
import { View } from "./View";

export interface FadeImageProps {
  source: PictureSource;
  style?: StyleProp<ImageStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
  resizeMode?: ResizeMode;
}

/** A picture that fades in over a plain colour once loaded. */
export function FadeImage({ source, style, contentContainerStyle, resizeMode = "cover" }: FadeImageProps) {
  const [isLoad, setLoad] = useState(false);
  return (
    <PlainView style={[{ backgroundColor: colors.IMAGE_DUMMY }, contentContainerStyle]}>
      <View late isShow={isLoad}>
        <Image
          isFast
          source={typeof source === "number" ? source : { ...source, uri: source.uri?.trim() }}
          resizeMode={resizeMode}
          style={style}
          onLoadEnd={() => setLoad(true)}
        />
      </View>
    </PlainView>
  );
}

import { Image as FastImage } from "expo-image";
import { Image, StyleSheet } from "react-native";
import { PICTURE_FITS, type PictureProps } from "./pictureTypes";

export function PictureView({
  ref: _none,
  isFast,
  tint,
  resizeMode = "cover",
  fadeDuration = 0,
  style,
  onLoad,
  onLoadStart,
  onLoadEnd,
  onError,
  ...rest
}: PictureProps) {
  if (isFast) {
    return (
      <FastImage
        {...rest}
        cachePolicy="memory-disk"
        contentFit={PICTURE_FITS[resizeMode]}
        tintColor={tint}
        transition={fadeDuration || null}
        style={StyleSheet.flatten(style)}
        onLoadStart={onLoadStart}
        onLoad={({ source: { width, height } }) => onLoad?.({ width, height })}
        onLoadEnd={onLoadEnd}
        onError={onError}
      />
    );
  }
  return (
    <Image
      {...rest}
      resizeMode={resizeMode}
      fadeDuration={fadeDuration}
      style={[tint ? { tintColor: tint } : undefined, style]}
      onLoad={({ nativeEvent: { source } }) => onLoad?.({ width: source.width, height: source.height })}
    />
  );
}

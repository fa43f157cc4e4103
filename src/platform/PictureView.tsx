import { Image as FastImage } from "expo-image";
import type { Ref } from "react";
import { Image, type ImageStyle, Platform, type StyleProp, StyleSheet, type View } from "react-native";
import { OBJECT_FIT, type ResizeMode } from "./objectFit";

export type PictureSource =
  number | { uri?: string; width?: number; height?: number; headers?: Record<string, string> };

export interface PictureProps {
  ref?: Ref<View>;
  source: PictureSource;
  /** Cached on the device and drawn outside the JS thread. Only such pictures call `onLoadEnd` and `onError`. */
  isFast?: boolean;
  style?: StyleProp<ImageStyle>;
  tint?: string;
  resizeMode?: ResizeMode;
  /** Milliseconds. */
  fadeDuration?: number;
  "aria-label"?: string;
  onLoadStart?(): void;
  onLoad?(size: { width: number; height: number }): void;
  onLoadEnd?(): void;
  onError?(): void;
}

/** Left to itself, iOS keeps each photo that was shown in memory as it is drawn, until the system ends the app. */
const MOST_MEMORY = 2 ** 27;
if (Platform.OS === "ios") FastImage.configureCache({ maxMemoryCost: MOST_MEMORY });

/** React Native's own view draws none. */
const isSvg = (source: PictureSource) =>
  typeof source === "object" && /^data:image\/svg|\.svg(?:$|[?#])/i.test(source.uri ?? "");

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
  "aria-label": label,
  ...rest
}: PictureProps) {
  const access = { alt: label, accessible: label !== undefined, accessibilityRole: "image" } as const;
  if (isFast || isSvg(rest.source)) {
    return (
      <FastImage
        {...rest}
        {...access}
        cachePolicy="memory-disk"
        contentFit={OBJECT_FIT[resizeMode]}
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
      {...access}
      resizeMode={resizeMode}
      fadeDuration={fadeDuration}
      style={[tint ? { tintColor: tint } : undefined, style]}
      onLoad={({ nativeEvent: { source } }) => onLoad?.({ width: source.width, height: source.height })}
    />
  );
}

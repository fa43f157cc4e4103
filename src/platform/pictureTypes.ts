import type { Ref } from "react";
import type { ImageStyle, StyleProp, View } from "react-native";

export type PictureSource =
  number | { uri?: string; width?: number; height?: number; headers?: Record<string, string> };
/** By `resizeMode`, as browsers and the phones' fast pictures call it. */
export const PICTURE_FITS = {
  cover: "cover",
  contain: "contain",
  stretch: "fill",
  center: "scale-down",
  none: "none",
} as const;
export type ResizeMode = keyof typeof PICTURE_FITS;

export interface PictureProps {
  ref?: Ref<View>;
  source: PictureSource;
  /** Kept on the device and drawn beside the logic thread; only such pictures tell of their end and failure. */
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

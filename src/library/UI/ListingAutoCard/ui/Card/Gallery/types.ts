/*
 * Describes what a gallery can show as a union told apart by type, so checking that field narrows
 * an item to its kind.
 */
import type { ReactNode } from "react";
import type { StyleProp, ViewProps, ViewStyle } from "react-native";
import type { ImageProps } from "../../../../Image";

export const GalleryItemType = { Image: "image", Empty: "empty", Loading: "loading" } as const;

interface Slide {
  /** Unique among the slides of a gallery. */
  id: string | number;
}

interface ImageSlide extends Slide, Omit<ImageProps, "ref" | "style" | "isFast"> {
  type: typeof GalleryItemType.Image;
}

/**
 * ViewProps allows only strings as id, so it is left out to let Slide's numbers through.
 */
interface EmptySlide extends Slide, Omit<ViewProps, "id" | "style" | "children"> {
  type: typeof GalleryItemType.Empty;
  renderChildren(): ReactNode;
  style?: StyleProp<ViewStyle>;
}

interface LoadingSlide extends Slide {
  type: typeof GalleryItemType.Loading;
}

export type GalleryItem = ImageSlide | EmptySlide | LoadingSlide;

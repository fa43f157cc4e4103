import { Image } from "expo-image";
import type { ImageRequireSource } from "react-native";

/** What an image component takes as its source: a number on phones, a record in the browser. */
export type Picture = ImageRequireSource | { uri: string; width?: number; height?: number };

/** The pictures in the resolution that fits the display. Phones choose the right file themselves. */
export function forDensity<K extends string>(pictures: Record<K, Picture>): Record<K, Picture> {
  return pictures;
}

/** Loads pictures into the cache before a view needs them. */
export function preloadPictures(addresses: string[]): void {
  void Image.prefetch(addresses, "memory-disk").catch(() => false);
}

/** Gets pictures of the app that may first be needed without a network. Phones have all of them. */
export const keepPictures = (_pictures: readonly Picture[]): void => undefined;

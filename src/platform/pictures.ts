import type { ImageRequireSource } from "react-native";

/** What an image component takes as its source: a number on phones, a record in the browser. */
export type Picture = ImageRequireSource | { uri: string; width?: number; height?: number };

/** Phones choose the file for their density themselves. */
export function forThisScreen<K extends string>(pictures: Record<K, Picture>): Record<K, Picture> {
  return pictures;
}

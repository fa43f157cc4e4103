import { PixelRatio } from "react-native";
import type { Picture } from "./pictures";

export type { Picture } from "./pictures";

/** The bundler names only the smallest file of a picture; the sharper ones lie beside it. */
export function forThisScreen<K extends string>(pictures: Record<K, Picture>): Record<K, Picture> {
  const density = PixelRatio.get() > 2 ? "@3x" : "@2x";
  const sharp = { ...pictures };
  for (const key in pictures) {
    const picture = pictures[key];
    if (typeof picture !== "object" || !picture.uri) continue;
    sharp[key] = { ...picture, uri: picture.uri.replace(/\.png$/, `${density}.png`) };
  }
  return sharp;
}

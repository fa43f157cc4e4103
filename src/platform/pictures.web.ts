import { PixelRatio } from "react-native";
import type { Picture } from "./pictures";

/** The bundler refers only to the file with the lowest resolution; the others lie beside it. */
export function forDensity<K extends string>(pictures: Record<K, Picture>): Record<K, Picture> {
  const density = PixelRatio.get() > 2 ? "@3x" : "@2x";
  const sharp = { ...pictures };
  for (const key in pictures) {
    const picture = pictures[key];
    if (typeof picture !== "object" || !picture.uri) continue;
    sharp[key] = { ...picture, uri: picture.uri.replace(/\.png$/, `${density}.png`) };
  }
  return sharp;
}

export function preloadPictures(addresses: string[]): void {
  for (const address of addresses) new Image().src = address;
}

/** A picture stays in the browser's memory as long as something refers to it. */
const kept: HTMLImageElement[] = [];

export function keepPictures(pictures: readonly Picture[]): void {
  for (const picture of pictures) {
    if (typeof picture === "object") kept.push(Object.assign(new Image(), { src: picture.uri }));
  }
}

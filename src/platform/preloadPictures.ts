import { Image } from "expo-image";

/** Loads pictures before a view asks for them. */
export function preloadPictures(addresses: string[]): void {
  void Image.prefetch(addresses, "memory-disk").catch(() => false);
}

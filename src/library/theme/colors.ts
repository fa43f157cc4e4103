import { device } from "@/platform/device";
import { type ColorMap, type ColorSet, darkSet, defaultSet, whiteSet } from "./colorSets";

/** The set's colours with those of the running system laid over them. */
export function mixThemeColors({ defaultColors, iosColors, androidColors }: ColorSet): Partial<ColorMap> {
  return {
    ...defaultColors,
    ...(device.os === "ios" ? iosColors : undefined),
    ...(device.os === "android" ? androidColors : undefined),
  };
}

/** The colours that a theme type replaces; none for the default theme. */
export function getThemeColorsObject(type?: string): ColorSet | undefined {
  if (type === "dark" || type === "black") return darkSet;
  if (type === "white") return whiteSet;
  return undefined;
}

function build(type?: string): ColorMap {
  const variant = getThemeColorsObject(type);
  return {
    ...defaultSet.defaultColors,
    ...mixThemeColors(defaultSet),
    ...(variant && mixThemeColors(variant)),
  };
}

/** The current map. A map read earlier keeps its colours when the theme changes. */
export let colors: ColorMap = build();

export function setThemeType(type?: string): void {
  colors = build(type);
}

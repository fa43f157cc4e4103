import type { TextStyle } from "react-native";
import { simple } from "./tokens";

const FILE_OF_WEIGHT: ReadonlyMap<unknown, string> = new Map([
  ["normal", "Regular"],
  ["400", "Regular"],
  ["500", "Regular"],
  ["bold", "Bold"],
  ["700", "Bold"],
  ["800", "Bold"],
  ["900", "Bold"],
  ["100", "Light"],
  ["200", "Light"],
  ["300", "Light"],
  ["600", "SemiBold"],
]);

const isStyle = (style: unknown): style is TextStyle => typeof style === "object" && style !== null;

function withFontFile(style: unknown): unknown {
  if (!isStyle(style)) return style;
  if (style.fontFamily) {
    delete style.fontWeight;
    return style;
  }
  if (!style.fontWeight) return style;
  const { fontWeight, ...rest } = style;
  const file = FILE_OF_WEIGHT.get(fontWeight);
  const base = simple.fontFamily.default;
  return { ...rest, fontFamily: file ? `${base}-${file}` : base };
}

/**
 * Names the font file that a style's weight asks for, so that no system thickens letters on its own.
 * A style that names its family keeps it and loses the weight in place.
 */
export function textStyleCreator<M extends object>(styles?: M): M {
  const named: Record<string, unknown> = { ...styles };
  for (const name in named) named[name] = withFontFile(named[name]);
  return named as M;
}

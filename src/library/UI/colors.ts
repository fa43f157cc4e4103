interface Rgb {
  r: number;
  g: number;
  b: number;
}

const HEX = /^#([0-9a-f]{2})([0-9a-f]{2})([0-9a-f]{2})$/i;
const CALL = /^rgb\(([\d\s]*),([\d\s]*),([\d\s]*)\)$/i;

/** Reads "#rrggbb" and "rgb(r,g,b)"; everything else is black. */
export function parseColor(text: string): Rgb {
  const colour = text.trim();
  const hex = HEX.exec(colour);
  const parts = hex ?? CALL.exec(colour);
  const [r, g, b] = parts?.slice(1).map((part) => Number.parseInt(part, hex ? 16 : 10) || 0) ?? [0, 0, 0];
  return { r, g, b };
}

/** A colour to which an opacity can be added. */
export function colors(text: string): { color: Rgb; appendAlpha(opacity: number): string } {
  const color = parseColor(text);
  const { r, g, b } = color;
  return { color, appendAlpha: (opacity) => `rgba(${r},${g},${b},${opacity})` };
}

interface Shade {
  rgb: string;
  /** From 0 to 1. */
  alpha: number;
}

const HEX = /^#(?:[0-9a-f]{3,4}|[0-9a-f]{6}|[0-9a-f]{8})$/i;
const CALL = /^rgba?\(([^)]*)\)$/i;

/** Drawings take a colour and its opacity apart. A colour of no known form, such as a name, stays as it is. */
export function getRgb(color: string): Shade {
  const text = color.trim();
  if (HEX.test(text)) {
    const digits = text.slice(1);
    const pairs = digits.length < 6 ? [...digits].map((digit) => digit + digit) : (digits.match(/../g) ?? []);
    const [red, green, blue, alpha = 255] = pairs.map((pair) => Number.parseInt(pair, 16));
    return { rgb: `rgb(${red},${green},${blue})`, alpha: alpha / 255 };
  }
  const parts = CALL.exec(text)?.[1]
    .split(/[\s,/]+/)
    .filter(Boolean);
  if (!parts || parts.length < 3) return { rgb: text, alpha: text === "transparent" ? 0 : 1 };
  const [red, green, blue, alpha = "1"] = parts;
  const opacity = alpha.endsWith("%") ? Number.parseFloat(alpha) / 100 : Number(alpha);
  return { rgb: `rgb(${red},${green},${blue})`, alpha: Number.isNaN(opacity) ? 1 : opacity };
}

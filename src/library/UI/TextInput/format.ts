import { formatNumber } from "@/library/Utils/numbers";
import { hasTypedTrunk, type Mask, resolveMask, TextMask } from "./TextMask";

export interface FieldRules {
  kind: "number" | "decimal" | "text";
  mask?: Mask;
  /** Stands between the thousands. */
  digits?: string;
  maxLength?: number;
}

const onlyDigits = (text: string) => text.replace(/\D/g, "");
const grouped = (text: string, separator: string) =>
  formatNumber(onlyDigits(text), " ").replaceAll(" ", () => separator);

/** The text that the field shows for a value. */
export function showValue(value: string, { kind, mask, digits }: FieldRules): string {
  const text = kind === "number" && digits !== undefined ? grouped(value, digits) : value;
  return mask ? TextMask.getMaskedValue(text, mask) : text;
}

/** What the user left in the field, and where he stands in it. */
interface Edit {
  text: string;
  caret: number;
  /** What the field showed before. */
  before: string;
  /** A deleted separator takes the digit before it along. */
  takesDigit: boolean;
}

/** The field's new value; none when the change is refused. */
export function readEdit({ text, caret, before, takesDigit }: Edit, rules: FieldRules): string | undefined {
  const { kind, mask, digits, maxLength = Number.POSITIVE_INFINITY } = rules;
  const isTyped = text.length === before.length + 1;
  if (mask && isTyped && resolveMask(before, mask).isFull && !hasTypedTrunk(text, mask)) return undefined;
  if (kind === "decimal" && !mask) return text.replace(/[^\d.,]/g, "");
  if (kind !== "number") {
    const next = mask ? TextMask.getMaskedValue(text, mask) : text;
    return mask && next.length > maxLength ? undefined : next;
  }

  let number = onlyDigits(text);
  if (takesDigit && number === onlyDigits(before) && text.length < before.length) {
    const place = onlyDigits(text.slice(0, caret)).length;
    number = number.slice(0, Math.max(0, place - 1)) + number.slice(place);
  }
  // A mask gives every digit its place, zeros too.
  if (!mask) number = number.replace(/^0+(?=\d)/, "");
  if (digits !== undefined && grouped(number, digits).length > maxLength) return undefined;
  return mask ? TextMask.getMaskedValue(number, mask) : number;
}

/** Where the caret belongs in the text that is shown after an edit: behind the same typed signs. */
export function caretAfter({ text, caret }: Pick<Edit, "text" | "caret">, shown: string, rules: FieldRules): number {
  if (caret >= text.length) return shown.length;
  if (rules.mask) {
    const left = rules.kind === "number" ? onlyDigits(text.slice(0, caret)) : text.slice(0, caret);
    return Math.min(shown.length, resolveMask(left, rules.mask).text.length);
  }
  // Counted from the end, where zeros and digits that went from the beginning don't matter.
  let right = onlyDigits(text.slice(caret)).length;
  let place = shown.length;
  while (right > 0 && place > 0) {
    place -= 1;
    if (/\d/.test(shown[place])) right -= 1;
  }
  // In front of a separator, else deleting would only meet it again and again.
  while (place > 0 && !/\d/.test(shown[place - 1])) place -= 1;
  return place;
}

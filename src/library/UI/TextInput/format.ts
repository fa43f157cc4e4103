import { formatNumber } from "@/library/Utils/numbers";
import { type Mask, resolveMask, TextMask } from "@/library/Utils/TextMask";

export interface FieldRules {
  kind: "number" | "decimal" | "text";
  mask?: Mask;
  /** Separator between thousands. */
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

/** The user's edit: the new text and the caret in it. */
interface Edit {
  text: string;
  caret: number;
  /** The text before the edit. */
  before: string;
  /** Deleting a separator also deletes the digit before it. */
  takesDigit: boolean;
}

/** A number has only one decimal point; further ones are dropped. */
function withOnePoint(text: string): string {
  const end = text.search(/[.,]/) + 1;
  return text.slice(0, end) + text.slice(end).replace(/[.,]/g, "");
}

/** The field's new value; undefined when the edit is rejected. */
export function readEdit({ text, caret, before, takesDigit }: Edit, rules: FieldRules): string | undefined {
  const { kind, mask, digits, maxLength = Number.POSITIVE_INFINITY } = rules;
  const isTyped = text.length === before.length + 1;
  if (mask && isTyped && resolveMask(before, mask).isFull) return undefined;
  if (kind === "decimal" && !mask) return withOnePoint(text.replace(/[^\d.,]/g, ""));
  if (kind !== "number") {
    const next = mask ? TextMask.getMaskedValue(text, mask) : text;
    return mask && next.length > maxLength ? undefined : next;
  }

  let number = onlyDigits(text);
  if (takesDigit && number === onlyDigits(before) && text.length < before.length) {
    const place = onlyDigits(text.slice(0, caret)).length;
    number = number.slice(0, Math.max(0, place - 1)) + number.slice(place);
  }
  // With a mask leading zeros count, too.
  if (!mask) number = number.replace(/^0+(?=\d)/, "");
  if (digits !== undefined && grouped(number, digits).length > maxLength) return undefined;
  return mask ? TextMask.getMaskedValue(number, mask) : number;
}

/** The caret in the text shown after an edit: after the same typed characters. */
export function caretAfter({ text, caret }: Pick<Edit, "text" | "caret">, shown: string, rules: FieldRules): number {
  if (caret >= text.length) return shown.length;
  if (rules.mask) {
    const left = rules.kind === "number" ? onlyDigits(text.slice(0, caret)) : text.slice(0, caret);
    return Math.min(shown.length, resolveMask(left, rules.mask).text.length);
  }
  // Counted from the end, because leading digits may have been removed.
  let right = onlyDigits(text.slice(caret)).length;
  let place = shown.length;
  while (right > 0 && place > 0) {
    place -= 1;
    if (/\d/.test(shown[place])) right -= 1;
  }
  // Before a separator, or else backspace would only hit the separator again and again.
  while (place > 0 && !/\d/.test(shown[place - 1])) place -= 1;
  return place;
}

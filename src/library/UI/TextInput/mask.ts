/**
 * Patterns: "0" is a digit, "a" a letter, what stands in "[…]" may be missing, everything else is put in by the mask.
 * A regular expression has to match the whole text.
 */
export type Mask = string | RegExp;

interface Place {
  accepts?: RegExp;
  fixed?: string;
  /** Places that may only be missing together; 0 for those that may not. */
  group: number;
}

interface Masked {
  /** As it is shown. */
  text: string;
  /** What was typed, without what the mask put in. */
  typed: string;
  isComplete: boolean;
  /** There is no place left, not even an optional one. */
  isFull: boolean;
}

const SLOTS: Record<string, RegExp> = { "0": /\d/, a: /\p{L}/u };

function placesOf(pattern: string): Place[] {
  const places: Place[] = [];
  let groups = 0;
  let group = 0;
  for (const sign of pattern) {
    if (sign === "[") {
      groups += 1;
      group = groups;
    } else if (sign === "]") group = 0;
    else places.push(sign in SLOTS ? { accepts: SLOTS[sign], group } : { fixed: sign, group });
  }
  return places;
}

/** The place that takes the sign, looking past what the mask puts in itself and past what may be missing. */
function findPlace(places: Place[], from: number, sign: string): number {
  for (let at = from; at < places.length; at += 1) {
    const { accepts, fixed, group } = places[at];
    if (fixed === sign || accepts?.test(sign)) return at;
    if (accepts && group === 0) return -1;
  }
  return -1;
}

export function resolveMask(value: string, mask: Mask): Masked {
  if (typeof mask !== "string") {
    const isComplete = new RegExp(`^(?:${mask.source})$`, mask.flags.replace(/[gy]/g, "")).test(value);
    const text = isComplete ? value : "";
    return { text, typed: text, isComplete, isFull: false };
  }
  const places = placesOf(mask);
  let next = 0;
  let text = "";
  let typed = "";
  for (const sign of value) {
    const place = findPlace(places, next, sign);
    if (place < 0) continue;
    const { accepts, group } = places[place];
    for (const { fixed, group: other } of places.slice(next, place)) {
      if (fixed && (other === 0 || other === group)) text += fixed;
    }
    text += sign;
    if (accepts) typed += sign;
    next = place + 1;
  }
  const rest = places.slice(next).filter(({ accepts }) => accepts);
  return { text, typed, isComplete: rest.every(({ group }) => group > 0), isFull: rest.length === 0 };
}

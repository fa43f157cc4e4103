const type = {
  experience: "00",
  date: "00.00.0000",
  groupCode: "000-000",
  seriesAndNumber: "00 00 000000",
  phone: "+7 000 000 00 00",
  authPhone: "(000) 000-00-00",
  phoneKavo: "+7 (000) 000-00-00",
  countryPhone: "+7 (000) 000-00-00",
  gosNumber: "a 000 aa 00[0]",
  email:
    /^(?:[^<>()[\]\\.,;:\s@"]+(?:\.[^<>()[\]\\.,;:\s@"]+)*|".+")@(?:\[\d{1,3}\.\d{1,3}\.\d{1,3}\.\d{1,3}\]|(?:[a-zA-Z\d-]+\.)+[a-zA-Z]{2,})$/,
  year: "0000",
} as const satisfies Record<string, Mask>;

const PHONES: readonly Mask[] = [type.phone, type.authPhone, type.phoneKavo];
const PHONE_DIGITS = 10;

/**
 * Russian numbers are written with a leading 8 or +7, and phones autofill them that way. Taken as the first digit of
 * the number itself, it would send a message to a stranger.
 */
function withoutTrunk(value: string, mask: Mask): string {
  let number = value.replace(/\D/g, "");
  const isBehindCode = mask === type.authPhone;
  // As soon as it is typed: mobile numbers start with 9, those of Kazakhstan with 7.
  if (isBehindCode) number = number.replace(/^[78](?=9)/, "");
  else if (!PHONES.includes(mask) || number.length <= PHONE_DIGITS) return value;
  while (number.length > PHONE_DIGITS && /^[78]/.test(number)) number = number.slice(1);
  return isBehindCode ? number : `+7${number}`;
}

const resolve = (value: string, mask: Mask) => resolveMask(withoutTrunk(value, mask), mask);

export const TextMask = {
  type,
  getMaskedValue(value: string | undefined, mask: Mask): string {
    const isTrunkAlone = value === "8" && PHONES.includes(mask);
    return isTrunkAlone ? "" : resolve(value ?? "", mask).text;
  },
  unmaskedValue: (value: string, mask: Mask): string => resolve(value, mask).typed,
  isComplete: (value: string, mask: Mask): boolean => resolve(value, mask).isComplete,
};

/**
 * Patterns: "0" is a digit, "a" a letter, "[…]" is optional, and everything else is inserted by the mask. A regular
 * expression has to match the whole text.
 */
export type Mask = string | RegExp;

interface Place {
  accepts?: RegExp;
  fixed?: string;
  /** Slots of one optional part, which may only be missing together; 0 for required ones. */
  group: number;
}

interface Masked {
  /** Formatted text. */
  text: string;
  /** The typed characters without those of the mask. */
  typed: string;
  isComplete: boolean;
  /** No slot is left, not even an optional one. */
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

/** The slot that accepts the character, skipping fixed characters and optional parts. */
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

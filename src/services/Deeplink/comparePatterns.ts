/** The signs of an address in the order of the Unicode collation. */
const ORDER = "_-,;:!?.'\"()[]{}@*/\\&#%`^+<=>|~$0123456789abcdefghijklmnopqrstuvwxyz";

const rank = (letter: string): number => {
  const place = ORDER.indexOf(letter);
  return place < 0 ? ORDER.length + (letter.codePointAt(0) ?? 0) : place;
};

/**
 * Sorts as `localeCompare` does in a browser. That one goes by the system's own rules on phones, and which route a link
 * takes must not depend on the phone.
 */
export function comparePatterns(first: string, second: string): number {
  const [ours, theirs] = [first, second].map((text) => [...text.toLowerCase()].map(rank));
  const at = ours.findIndex((place, index) => place !== theirs[index]);
  if (at >= 0) return ours[at] - (theirs[at] ?? -1);
  if (ours.length !== theirs.length) return ours.length - theirs.length;
  // Small letters come before capitals.
  return first === second ? 0 : first < second ? 1 : -1;
}

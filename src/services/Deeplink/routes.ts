import type { LinkingKey } from "@/services/Config";
import type { Action, InfoUrl } from "@/store/types";

/** An action that takes a link, as features offer it in their groups. */
export type LinkHandler = Action<{ infoUrl: InfoUrl }, unknown>;

/** Which action takes the links of a key of the configuration, or those to a path of the product's site: "/compare". */
export type FeatureLinks = { [link in LinkingKey | `/${string}`]?: LinkHandler };

export interface RouteOptions {
  /** As the link that started the app it is handled before the start goes on. */
  executeImmediately?: boolean;
}

export interface Route {
  /** The pattern of the links that belong to the route. */
  link: string;
  func: LinkHandler;
  options: RouteOptions;
}

/** Whatever else a caller adds reaches the handler among the link's own parameters. */
export interface LinkOptions {
  forceOpenInBrowser?: boolean;
  waitForExecution?: boolean;
  /** The link came from the system. */
  isInApp?: boolean;
  /** Neither the app nor its servers have written it: it came by a push, in a message or from a foreign page. */
  isFromOutside?: boolean;
  [parameter: string]: unknown;
}

/** Sent once, when it is known whether a link started the app. */
export const DEEPLINK_GET_INITIAL_URL = "DEEPLINK_GET_INITIAL_URL";

/** The characters of an address in the order of the Unicode collation. */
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
  // Lower case comes before upper case.
  return first === second ? 0 : first < second ? 1 : -1;
}

import { getKeyObject } from "./template";
import { fromStringToData } from "./urls";

export interface FeedStep {
  type: string;
  /** The next item of the feed, or all that are left. */
  modificator: "single" | "multiple";
}

/** Mixes several feeds into one list by a pattern. */
export function composeFeed<T>({
  feedPattern,
  getFeedName,
  feeds,
}: {
  feedPattern: readonly FeedStep[];
  getFeedName: (type: string) => string | undefined;
  feeds: Record<string, readonly T[] | undefined>;
}): T[] {
  const left = new Map(Object.entries(feeds).map(([name, items]) => [name, [...(items ?? [])]]));
  return feedPattern.flatMap(({ type, modificator }) => {
    const feed = left.get(getFeedName(type) ?? "");
    return feed?.splice(0, modificator === "multiple" ? feed.length : 1) ?? [];
  });
}

/** Whether each value that the conditions name is one of those they allow. */
export const checkIsShowBanner = (
  object: object,
  conditions: Record<string, readonly string[]> | null | undefined,
): boolean =>
  Object.entries(conditions ?? {}).every(([key, allowed]) => allowed.includes(String(getKeyObject(object, key))));

export interface OnboardingLink {
  link: string;
  popupId: string;
  redirectLink: string;
}

/** Browsers write either of them as a number. */
const withApostrophes = (text: string): string => text.replace(/"|%2[27]/g, "'");

/** Where a link leads instead, when it is one of those that a popup explains first. */
export function findOnboarding(
  url: string,
  parameters: Record<string, unknown>,
  popups: Record<string, unknown>,
  onboardingLinks: Record<string, OnboardingLink> | readonly OnboardingLink[],
): string | undefined {
  const address = withApostrophes(url);
  const found = Object.values(onboardingLinks).findLast((entry: OnboardingLink) => {
    const link = withApostrophes(entry.link);
    const query = link.includes("?") ? fromStringToData(link.slice(link.indexOf("?"))) : {};
    return address.includes(link) && Object.entries(query).every(([key, value]) => parameters[key] === value);
  });
  const isWanted = found && popups[found.popupId] && parameters.is_show_onboarding !== false;
  return isWanted ? found.redirectLink : undefined;
}

import { I } from "@/library/I";
import { MainTabId, Navigation } from "@/services/Navigation";
import type { RootState } from "../types";
import { slConfig } from "./config";
import { createSelector } from "./createSelector";

const slSubs = ({ searchsub }: RootState) => searchsub.subs;

/** The saved searches, the longest unchanged first. */
export const slSubsSearch = createSelector([slSubs], (subs) =>
  Object.values(subs ?? {})
    .map(({ id, updated_at, title, unread_count }) => ({
      id,
      updated_at,
      title: title ?? "",
      numOfNewAds: unread_count ?? 0,
    }))
    .sort((a, b) => (a.updated_at ?? "").localeCompare(b.updated_at ?? "")),
);

interface PushFrequency {
  key: string;
  text: string;
}

const builtIn: { items: PushFrequency[]; defaultKey: string } = {
  items: [
    { key: "immediately", text: I.text("Сразу же") },
    { key: "once_a_day", text: I.text("1 раз в день") },
    { key: "once_a_week", text: I.text("1 раз в неделю") },
    { key: "never", text: I.text("Без уведомлений") },
  ],
  defaultKey: "once_a_day",
};

/** How often the app may tell about new cars of a saved search. */
export const slSubsSearchPush = createSelector(
  [({ dictionaries }: RootState) => dictionaries.constantsSupport],
  (constants): typeof builtIn => {
    const value: { items?: PushFrequency[]; defaultKey?: string } = constants["subsearch.push"]?.value ?? {};
    if (!value.items?.length) return builtIn;
    return { items: value.items.map(({ key, text }) => ({ key, text })), defaultKey: value.defaultKey ?? "" };
  },
);

/** Whether a saved search has new cars. The dot on the tab of the favourites follows it. */
export const slSubsSearchHasNew = createSelector([slSubs, slConfig], (subs, config) => {
  const hasNew = Object.values(subs ?? {}).some(({ unread_count }) => Number(unread_count) > 0);
  if (config.boolean.isSubsearch) {
    // Screens ask while they are drawn, and the tab bar may not change within that.
    queueMicrotask(() =>
      Navigation.mergeOptions(MainTabId.favoritesStack, { bottomTab: { dotIndicator: { visible: hasNew } } }),
    );
  }
  return hasNew;
});

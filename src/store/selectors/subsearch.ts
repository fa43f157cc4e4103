import { weakMapMemoize } from "reselect";
import type { ServerFilter } from "@/api";
import { I } from "@/library/I";
import { readCatalogue, readRestrictions } from "@/library/Utils/catalogue";
import { equalObject } from "@/library/Utils/objects";
import { Config } from "@/services/Config";
import type { RootState } from "../types";
import { slConfigUpdate } from "./config";
import { createSelector } from "./createSelector";

const slSubs = ({ searchsub }: RootState) => searchsub.subs;

/** A filter so that another one which finds the same is equal to it. */
const normalize = (filter: ServerFilter = {}) => ({ ...readRestrictions(filter), catalog: readCatalogue(filter) });

const findSaved = weakMapMemoize(
  (subs: RootState["searchsub"]["subs"], filter: ServerFilter, isCalculated: boolean) => {
    const wanted = { use_calculated_price: isCalculated, ...normalize(filter) };
    return Object.values(subs).findLast(({ search_filter }) => equalObject(normalize(search_filter), wanted));
  },
);

/** The saved search that finds the same as the one on the screen, or as another one; of several the latest. */
export const slSavedSearch = ({ searchsub, searcher }: RootState, filter: ServerFilter = searcher.filter) =>
  findSaved(searchsub.subs, filter, Config.config.boolean.useCalculatedPriceInFilter);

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
export const slSubsSearchHasNew = createSelector(
  [slSubs, slConfigUpdate],
  (subs) =>
    Config.config.boolean.isSubsearch && Object.values(subs ?? {}).some(({ unread_count }) => Number(unread_count) > 0),
);

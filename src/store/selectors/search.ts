import { SORT_TYPE } from "@/library/constants/users";
import { I } from "@/library/I";
import { isNullable } from "@/library/Utils/guards";
import { getPluralWord } from "@/library/Utils/numbers";
import { Config } from "@/services/Config";
import type { RootState } from "../types";
import { createSelector } from "./createSelector";
import { slAccess } from "./user";

/** The page of the game that hides behind the search text; an empty text for any other. */
export const slSecret = createSelector(
  [({ searcher }: RootState) => searcher.lastSearchText, slAccess, ({ app }: RootState) => app.config],
  (lastSearchText, hasAccess): string => {
    if (!hasAccess) return "";
    const games = Object.values(Config.config.easter.game ?? {});
    return games.findLast((game) => String(game?.searchText) === String(lastSearchText))?.url ?? "";
  },
);

const RECENT_HINTS = 5;

const slSearcher = ({ searcher }: RootState) => searcher;

export const slCurrentFilterInfo = createSelector([slSearcher], ({ filter }) => ({ info: JSON.stringify(filter) }));

export const slCarsCount = ({ searcher }: RootState) => searcher.cars_count;

/** "Предложение" in the form that the number of found cars asks for. */
export const slCarsCountAbout = createSelector([slCarsCount], (count) =>
  isNullable(count) || count === "" || Number(count) === -1
    ? ""
    : getPluralWord(count, I.text("Предложение"), I.text("Предложения"), I.text("Предложений")),
);

export const slRecentSuggestList = createSelector([({ options }: RootState) => options.recentHints], (hints) =>
  Object.values(hints ?? {})
    .map(({ title, timeAdding = 0 }) => ({ id: title, title, timeAdding, isRecent: true as const }))
    .sort((a, b) => b.timeAdding - a.timeAdding)
    .slice(0, RECENT_HINTS),
);

export const slSuggestList = createSelector(
  [
    ({ searcher }: RootState) => searcher.suggestHints,
    slRecentSuggestList,
    ({ searcher }: RootState) => searcher.lastSearchText,
    slSecret,
  ],
  (hints, recent, searchText, secret) => {
    const list = Object.entries(hints ?? {})
      .map(([id, { title }]) => ({ id, title }))
      .filter(({ title }) => searchText || !recent.some((hint) => hint.title === title));
    return list.length === 0 && secret ? [{ id: "1", title: "2048" }] : list;
  },
);

export const slSortType = createSelector([({ options }: RootState) => options.idSortType], (target) => ({
  target,
  list: SORT_TYPE,
}));

export const slUnpublishReasons = createSelector(
  [({ dictionaries }: RootState) => dictionaries.unpublishReasons],
  (reasons) => (reasons ?? []).map(({ id, code, name }) => ({ id, type: code, title: name })),
);

export const slCarsCompilations = ({ dictionaries }: RootState) => dictionaries.compilations;
export const slMainBanners = ({ promo }: RootState) => promo.mainBanners;
export const slCurrentRadius = ({ options }: RootState) => options.radius;

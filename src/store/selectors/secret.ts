import { Config } from "@/services/Config";
import type { RootState } from "../types";
import { slAccess } from "./access";
import { createSelector } from "./createSelector";

/** The page of the game that hides behind the search text; an empty text for any other. */
export const slSecret = createSelector(
  [({ searcher }: RootState) => searcher.lastSearchText, slAccess, ({ app }: RootState) => app.config],
  (lastSearchText, hasAccess): string => {
    if (!hasAccess) return "";
    const games = Object.values(Config.config.easter.game ?? {});
    return games.findLast((game) => String(game?.searchText) === String(lastSearchText))?.url ?? "";
  },
);

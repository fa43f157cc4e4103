import type { RootState } from "../types";
import { createSelector } from "./createSelector";
import { slIsAuth } from "./user";

/** What the device has read counts beside what the server knows of a user. */
function getLastReadId({ lastReadId, lastReadIdLocal }: RootState["news"], isAuth: boolean): number | undefined {
  if (!isAuth) return lastReadIdLocal;
  return lastReadId && lastReadIdLocal ? Math.max(lastReadId, lastReadIdLocal) : lastReadId || lastReadIdLocal;
}

export const slNewsLastReadId = createSelector([({ news }: RootState) => news, slIsAuth], getLastReadId);

export const slHasUnreadNews = createSelector(
  [({ news }: RootState) => news.news, slNewsLastReadId],
  (news, lastReadId) => news.some(({ id }) => !lastReadId || id > lastReadId),
);

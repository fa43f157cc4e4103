import { PROFILE_LOGOUT } from "@/modules/profile/types";
import { createReducer } from "@/store/createReducer";
import type { Payload } from "@/store/payloads";
import { NEWS_LOAD_INIT_SUCCESS, NEWS_LOAD_REASONS_SUCCESS, type NewsEntry, type NewsSlice } from "./types";

const initial: NewsSlice = { news: [], rates: {}, newsPage: 0, reasons: [] };

/** The item read last, or the next older one when it has left the feed. */
const findLastRead = (page: NewsEntry[], id: number | undefined): number | undefined =>
  id ? (page.find((item) => item.id === id) ?? page.find((item) => item.id <= id))?.id : undefined;

const takeFirstPage = (
  state: NewsSlice,
  { news: page, lastReadId, isAuth }: Payload<typeof NEWS_LOAD_INIT_SUCCESS>,
): NewsSlice => ({
  ...state,
  news: page.map(({ rate: _rate, ...item }) => item),
  // What a guest thinks of an item is known on this device alone.
  rates: isAuth ? Object.fromEntries(page.map(({ id, rate }) => [id, rate])) : state.rates,
  newsPage: 1,
  lastReadId,
  lastReadIdLocal: findLastRead(page, state.lastReadIdLocal),
});

export const news = createReducer<NewsSlice>(initial, {
  [NEWS_LOAD_INIT_SUCCESS]: takeFirstPage,
  [NEWS_LOAD_REASONS_SUCCESS]: (state, reasons) => ({ ...state, reasons }),
  [PROFILE_LOGOUT]: ({ lastReadIdLocal }) => ({ ...initial, lastReadIdLocal }),
});

import { createReducer } from "@/store/createReducer";
import {
  NEWS_KEEP_UNSENT,
  NEWS_LOAD_INIT_SUCCESS,
  NEWS_LOAD_MORE_SUCCESS,
  NEWS_LOAD_REASONS_SUCCESS,
  NEWS_RATE_NEWS,
  NEWS_READ_NEWS,
  NEWS_READ_NEWS_LOCAL,
  type NewsEntry,
  type NewsPage,
  type NewsSlice,
} from "./types";

const initial: NewsSlice = { news: [], rates: {}, newsPage: 0, reasons: [] };

/** The item read last, or the next older one when it has left the feed. */
const findLastRead = (page: readonly NewsEntry[], id: number | undefined): number | undefined =>
  id ? (page.find((item) => item.id === id) ?? page.find((item) => item.id <= id))?.id : undefined;

const itemsOf = ({ news }: NewsPage) => news.map(({ rate: _rate, ...item }) => item);
const ratesOf = ({ news }: NewsPage) => Object.fromEntries(news.map(({ id, rate }) => [id, rate]));

export const news = createReducer<NewsSlice>(initial, {
  [NEWS_LOAD_INIT_SUCCESS]: (state, page) => ({
    ...state,
    news: itemsOf(page),
    // What a guest thinks of an item is known on this device alone.
    rates: page.isAuth ? ratesOf(page) : state.rates,
    newsPage: 1,
    lastReadId: page.lastReadId,
    lastReadIdLocal: findLastRead(page.news, state.lastReadIdLocal),
  }),
  [NEWS_LOAD_MORE_SUCCESS]: (state, page) => ({
    ...state,
    news: [...state.news, ...itemsOf(page)],
    rates: page.isAuth ? { ...state.rates, ...ratesOf(page) } : state.rates,
    newsPage: state.newsPage + (page.news.length > 0 ? 1 : 0),
    lastReadId: page.lastReadId,
  }),
  [NEWS_LOAD_REASONS_SUCCESS]: (state, reasons) => ({ ...state, reasons }),
  [NEWS_READ_NEWS]: (state, { lastReadId }) => ({ ...state, lastReadId }),
  [NEWS_READ_NEWS_LOCAL]: (state, { lastReadId: lastReadIdLocal }) => ({ ...state, lastReadIdLocal }),
  [NEWS_RATE_NEWS]: (state, { newsId, rateCode: rate_code, reasonCode: reason_code }) => ({
    ...state,
    rates: { ...state.rates, [newsId]: { rate_code, reason_code } },
  }),
  [NEWS_KEEP_UNSENT]: (state, { unsent }) => ({ ...state, unsent }),
});

export const NEWS_OPEN = "News/NEWS_OPEN";
export const NEWS_CLOSE = "News/NEWS_CLOSE";
export const NEWS_LOAD_INIT_START = "News/NEWS_LOAD_INIT_START";
export const NEWS_LOAD_INIT_SUCCESS = "News/NEWS_LOAD_INIT_SUCCESS";
export const NEWS_LOAD_INIT_FAILD = "News/NEWS_LOAD_INIT_FAILD";
export const NEWS_LOAD_MORE_START = "News/NEWS_LOAD_MORE_START";
export const NEWS_LOAD_MORE_SUCCESS = "News/NEWS_LOAD_MORE_SUCCESS";
export const NEWS_LOAD_MORE_FAILD = "News/NEWS_LOAD_MORE_FAILD";
export const NEWS_LOAD_REASONS_START = "News/NEWS_LOAD_REASONS_START";
export const NEWS_LOAD_REASONS_SUCCESS = "News/NEWS_LOAD_REASONS_SUCCESS";
export const NEWS_LOAD_REASONS_FAILD = "News/NEWS_LOAD_REASONS_FAILD";
export const NEWS_READ_NEWS = "News/NEWS_READ_NEWS";
export const NEWS_READ_NEWS_LOCAL = "News/NEWS_READ_NEWS_LOCAL";
export const NEWS_RATE_NEWS = "News/NEWS_RATE_NEWS";

declare module "@/store/payloads" {
  interface Payloads {
    [NEWS_OPEN]: undefined;
    [NEWS_CLOSE]: undefined;
    [NEWS_LOAD_INIT_START]: undefined;
    [NEWS_LOAD_INIT_SUCCESS]: { news: (NewsEntry & { rate?: unknown })[]; lastReadId?: number; isAuth: boolean };
    [NEWS_LOAD_INIT_FAILD]: undefined;
    [NEWS_LOAD_REASONS_START]: undefined;
    [NEWS_LOAD_REASONS_SUCCESS]: NewsSlice["reasons"];
    [NEWS_LOAD_REASONS_FAILD]: undefined;
  }
}

declare module "@/store/types" {
  interface RootState {
    news: NewsSlice;
  }
}

export interface NewsEntry {
  id: number;
  [field: string]: unknown;
}

export interface NewsSlice {
  news: NewsEntry[];
  rates: Record<string, unknown>;
  newsPage: number;
  reasons: object[];
  lastReadId?: number;
  lastReadIdLocal?: number;
}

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
export const NEWS_KEEP_UNSENT = "News/NEWS_KEEP_UNSENT";

declare module "@/store/payloads" {
  interface Payloads {
    [NEWS_OPEN]: undefined;
    [NEWS_CLOSE]: undefined;
    [NEWS_LOAD_INIT_START]: undefined;
    [NEWS_LOAD_INIT_SUCCESS]: NewsPage;
    [NEWS_LOAD_INIT_FAILD]: undefined;
    [NEWS_LOAD_MORE_START]: undefined;
    [NEWS_LOAD_MORE_SUCCESS]: NewsPage;
    [NEWS_LOAD_MORE_FAILD]: undefined;
    [NEWS_READ_NEWS]: { lastReadId: number };
    [NEWS_READ_NEWS_LOCAL]: { lastReadId: number };
    [NEWS_RATE_NEWS]: { newsId: number; rateCode: NewsRate["rate_code"]; reasonCode?: string };
    [NEWS_KEEP_UNSENT]: { unsent?: NewsSlice["unsent"] };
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

export const RateCode = { Like: "like", Dislike: "dislike", Nothing: "" } as const;

export interface NewsRate {
  rate_code: (typeof RateCode)[keyof typeof RateCode];
  /** What the reader dislikes, in words. */
  reason_code?: string;
}

/** What an item says; the server packs it. */
export interface NewsContent {
  /** For analytics. */
  alias?: string;
  title?: string;
  text?: string;
  image_url?: string;
  button_text?: string;
  /** Opened in the app when it can be, else the other one outside. */
  button_link_app?: string;
  button_link_web?: string;
  start_at?: string;
  finish_at?: string;
}

export interface NewsEntry {
  /** A newer item has a larger one. */
  id: number;
  data: NewsContent;
}

export interface NewsRateReason {
  id: number | string;
  reason: string;
  icon_link?: string;
}

export interface NewsPage {
  news: (NewsEntry & { rate?: NewsRate })[];
  lastReadId?: number;
  /** Whether a user had asked for it. */
  isAuth: boolean;
}

export interface NewsSlice {
  news: NewsEntry[];
  rates: Record<string, NewsRate | undefined>;
  /** What the user thought before he signed in, until the server has it. */
  unsent?: Record<string, NewsRate>;
  newsPage: number;
  reasons: NewsRateReason[];
  lastReadId?: number;
  lastReadIdLocal?: number;
}

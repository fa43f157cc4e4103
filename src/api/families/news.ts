import { JSON_UTF8, post } from "../endpoint";
import type { Id } from "../records";

const PAGE_SIZE = 10;
const signed = { contentType: JSON_UTF8, jwt: "always" } as const;

interface NewsItem {
  id: number;
  /** base64 of a JSON text. */
  data: string;
  rate?: unknown;
}
interface NewsRate {
  news_id: number;
  rate_code: string;
  reason_code?: string;
}

export const getNews = post<{ page: number }, { news: NewsItem[]; last_read_id?: number }>("/news/getNews", {
  contentType: JSON_UTF8,
  jwt: "ifAny",
  body: ({ page }) => ({ page, per_page: PAGE_SIZE }),
});

export const readNews = post<{ newsId: Id }>("/news/readNews", {
  ...signed,
  body: ({ newsId }) => ({ news_id: newsId }),
});

export const rateNews = post<NewsRate, { success: boolean }>("/news/rateNews", {
  ...signed,
  body: ({ news_id, rate_code, reason_code }) => ({ news_id, rate_code, reason_code }),
});

export const rateMultipleNews = post<{ newsRates: NewsRate[] }>("/news/rateMultipleNews", {
  ...signed,
  body: ({ newsRates }) => ({ news_rates: newsRates }),
});

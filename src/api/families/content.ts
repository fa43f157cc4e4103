import { Config } from "@/services/Config";
import { Platform } from "@/services/Platform";
import { get, JSON_UTF8, post } from "../endpoint";
import type { ContentBanner, ContentConstant, Id, Popup, PromoModal, Story, StorySlide } from "../records";

const platform = Platform.selectPlatformType({
  android: () => "android",
  ios: () => "ios",
  default: () => "common",
});

const forPlatform = () => ({ platform });
const withAds = () => ({ platform, includeAds: Config.config.other.addStrapiAdsParam ? "1" : undefined });

export const getStoryList = get<object, Record<string, Story>>("/strapi/getStoryList", { query: withAds });

export const getStoryById = get<{ idStory: Id }, { items: StorySlide[] }>("/strapi/getStoryById", {
  query: ({ idStory }) => ({ id: idStory, platform }),
});

export const getDictionaryList = get<object, ContentConstant[]>("/strapi/getDictionaryList", { query: forPlatform });

interface ShelfService {
  id: Id;
  alias: string;
  title: string;
  text?: string;
  icon?: { url: string };
  link?: string;
  remoteConfig?: string;
  titleColor?: string;
  textColor?: string;
  backgroundColor?: string;
  backgroundImage?: { url: string };
  advertisement?: { text?: string | null } | null;
  isActive?: boolean;
}
interface Showcase {
  id: Id;
  alias: string;
  title: string;
  sort: number;
  services: ShelfService[];
}

export const getShowcases = get<object, Showcase[]>("/strapi/getShowcases", {
  jwt: "ifAny",
  isCancellable: true,
  query: withAds,
});

export const getBanners = get<object, ContentBanner[]>("/strapi/getBanners", { query: withAds });

export const getPopups = get<object, Popup[]>("/strapi/getPopups", { isCamelCase: true, query: forPlatform });

interface MainScreenBanner {
  id: Id;
  alias: string;
  title?: string;
  link?: string;
  isActive?: boolean;
  weight?: number;
  mobileImage1?: { url: string }[];
  advertisement?: { text?: string | null } | null;
}

export const getMainScreenBanners = get<
  object,
  { banners: { bannersList: MainScreenBanner[]; filterSetsPosition?: number } }[]
>("/strapi/getMainPage", { isCamelCase: true, query: withAds });

export const getPromo = get("/strapi/getPromo", { isCamelCase: true, query: forPlatform });

export const getPromoModals = get<object, { modals: PromoModal[] }>("/strapi/getPromoModals", {
  isCamelCase: true,
  query: forPlatform,
});

export const getLegalTexts = get<object, { pageAlias: string; legalText: string }[]>("/strapi/getLegalTexts", {
  isCamelCase: true,
});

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

/** Answers with base64 of a JSON text. */
export const getPollsQuestions = post<{ name: string }, string>("/polls/getQuestions", {
  contentType: JSON_UTF8,
  body: ({ name }) => ({ name }),
});

export const setPollsAnswers = post<{ name: string; ids: Id[] }, { success: boolean }>("/polls/setAnswers", {
  contentType: JSON_UTF8,
  jwt: "ifAny",
  body: ({ name, ids }) => ({ name, ids }),
});

import { isObject } from "@/library/Utils/guards";
import { anything, flag, id, list, number, or, record, text } from "@/library/Utils/shapes";
import { Config } from "@/services/Config";
import { Platform } from "@/services/Platform";
import { answering, get, JSON_UTF8, post } from "../endpoint";
import {
  Advertisement,
  Color,
  ContentBanner,
  ContentConstant,
  type Id,
  Picture,
  Popup,
  PromoModal,
  Story,
  StorySlide,
} from "../records";

const platform = Platform.selectPlatformType({
  android: () => "android",
  ios: () => "ios",
  default: () => "common",
});

const forPlatform = () => ({ platform });
const withAds = () => ({ platform, includeAds: Config.config.other.addStrapiAdsParam ? "1" : undefined });

/** The server has them in a record by their ids, or in a list. */
const Stories = (value: unknown) => list(Story)(isObject(value) ? Object.values(value) : value);

export const getStoryList = answering(Stories, get("/strapi/getStoryList", { query: withAds }));

export const getStoryById = answering(
  record({ items: list(StorySlide) }),
  get<{ idStory: Id }>("/strapi/getStoryById", { query: ({ idStory }) => ({ id: idStory, platform }) }),
);

export const getDictionaryList = answering(
  list(ContentConstant),
  get("/strapi/getDictionaryList", { query: forPlatform }),
);

const ShelfService = record(
  { id, alias: or(text, ""), title: or(text, "") },
  {
    text,
    icon: Picture,
    link: text,
    /** The flag that has to be on. */
    remoteConfig: text,
    titleColor: Color,
    textColor: Color,
    backgroundColor: Color,
    backgroundImage: Picture,
    advertisement: Advertisement,
    isActive: flag,
  },
);

export const getShowcases = answering(
  list(record({ id, title: or(text, ""), services: or(list(ShelfService), []) }, { alias: text, sort: number })),
  get("/strapi/getShowcases", { jwt: "ifAny", isShared: true, isCancellable: true, query: withAds }),
);

export const getBanners = answering(list(ContentBanner), get("/strapi/getBanners", { query: withAds }));

export const getPopups = answering(list(Popup), get("/strapi/getPopups", { isCamelCase: true, query: forPlatform }));

const MainScreenBanner = record(
  { id, alias: or(text, "") },
  {
    title: text,
    link: text,
    isActive: flag,
    weight: number,
    mobileImage1: list(Picture),
    advertisement: Advertisement,
  },
);

export const getMainScreenBanners = answering(
  list(record({}, { banners: record({}, { bannersList: list(MainScreenBanner), filterSetsPosition: number }) })),
  get("/strapi/getMainPage", { isCamelCase: true, query: withAds }),
);

export const getPromo = get("/strapi/getPromo", { isCamelCase: true, query: forPlatform });

export const getPromoModals = answering(
  record({ modals: list(PromoModal) }),
  get("/strapi/getPromoModals", { isCamelCase: true, query: forPlatform }),
);

export const getLegalTexts = answering(
  list(record({ pageAlias: text }, { legalText: text })),
  get("/strapi/getLegalTexts", { isCamelCase: true }),
);

const PAGE_SIZE = 10;
const signed = { contentType: JSON_UTF8, jwt: "always" } as const;

const NewsItem = record(
  {
    id: number,
    /** base64 of a JSON text. One that can't be read fails its page. */
    data: or(text, ""),
  },
  { rate: anything },
);

interface NewsRate {
  news_id: number;
  rate_code: string;
  reason_code?: string;
}

export const getNews = answering(
  record({ news: list(NewsItem) }, { last_read_id: number }),
  post<{ page: number }>("/news/getNews", {
    contentType: JSON_UTF8,
    jwt: "ifAny",
    body: ({ page }) => ({ page, per_page: PAGE_SIZE }),
  }),
);

export const readNews = post<{ newsId: Id }>("/news/readNews", {
  ...signed,
  body: ({ newsId }) => ({ news_id: newsId }),
});

const Success = record({ success: or(flag, false) });

export const rateNews = answering(
  Success,
  post<NewsRate>("/news/rateNews", {
    ...signed,
    body: ({ news_id, rate_code, reason_code }) => ({ news_id, rate_code, reason_code }),
  }),
);

export const rateMultipleNews = post<{ newsRates: NewsRate[] }>("/news/rateMultipleNews", {
  ...signed,
  body: ({ newsRates }) => ({ news_rates: newsRates }),
});

/** Answers with base64 of a JSON text. */
export const getPollsQuestions = answering(
  text,
  post<{ name: string }>("/polls/getQuestions", { contentType: JSON_UTF8, body: ({ name }) => ({ name }) }),
);

export const setPollsAnswers = answering(
  Success,
  post<{ name: string; ids: Id[] }>("/polls/setAnswers", {
    contentType: JSON_UTF8,
    jwt: "ifAny",
    body: ({ name, ids }) => ({ name, ids }),
  }),
);

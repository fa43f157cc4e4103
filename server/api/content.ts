import { banners, mainPage, popups, promoModals } from "../data/content/banners";
import { constants } from "../data/content/constants";
import { news as feed } from "../data/content/news";
import { firstQuestion, isWholePath } from "../data/content/polls";
import { showcases } from "../data/content/shelves";
import { storyList, storySlides } from "../data/content/stories";
import { legalTexts } from "../data/orders";
import { callerOf, endpoint, type Family, personal } from "../endpoint";
import { id, list, number, oneOf, optional, record, shaped, text } from "../input";
import { encodePayload } from "../payload";
import { Refusal } from "../refusal";

const poll = oneOf("qualification");
const platform = { platform: oneOf("android", "ios", "common") };

const isAdvertising = (entry: unknown) =>
  record(entry) && record(entry.advertisement) && Boolean(entry.advertisement.text);

/** Advertising is for those who ask for it. */
const withAds = <Entries>(entries: Entries) =>
  endpoint(
    { ...platform, includeAds: optional(oneOf("1")) },
    ({ includeAds }): Entries =>
      includeAds
        ? entries
        : JSON.parse(JSON.stringify(entries), (_name, entry) => {
            if (Array.isArray(entry)) return entry.filter((each) => each !== undefined);
            return isAdvertising(entry) ? undefined : entry;
          }),
  );

const rate = { news_id: number, rate_code: oneOf("like", "dislike"), reason_code: optional(text) };

function checkItem(newsId: number) {
  if (!feed.some((item) => item.id === newsId)) throw new Refusal(404, "NewsNotFound");
  return newsId;
}

export const content: Family = {
  "/strapi/getStoryList": withAds(storyList),
  "/strapi/getStoryById": endpoint({ ...platform, id: text }, ({ id }) => {
    const items = storySlides(Number(id));
    if (!items) throw new Refusal(404, "StoryNotFound");
    return { items };
  }),
  "/strapi/getDictionaryList": endpoint(platform, () => constants),
  "/strapi/getShowcases": withAds(showcases),
  "/strapi/getBanners": withAds(banners),
  "/strapi/getPopups": endpoint(platform, () => popups),
  "/strapi/getMainPage": withAds(mainPage),
  "/strapi/getPromoModals": endpoint(platform, () => promoModals),
  "/strapi/getLegalTexts": endpoint({}, () => legalTexts),

  "/news/getNews": endpoint({ page: number, per_page: oneOf(10) }, ({ page, per_page }, call) => {
    const account = callerOf(call);
    return {
      news: feed.slice((page - 1) * per_page, page * per_page).map((item) => ({
        id: item.id,
        data: encodePayload(item.content, call.origin),
        rate: account?.newsRates.get(item.id) ?? null,
      })),
      last_read_id: account?.lastReadNews,
    };
  }),
  "/news/readNews": personal({ news_id: number }, ({ news_id }, account) => {
    account.lastReadNews = Math.max(account.lastReadNews ?? 0, checkItem(news_id));
  }),
  "/news/rateNews": personal(rate, ({ news_id, rate_code, reason_code = "" }, { newsRates }) => {
    newsRates.set(checkItem(news_id), { rate_code, reason_code });
    return { success: true };
  }),
  "/news/rateMultipleNews": personal({ news_rates: list(shaped(rate)) }, ({ news_rates }, { newsRates }) => {
    for (const { news_id, rate_code, reason_code = "" } of news_rates) {
      newsRates.set(checkItem(news_id), { rate_code, reason_code });
    }
  }),

  "/polls/getQuestions": endpoint({ name: poll }, ({ name }, { origin }) =>
    encodePayload({ name, first_question: firstQuestion }, origin),
  ),
  "/polls/setAnswers": endpoint({ name: poll, ids: list(id) }, ({ ids }) => ({ success: isWholePath(ids) })),
};

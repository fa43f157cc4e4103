import { banners, mainPage, popups, promoModals } from "../data/content/banners";
import { constants } from "../data/content/constants";
import { showcases } from "../data/content/shelves";
import { storyList, storySlides } from "../data/content/stories";
import { legalTexts } from "../data/orders";
import { endpoint } from "../endpoint";
import { oneOf, optional, text } from "../input";
import { Refusal } from "../refusal";

const platform = { platform: oneOf("android", "ios", "common") };
const withAds = { ...platform, includeAds: optional(oneOf("1")) };

export const strapi = {
  "/strapi/getStoryList": endpoint(withAds, () => storyList),
  "/strapi/getStoryById": endpoint({ ...platform, id: text }, ({ id }) => {
    const items = storySlides(Number(id));
    if (!items) throw new Refusal(404, "StoryNotFound");
    return { items };
  }),
  "/strapi/getDictionaryList": endpoint(platform, () => constants),
  "/strapi/getShowcases": endpoint(withAds, () => showcases),
  "/strapi/getBanners": endpoint(withAds, () => banners),
  "/strapi/getPopups": endpoint(platform, () => popups),
  "/strapi/getMainPage": endpoint(withAds, () => mainPage),
  "/strapi/getPromoModals": endpoint(platform, () => promoModals),
  "/strapi/getLegalTexts": endpoint({}, () => legalTexts),
};

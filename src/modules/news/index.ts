import { dark, type Feature, laterCode, notBuiltScreen, pop, push } from "@/feature";
import { fields, list, number, record } from "@/library/Utils/shapes";
import { news as reducer } from "./reducer";
import { NEWS_CLOSE, NEWS_OPEN } from "./types";

const actions = laterCode(() => import("./code")).group("newsActions");

/** What is new at the product. */
export const news = {
  actions: { news: actions },
  screens: { news: notBuiltScreen("news", NEWS_CLOSE) },
  slices: { news: reducer },
  stored: { news: { shapes: { news: list(record({ id: number })), reasons: list(fields) } } },
  nav: { [NEWS_OPEN]: push("news", { options: dark }), [NEWS_CLOSE]: pop("news") },
  links: { urlsNews: actions.onInitDeeplink },
} satisfies Feature;

import { dark, type Feature, laterCode, pop, push } from "@/feature";
import { list, map } from "@/library/Utils/shapes";
import { news as reducer } from "./reducer";
import { Entry, Rate, Reason } from "./shapes";
import { NEWS_CLOSE, NEWS_OPEN } from "./types";

const { group, screen } = laterCode(() => import("./code"));
const actions = group("newsActions");

/** What is new at the product. */
export const news = {
  actions: { news: actions },
  screens: { news: screen("NewsScreen") },
  slices: { news: reducer },
  stored: { news: { shapes: { news: list(Entry), rates: map(Rate), unsent: map(Rate), reasons: list(Reason) } } },
  nav: { [NEWS_OPEN]: push("news", { options: dark }), [NEWS_CLOSE]: pop("news") },
  links: { urlsNews: actions.onInitDeeplink },
} satisfies Feature;

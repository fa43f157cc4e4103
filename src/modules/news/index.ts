import { dark, type Feature, laterCode, pop, push } from "@/feature";
import { list, map } from "@/library/Utils/shapes";
import { news as reducer } from "./reducer";
import { Entry, Rate, Reason } from "./shapes";
import { NEWS_CLOSE, NEWS_OPEN } from "./types";

const { group, screen } = laterCode(() => import("./code"));
const actions = group("newsActions", {}, ["onLoadNewsInit", "onOpenNews"]);

/** What is new at the product. */
export const news = {
  actions: { news: actions },
  screens: { news: screen("NewsScreen") },
  slices: { news: reducer },
  stays: { news: { why: "tells what was read on this device", members: ["lastReadIdLocal"] } },
  stored: { news: { shapes: { news: list(Entry), rates: map(Rate), unsent: map(Rate), reasons: list(Reason) } } },
  open: { news: { why: "phones hold it so: public news and what was thought of them" } },
  nav: { [NEWS_OPEN]: push("news", { options: dark }), [NEWS_CLOSE]: pop("news") },
  links: { urlsNews: actions.onInitDeeplink },
} satisfies Feature;

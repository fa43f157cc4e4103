import { createSelector } from "@/store/selectors/createSelector";
import type { RootState } from "@/store/types";

/** News that come in while somebody reads on push older ones to the next page: those arrive twice. */
export const slNewsList = createSelector([({ news }: RootState) => news.news], (items) =>
  [...new Map(items.map((item) => [item.id, item])).values()].sort((first, second) => second.id - first.id),
);

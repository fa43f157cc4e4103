import { later } from "../../later";
import { sends } from "../../sends";
import { FAVORITES_PUSH_UPDATE_SEARCH_SUB, type SearchSubscription } from "../types";

export const favoritesActions = {
  onLoadCars: later(),
  getSearchSubs: later<{ isBackground?: boolean; callback?: () => void }>(),
  onPushUpdateSearchSub: sends<{ sub: SearchSubscription }>(FAVORITES_PUSH_UPDATE_SEARCH_SUB, ({ sub }) => ({
    sub: { [sub.id]: sub },
  })),
};

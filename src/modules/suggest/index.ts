import { dark, type Feature, fades, laterCode, modal, on, overContext } from "@/feature";
import { SEARCH_INIT_DEEPLINK, SEARCH_OPEN_SUGGEST } from "@/modules/search/types";
import { Navigation } from "@/services/Navigation";
import { SUGGEST_CLOSE, SUGGEST_SEARCH } from "./types";

const { group, screen } = laterCode(() => import("./code"));

/** What the search field of the home screen proposes. */
export const suggest = {
  actions: { suggest: group("suggestActions") },
  screens: { suggest: screen("SuggestScreen", { isClear: true }) },
  busy: [SUGGEST_SEARCH],
  nav: {
    ...on(
      [SEARCH_INIT_DEEPLINK, SEARCH_OPEN_SUGGEST],
      modal("suggest", {
        options: {
          ...overContext,
          ...dark,
          ...fades,
          layout: { backgroundColor: "transparent", componentBackgroundColor: "transparent" },
        },
        properties: ({ onCloseSuggest, options }) => ({ onCloseSuggest, ...options }),
      }),
    ),
    [SUGGEST_CLOSE]() {
      Navigation.mergeOptions("search", dark);
      Navigation.dismissModal("suggest");
    },
  },
} satisfies Feature;

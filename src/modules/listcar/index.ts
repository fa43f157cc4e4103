import { dark, event, type Feature, laterCode, on, pop, push, reportCarView, withVideo } from "@/feature";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { FAVORITE_LISTCAR_INIT_DEEPLINK } from "@/modules/favorites/types";
import { FILTER_OPEN_LIST_CAR } from "@/modules/filter/types";
import { INFO_OPEN_SEARCH_CAR } from "@/modules/info/types";
import { INFOCAR_OPEN_LIST_CAR } from "@/modules/infocar/types";
import { SEARCH_OPEN_LIST_CAR } from "@/modules/search/types";
import { SUGGEST_OPEN_HINTS } from "@/modules/suggest/types";
import { CarsToCome } from "@/smartComponents/CarsToCome";
import { onInitDeeplink } from "./actions/onInitDeeplink";
import { searcher } from "./reducer";
import {
  LISTCAR_CLOSE,
  LISTCAR_INIT_DEEPLINK,
  LISTCAR_INIT_LOAD_CARS,
  LISTCAR_LOAD_CARS,
  LISTCAR_LOAD_CARS_RECOMMENDATIONS,
  LISTCAR_OPEN_CAR,
  LISTCAR_SET_SORT_TYPE,
} from "./types";

const { group, screen } = laterCode(() => import("./code"), { isNext: true });
const actions = group("listcarActions", { onInitDeeplink });

/** The cars that a search finds. */
export const listcar = {
  actions: { listcar: actions },
  screens: { listcar: screen("ListcarScreen", { ToCome: CarsToCome }) },
  slices: { searcher },
  stays: { searcher: { why: "the list and the card below the profile stay open" } },
  busy: [LISTCAR_LOAD_CARS, LISTCAR_LOAD_CARS_RECOMMENDATIONS, LISTCAR_INIT_LOAD_CARS],
  nav: {
    ...on(
      [
        FAVORITE_LISTCAR_INIT_DEEPLINK,
        FILTER_OPEN_LIST_CAR,
        SEARCH_OPEN_LIST_CAR,
        SUGGEST_OPEN_HINTS,
        INFO_OPEN_SEARCH_CAR,
        LISTCAR_INIT_DEEPLINK,
        INFOCAR_OPEN_LIST_CAR,
      ],
      push("listcar", { stack: "searchStack", options: dark }),
    ),
    [LISTCAR_CLOSE]: pop("listcar"),
  },
  reports: {
    [LISTCAR_OPEN_CAR]: ({ idCar, targetCar, fromLabel = "from_listing" }) =>
      reportCarView(idCar, targetCar, fromLabel, withVideo(targetCar)),
    [LISTCAR_SET_SORT_TYPE]: event(ANALYTICS_EVENT_TYPE.LISTING_SORT, ({ idSortType, title }) => ({
      idSortType,
      title,
    })),
  },
  links: { urlsSeoSearch: actions.onInitDeeplink, urlsCategories: actions.onInitDeeplink },
} satisfies Feature;

import { dark, event, type Feature, laterCode, on, pop, push } from "@/feature";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { ADSUBMISSION_CLOSE_AD_LIST, ADSUBMISSION_OPEN_AD_LIST } from "@/modules/adsubmission/types";
import { PROFILE_OPEN_AD_LIST } from "@/modules/profile/types";
import {
  AD_LIST_CLOSE,
  AD_LIST_INIT_DEEPLINK,
  AD_LIST_LOAD_INIT,
  AD_LIST_LOAD_NEXT,
  AD_LIST_OPEN_AD_EDIT,
  AD_LIST_OPEN_SCREEN,
} from "./types";

const { group, screen } = laterCode(() => import("./code"));
const actions = group("adListActions", {}, ["onGetCarUnpublishReasons"]);

/** The user's own ads. */
export const adList = {
  actions: { adList: actions },
  screens: { adList: screen("AdListScreen") },
  busy: [AD_LIST_LOAD_INIT, AD_LIST_LOAD_NEXT],
  nav: {
    ...on(
      [AD_LIST_OPEN_SCREEN, AD_LIST_INIT_DEEPLINK, ADSUBMISSION_OPEN_AD_LIST, PROFILE_OPEN_AD_LIST],
      push("adList", { options: dark }),
    ),
    ...on([ADSUBMISSION_CLOSE_AD_LIST, AD_LIST_CLOSE], pop("adList")),
  },
  reports: { [AD_LIST_OPEN_AD_EDIT]: event(ANALYTICS_EVENT_TYPE.ADFORM_OPEN_EDIT, ({ isEdit }) => ({ isEdit })) },
  links: { urlAdV2: actions.onInitDeeplink },
} satisfies Feature;

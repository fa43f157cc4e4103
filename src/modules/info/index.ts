import {
  dark,
  dismissModal,
  dismissOverlay,
  type Effect,
  event,
  type Feature,
  laterCode,
  on,
  overlay,
  transparent,
} from "@/feature";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { ADSUBMISSION_OPEN_INFO } from "@/modules/adsubmission/types";
import { onOpenInfo } from "./actions/onOpenInfo";
import {
  INFO_CLOSE,
  INFO_CLOSE_AD_COMPLETE,
  INFO_CLOSE_MODAL,
  INFO_CLOSE_MODAL_ANALYTICS,
  INFO_CLOSE_ONBOARDING,
  INFO_CLOSE_OVERLAY,
  INFO_OPEN,
  INFO_OPEN_ADD_DOC,
  INFO_OPEN_ERROR,
  INFO_OPEN_ONBOARDING,
  INFO_SAVE_DOC_ANALYTICS,
  type InfoRequest,
} from "./types";

const { group, screen } = laterCode(() => import("./code"));

const open = ({ mod, option, params }: InfoRequest): void =>
  overlay("info", {
    options: { ...transparent, ...option, ...dark },
    properties: () => ({ mod, ...params }),
  })(undefined, undefined);
const openDocuments: Effect<typeof INFO_OPEN_ADD_DOC> = ({ mod, option }) => open({ mod, option });

/** Notices over everything else: an error that says what to do, a finished ad, missing documents. */
export const info = {
  actions: { info: group("infoActions", { onOpenInfo }) },
  screens: { info: screen("InfoScreen", { isClear: true }) },
  personal: ["info"],
  nav: {
    ...on([INFO_OPEN, INFO_OPEN_ONBOARDING, INFO_OPEN_ERROR, ADSUBMISSION_OPEN_INFO], open),
    [INFO_OPEN_ADD_DOC]: openDocuments,
    ...on([INFO_CLOSE, INFO_CLOSE_ONBOARDING, INFO_CLOSE_AD_COMPLETE, INFO_CLOSE_OVERLAY], dismissOverlay("info")),
    [INFO_CLOSE_MODAL]: dismissModal("info"),
  },
  reports: {
    [INFO_CLOSE_MODAL_ANALYTICS]: event(ANALYTICS_EVENT_TYPE.ADFORM_PAGE_DOC_MISS, ({ isEdit }) => ({ isEdit })),
    [INFO_SAVE_DOC_ANALYTICS]: event(ANALYTICS_EVENT_TYPE.ADFORM_PAGE_DOC_ADD, ({ isEdit }) => ({ isEdit })),
  },
} satisfies Feature;

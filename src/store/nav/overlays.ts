import { ADSUBMISSION_OPEN_INFO, ADSUBMISSION_SHOW_TOAST } from "@/modules/adsubmission/types";
import { CREDIT_RATING_CLOSE_HINT_SCREEN, CREDIT_RATING_OPEN_HINT_SCREEN } from "@/modules/creditRating/types";
import {
  INFO_CLOSE,
  INFO_CLOSE_AD_COMPLETE,
  INFO_CLOSE_ONBOARDING,
  INFO_CLOSE_OVERLAY,
  INFO_OPEN,
  INFO_OPEN_ADD_DOC,
  INFO_OPEN_ERROR,
  INFO_OPEN_ONBOARDING,
} from "@/modules/info/types";
import { INFOCAR_SHOW_TOAST } from "@/modules/infocar/types";
import {
  INSURE_PAYMENT_SUCCESS_CLOSE_MODAL,
  INSURE_PAYMENT_SUCCESS_OPEN_MODAL,
} from "@/modules/insurePaymentSuccess/types";
import { OFFLINE_OFF, OFFLINE_ON } from "@/modules/offline/types";
import { POLLS_CLOSE_SUCCESS_MODAL, POLLS_SHOW_SUCCESS_MODAL } from "@/modules/polls/types";
import { PROFILE_OPEN_RATING } from "@/modules/profile/types";
import { RATING_CLOSE_OVERLAY, RATING_OPEN_RETING, RATING_OPEN_TOAST } from "@/modules/rating/types";
import { SEARCH_OPEN_STORY } from "@/modules/search/types";
import { STORY_CLOSE, STORY_INIT_DEEPLINK } from "@/modules/story/types";
import { SUBSEARCH_EDIT_CLOSE, SUBSEARCH_EDIT_OPEN } from "@/modules/subsearchedit/types";
import { TOAST_CLOSE } from "@/modules/toast/types";
import { TUTORIAL_CLOSE } from "@/modules/tutorial/types";
import type { ScreenOptions } from "@/platform/navigator";
import { Config } from "@/services/Config";
import { Navigation } from "@/services/Navigation";
import { APP_START_TUTORIAL, FIREBASE_MASSEGING_NOTIFICATION_OPEN_TOAST } from "@/store/app/types";
import type { Payload, Properties, Step } from "./steps";
import { dark, dismissOverlay, light, on, overlay, pick, touchesPass, transparent } from "./steps";

const openToast = overlay("toast", {
  options: { statusBar: { style: "light", drawBehind: false }, ...transparent, ...touchesPass },
  properties: pick("text", "method", "time", "color"),
});

const openInfo =
  (properties: Properties): Step =>
  (payload, type) =>
    overlay("info", { options: { ...transparent, ...(payload.option as ScreenOptions), ...dark }, properties })(
      payload,
      type,
    );

/** Screens above everything else. */
export const overlays: Record<string, Step> = {
  [POLLS_SHOW_SUCCESS_MODAL]: overlay("pollsSuccessModal", { options: { ...light, ...transparent } }),
  [POLLS_CLOSE_SUCCESS_MODAL]: dismissOverlay("pollsSuccessModal"),
  [APP_START_TUTORIAL]: overlay("tutorial", { options: { ...dark, ...transparent }, properties: pick("mod") }),
  [TUTORIAL_CLOSE]: dismissOverlay("tutorial"),
  [INFO_OPEN_ADD_DOC]: openInfo(pick("mod")),
  ...on(
    [INFO_OPEN, INFO_OPEN_ONBOARDING, INFO_OPEN_ERROR, ADSUBMISSION_OPEN_INFO],
    openInfo(({ mod, params }) => ({ mod, ...(params as Payload) })),
  ),
  ...on([INFO_CLOSE, INFO_CLOSE_ONBOARDING, INFO_CLOSE_AD_COMPLETE, INFO_CLOSE_OVERLAY], dismissOverlay("info")),
  ...on([STORY_INIT_DEEPLINK, SEARCH_OPEN_STORY], overlay("story", { options: { ...light, ...transparent } })),
  [STORY_CLOSE]: dismissOverlay("story"),
  [OFFLINE_ON]: overlay("offline", { options: { ...light, ...transparent, ...touchesPass } }),
  [OFFLINE_OFF]: dismissOverlay("offline"),
  ...on(
    [INFOCAR_SHOW_TOAST, ADSUBMISSION_SHOW_TOAST, FIREBASE_MASSEGING_NOTIFICATION_OPEN_TOAST, RATING_OPEN_TOAST],
    (payload, type) => {
      openToast(payload, type);
      Navigation.mergeOptions("toast", touchesPass);
    },
  ),
  [TOAST_CLOSE]: dismissOverlay("toast"),
  ...on(
    [PROFILE_OPEN_RATING, RATING_OPEN_RETING],
    overlay("rating", {
      options: { ...light, ...transparent },
      properties: (_, type) => ({
        step: 1,
        isGoToStore: type === RATING_OPEN_RETING || !Config.config.boolean.isFakeKavoId,
      }),
    }),
  ),
  [RATING_CLOSE_OVERLAY]: dismissOverlay("rating"),
  [SUBSEARCH_EDIT_OPEN]: overlay("subsearchedit", { options: { ...light, ...transparent }, properties: pick("info") }),
  [SUBSEARCH_EDIT_CLOSE]: dismissOverlay("subsearchedit"),
  [CREDIT_RATING_OPEN_HINT_SCREEN]: overlay("creditHint", { options: { ...dark, ...transparent } }),
  [CREDIT_RATING_CLOSE_HINT_SCREEN]: dismissOverlay("creditHint"),
  [INSURE_PAYMENT_SUCCESS_OPEN_MODAL]: overlay("insurePaymentSuccess", { options: { ...dark, ...transparent } }),
  [INSURE_PAYMENT_SUCCESS_CLOSE_MODAL]: dismissOverlay("insurePaymentSuccess"),
};

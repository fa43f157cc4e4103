import { close, dark, event, type Feature, jsonText, laterCode, modal, on, overContext, push } from "@/feature";
import { ANALYTICS_EVENT_TYPE, EVENT_PERFOMANCE_TYPE } from "@/library/constants/analytics";
import { Theme } from "@/library/theme";
import { ADSUBMISSION_OPEN_KAVO_ID } from "@/modules/adsubmission/types";
import { CHAT_OPEN_KAVO_ID } from "@/modules/chat/types";
import { INFOCAR_COMPLAINT_WIDGET_OPEN_AUTH_MODAL } from "@/modules/infocar/types";
import { ORDER_INFO_OPEN_KAVO_ID } from "@/modules/orderInfo/types";
import { PROFILE_OPEN_KAVO_ID } from "@/modules/profile/types";
import { SECOND_CALL_OPEN_KAVO_ID } from "@/modules/secondCallForm/types";
import type { ScreenOptions } from "@/platform/navigator/types";
import { Analytics } from "@/services/Analytics";
import { Navigation } from "@/services/Navigation";
import {
  clearActionForSuccessAuth,
  onLoginOpened,
  onSignedIn,
  runActionForSuccessAuth,
  setActionForSuccessAuth,
} from "./actions/successAuth";
import {
  KAVO_ID_ERR_URL,
  KAVOID_CLOSE,
  KAVOID_OPEN,
  KAVOID_STEP_ONE,
  KAVOID_STEP_ONE_SUCCESS,
  KAVOID_STEP_TWO,
  KAVOID_STEP_TWO_FAILD,
  KAVOID_STEP_TWO_SUCCESS,
  type SignInRequest,
} from "./types";

const EVENT = ANALYTICS_EVENT_TYPE;
const { group, screen } = laterCode(() => import("./code"));
const waiting = { setActionForSuccessAuth, clearActionForSuccessAuth, runActionForSuccessAuth };
const actions = group("kavoidActions", waiting, [
  "loadKavoClientId",
  // Pushes belong to the device, and it is the user who has left that has to be signed off.
  "registerDevice",
  "unregisterDevice",
]);

const fromLabel = ({ from_label }: { from_label?: string }) => (from_label ? { label: from_label } : {});

const pageOptions = (): ScreenOptions => {
  const { BACKGROUND, BACKGROUND_GALLERY } = Theme.getColors();
  return {
    ...overContext,
    ...dark,
    navigationBar: { backgroundColor: BACKGROUND_GALLERY },
    layout: {
      backgroundColor: BACKGROUND,
      componentBackgroundColor: BACKGROUND,
      orientation: ["portrait", "landscape"],
    },
  };
};

/** The login of a brand's page is pushed, every other one is a modal. `asksForName`: once it has succeeded. */
const openLogin =
  (asksForName: boolean) =>
  (request: Partial<SignInRequest>): void => {
    const properties = ({ isNameRequired, mod, legal, phoneNumber }: Partial<SignInRequest>) => ({
      canOpenEnterNameAfterLogin: isNameRequired ?? asksForName,
      mod,
      legal,
      phoneNumber,
    });
    const isOnPage = request.mod === "tesla" || request.mod === "chery";
    const open = isOnPage
      ? push("kavoid", { options: pageOptions, properties })
      : modal("kavoid", { options: { ...overContext, ...dark }, properties });
    open(request, undefined);
    onLoginOpened();
  };

/** Signing in: by the identity service or by phone. */
export const kavoid = {
  actions: { kavoid: actions },
  screens: { kavoid: screen("KavoidScreen") },
  busy: [KAVOID_STEP_ONE, KAVOID_STEP_TWO],
  nav: {
    ...on([KAVOID_OPEN, ORDER_INFO_OPEN_KAVO_ID, PROFILE_OPEN_KAVO_ID], openLogin(true)),
    ...on(
      [
        CHAT_OPEN_KAVO_ID,
        ADSUBMISSION_OPEN_KAVO_ID,
        SECOND_CALL_OPEN_KAVO_ID,
        INFOCAR_COMPLAINT_WIDGET_OPEN_AUTH_MODAL,
      ],
      openLogin(false),
    ),
    [KAVOID_STEP_TWO_SUCCESS]: onSignedIn,
    [KAVOID_CLOSE]() {
      close("kavoid")();
      // A brand's page may have asked, too, before something was opened over it.
      if (Navigation.isOpen("kavoid")) close("kavoid")();
    },
  },
  reports: {
    [KAVOID_OPEN]: event(EVENT.KAVO_ID, ({ from }) => ({ label: from })),
    [KAVOID_STEP_ONE_SUCCESS]: event(EVENT.KAVO_ID_START, fromLabel),
    [KAVOID_STEP_TWO]: event(EVENT.KAVO_ID_END, ({ info, ...rest }) => ({ info: jsonText(info), ...fromLabel(rest) })),
    [KAVOID_STEP_TWO_SUCCESS]({ isPhoneAuth, isWebViewAuth, user = {}, ...rest }) {
      if (isPhoneAuth || isWebViewAuth) return;
      const { id = "", kavo_id_hash = "" } = user;
      const params = { user_id: id, velora_user_id: id, kavo_id: kavo_id_hash, ...fromLabel(rest) };
      Analytics.customEvent(EVENT.KAVO_ID_SUCCESS, params);
    },
    [KAVO_ID_ERR_URL]: event(EVENT.KAVO_ID_ERROR_URL, ({ info }) => ({ info: jsonText(info) })),
    [KAVOID_STEP_TWO_FAILD]({ user, err }) {
      const params = { user_id: user?.id ?? "", info: jsonText(err) };
      Analytics.customEvent(EVENT_PERFOMANCE_TYPE.APP_ERROR, params);
      Analytics.customEvent(EVENT.KAVO_ID_ERROR, params);
    },
  },
  links: { urlsStartModalAuth: actions.onInitDeeplinkStartAuth, urlsAuth: actions.onAuthStepTwo },
} satisfies Feature;

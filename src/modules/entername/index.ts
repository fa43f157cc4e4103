import { dark, dismissModal, event, type Feature, laterCode, modal, notBuiltScreen, overContext } from "@/feature";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { ENTER_NAME_CLOSE, ENTER_NAME_OPEN, ENTERNAME_DEACTIVATE_ACCOUNT, ENTERNAME_LOAD_USER_SETTINGS } from "./types";

const { group } = laterCode(() => import("./code"));

/** The user's name, and the states in which an account can be. */
export const entername = {
  actions: { entername: group("enternameActions") },
  screens: {
    entername: notBuiltScreen("entername", ENTER_NAME_CLOSE),
    accountnotconfirmed: notBuiltScreen("accountnotconfirmed"),
    deactivateaccount: notBuiltScreen("deactivateaccount"),
    outdatedaccount: notBuiltScreen("outdatedaccount"),
    blockedinput: notBuiltScreen("blockedinput"),
  },
  busy: [ENTERNAME_LOAD_USER_SETTINGS, ENTERNAME_DEACTIVATE_ACCOUNT],
  nav: {
    [ENTER_NAME_OPEN]: modal("entername", {
      options: { ...overContext, ...dark },
      properties: ({ onSuccess, onClose, dismissClose, isFirstShow, required }) => ({
        onSuccess,
        onClose,
        dismissClose,
        isFirstShow,
        required,
      }),
    }),
    [ENTER_NAME_CLOSE]: dismissModal("entername"),
  },
  reports: {
    [ENTER_NAME_OPEN]: event(ANALYTICS_EVENT_TYPE.HELLO_PAGE_SHOW, ({ isFirstShow }) => ({
      label: isFirstShow ? "first_show" : "other_show",
    })),
  },
} satisfies Feature;

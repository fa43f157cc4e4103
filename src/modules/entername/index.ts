import { dark, dismissModal, event, type Feature, laterCode, modal, overContext } from "@/feature";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { askName } from "./actions/askName";
import { ENTER_NAME_CLOSE, ENTER_NAME_OPEN, ENTERNAME_DEACTIVATE_ACCOUNT, ENTERNAME_LOAD_USER_SETTINGS } from "./types";

const { group, screen } = laterCode(() => import("./code"));

/** The user's name, and the states in which an account can be. */
export const entername = {
  actions: { entername: group("enternameActions", { askName }) },
  screens: {
    entername: screen("EnterNameScreen"),
    accountnotconfirmed: screen("AccountNotConfirmedScreen"),
    deactivateaccount: screen("DeactivateAccountScreen"),
    outdatedaccount: screen("OutdatedAccountScreen"),
    blockedinput: screen("BlockedInputInfoScreen", { isClear: true }),
  },
  personal: ["entername", "deactivateaccount"],
  busy: [ENTERNAME_LOAD_USER_SETTINGS, ENTERNAME_DEACTIVATE_ACCOUNT],
  nav: {
    [ENTER_NAME_OPEN]: modal("entername", {
      options: { ...overContext, ...dark },
      properties: ({ onSuccess, onClose, isFirstShow }) => ({ onSuccess, onClose, isFirstShow }),
    }),
    [ENTER_NAME_CLOSE]: dismissModal("entername"),
  },
  reports: {
    [ENTER_NAME_OPEN]: event(ANALYTICS_EVENT_TYPE.HELLO_PAGE_SHOW, ({ isFirstShow }) => ({
      label: isFirstShow ? "first_show" : "other_show",
    })),
  },
} satisfies Feature;

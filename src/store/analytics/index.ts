import { ANALYTICS_EVENT_TYPE, EVENT_PERFOMANCE_TYPE } from "@/library/constants/analytics";
import { CAR_INFO_BTN_TYPE } from "@/library/constants/cars";
import { log, redact } from "@/library/log";
import { isNullable, isObject } from "@/library/Utils/guards";
import { AD_LIST_OPEN_AD_EDIT } from "@/modules/adList/types";
import {
  ADSUBMISSION_CHECK_VIN_UPDATE_STATE,
  ADSUBMISSION_OPEN_KAVO_ID,
  ADSUBMISSION_OPEN_THIS,
  ADSUBMISSION_PUBLISH_SUCCESS,
} from "@/modules/adsubmission/types";
import {
  CHAT_ANALITICS_CALL_PHONE,
  CHAT_ANALYTIC_CREATE_CHAT,
  CHAT_ANALYTIC_OPEN_CHAT,
  CHAT_LOAD_INIT_MESSAGE_FAILD,
  CHAT_OPEN_INFO_CAR,
  CHAT_OPEN_KAVO_ID,
} from "@/modules/chat/types";
import { ENTER_NAME_OPEN } from "@/modules/entername/types";
import { FAVORITES_ADD, FAVORITES_DEL } from "@/modules/favorites/types";
import { FILTER_SEARCH_FROM_REGION } from "@/modules/filter/types";
import { INFO_CLOSE_MODAL_ANALYTICS, INFO_SAVE_DOC_ANALYTICS } from "@/modules/info/types";
import {
  INFO_CAR_OPEN_SIMILAR_CAR,
  INFOCAR_ANALITICS_OPEN_CHAT,
  INFOCAR_OPEN_SAFE_DEAL,
  INFOCAR_REPORT_OPEN,
  INFOCAR_SHARE_BTN,
} from "@/modules/infocar/types";
import { INSURE_PAYMENT_SUCCESS_OPEN_MODAL } from "@/modules/insurePaymentSuccess/types";
import {
  KAVO_ID_ERR_URL,
  KAVOID_OPEN,
  KAVOID_STEP_ONE_SUCCESS,
  KAVOID_STEP_TWO,
  KAVOID_STEP_TWO_FAILD,
  KAVOID_STEP_TWO_SUCCESS,
} from "@/modules/kavoid/types";
import { LISTCAR_OPEN_CAR, LISTCAR_SET_SORT_TYPE } from "@/modules/listcar/types";
import { LISTCHAT_ANALYTICS_CREATE_CHAT } from "@/modules/listchat/types";
import { ONBOARDING_CLOSE, ONBOARDING_STEP } from "@/modules/onboarding/types";
import {
  EmployeeActionTypes,
  PROFILE_OPEN_AD_LIST,
  PROFILE_OPEN_AD_SUBMISSION,
  PROFILE_OPEN_AGREEMENT,
  PROFILE_OPEN_KAVO_ID,
  PROFILE_OPEN_RATING,
  PROFILE_OPEN_REPORTS,
} from "@/modules/profile/types";
import { RATING_OPEN_RETING } from "@/modules/rating/types";
import { SEARCH_OPEN_FILTER, SEARCH_OPEN_LINK_ANALYTICS, SEARCH_OPEN_SUGGEST } from "@/modules/search/types";
import { SUBSEARCH_EDIT_OPEN } from "@/modules/subsearchedit/types";
import { WEBVIEW_PAYMENT_OK } from "@/modules/webview/types";
import { Analytics } from "@/services/Analytics";
import { clickstreamEvents } from "@/services/Clickstream";
import { Config } from "@/services/Config";
import { Kavoscope } from "@/services/Kavoscope";
import { MainTabId, NAVIGATION_TAB_BAR } from "@/services/Navigation";
import {
  APP_CONNECTED_CHAT,
  APP_DISCONNECT_CHAT,
  APP_ERROR_REST,
  APP_ERROR_SOCKET,
  APP_INIT,
  FIREBASE_MASSEGING_NOTIFICATION_OPEN_CHAT_ANALYTICS,
  FIREBASE_MASSEGING_NOTIFICATION_OPEN_SUBSEARCH_ANALYTICS,
} from "../app/types";
import type { PlainAction } from "../types";

type Fields = Record<string, unknown>;
type Report = (payload: Fields) => void;

const EVENT = ANALYTICS_EVENT_TYPE;

const send = (name: string, params?: Fields): void => Analytics.customEvent(name, params);
/** One event, whose parameters are made from the payload. */
const event =
  (name: string, params?: (payload: Fields) => Fields): Report =>
  (payload) =>
    send(name, params?.(payload));

const fields = (value: unknown): Fields => (isObject(value) ? value : {});
const orEmpty = (value: unknown): unknown => value ?? "";
/** Also of a value that holds itself. */
const jsonText = (value: unknown): string | undefined => JSON.stringify(redact(value));

const userId = ({ user }: Fields): unknown => orEmpty(fields(user).id);
const fromLabel = ({ from_label }: Fields): Fields => (isNullable(from_label) ? {} : { label: from_label });
const isEdit = (payload: Fields): Fields => ({ isEdit: payload.isEdit });

const tabs = new Map<unknown, string>([
  [MainTabId.searchStack, EVENT.TAB_BAR_MAIN],
  [MainTabId.favoritesStack, EVENT.TAB_BAR_FAVORITES],
  [MainTabId.adsubmissionStack, EVENT.TAB_BAR_ADD],
  [MainTabId.chatStack, EVENT.TAB_BAR_CHAT],
  [MainTabId.profileStack, EVENT.TAB_BAR_PROFILE],
]);

function carViewed(
  target: unknown,
  { canHaveVideo, ...from }: { idCar: unknown; label: unknown; canHaveVideo: boolean },
) {
  const { brand, folder, model, modification, is_new, videos } = fields(target);
  const hasVideo = canHaveVideo && Array.isArray(videos) && videos.length > 0;
  const params = {
    idCar: from.idCar,
    title: `${orEmpty(brand)} ${orEmpty(fields(folder).name)}`,
    brand,
    model,
    is_new,
    modification,
    label: from.label,
    ...(hasVideo ? { type: "with_video" } : {}),
  };
  send(is_new ? EVENT.VIEW_NEW_CARD : EVENT.VIEW_USED_CARD, params);
  send(EVENT.VIEW_CARD, params);
}

const failure =
  (type: string): Report =>
  (payload) => {
    const params = fields(payload.params);
    // A report of the reports' own failure would be the next one to fail.
    if (String(params.request).startsWith("clickstream")) return;
    send(type, params);
    clickstreamEvents.onSendError({ ...params, typeError: type });
  };

const chatCreated: Report = ({ carID, label, topic, context_type }) => {
  send(EVENT.CREATE_CHAT, { car_id: orEmpty(carID), label, topic, context_type });
  if (!context_type || context_type === "car_buy") send(EVENT.CREATE_CHAT_CARD);
  if (context_type === "osago") send(EVENT.CREATE_CHAT_INSURANCE);
  if (context_type === "credit") send(EVENT.CREATE_CHAT_CREDIT);
};

const ratingShown = event(EVENT.RATING_SHOW_RATING_POPUP);

const signIn: Record<string, Report> = {
  [KAVOID_OPEN]: event(EVENT.KAVO_ID, ({ from }) => ({ label: from })),
  [CHAT_OPEN_KAVO_ID]: event(EVENT.KAVO_ID, ({ analyticsLabel, targetChat }) => {
    const { context_type } = fields(targetChat);
    return { label: context_type === "credit" ? "from_credit_bot" : (analyticsLabel ?? "from_chat"), context_type };
  }),
  [PROFILE_OPEN_KAVO_ID]: event(EVENT.KAVO_ID, () => ({ label: "from_profile" })),
  [ADSUBMISSION_OPEN_KAVO_ID]: event(EVENT.KAVO_ID, () => ({ label: "from_adsubmission" })),
  [KAVOID_STEP_ONE_SUCCESS]: event(EVENT.KAVO_ID_START, fromLabel),
  [KAVOID_STEP_TWO]: event(EVENT.KAVO_ID_END, (payload) => ({ info: jsonText(payload.info), ...fromLabel(payload) })),
  [KAVOID_STEP_TWO_SUCCESS]: (payload) => {
    if (payload.isPhoneAuth || payload.isWebViewAuth) return;
    send(EVENT.KAVO_ID_SUCCESS, {
      user_id: userId(payload),
      velora_user_id: userId(payload),
      kavo_id: orEmpty(fields(payload.user).kavo_id_hash),
      ...fromLabel(payload),
    });
  },
  [KAVO_ID_ERR_URL]: event(EVENT.KAVO_ID_ERROR_URL, ({ info }) => ({ info: jsonText(info) })),
  [KAVOID_STEP_TWO_FAILD]: (payload) => {
    const params = { user_id: userId(payload), info: jsonText(payload.err) };
    send(EVENT_PERFOMANCE_TYPE.APP_ERROR, params);
    send(EVENT.KAVO_ID_ERROR, params);
  },
  [ENTER_NAME_OPEN]: event(EVENT.HELLO_PAGE_SHOW, ({ isFirstShow }) => ({
    label: isFirstShow ? "first_show" : "other_show",
  })),
  [EmployeeActionTypes.SEND_EMPLOYEE_NUMBER_SUCCESS]: event(EVENT.EMPLOYEE_NUMBER_IS_SENT, ({ deviceId, number }) => ({
    device_id: orEmpty(deviceId),
    number,
  })),
};

const chats: Record<string, Report> = {
  [CHAT_ANALYTIC_OPEN_CHAT]: ({ carUuid, isNew, context_type, loginType, from_label, ...payload }) => {
    const car = isNew ? "new_car_card" : "used_car_card";
    send(EVENT.CARD_OPEN_CHAT, {
      user_id: orEmpty(payload.userId),
      car_id: orEmpty(carUuid),
      label: isNullable(isNew) ? "is_not_car" : car,
      context_type,
      login_type: loginType,
      from_label,
    });
    if (from_label === "from_chat") {
      send(EVENT.CARD_OPEN_LIST);
      if (context_type === "credit") send(EVENT.GET_CREDIT_BTN, { label: "from_chat" });
    }
    if (context_type === "osago") send(EVENT.CHAT_OPEN_INSURANCE);
    if (context_type === "credit") send(EVENT.CHAT_OPEN_KREDIT);
  },
  [CHAT_ANALYTIC_CREATE_CHAT]: chatCreated,
  [LISTCHAT_ANALYTICS_CREATE_CHAT]: chatCreated,
  [APP_CONNECTED_CHAT]: event(EVENT.CHAT_CONNECTED, (payload) => ({ user_id: userId(payload) })),
  [APP_DISCONNECT_CHAT]: event(EVENT.CHAT_DISCONECT, (payload) => ({
    user_id: userId(payload),
    info: jsonText(payload.info),
  })),
  [CHAT_LOAD_INIT_MESSAGE_FAILD]: event(EVENT.CHAT_ERROR, (payload) => ({ user_id: userId(payload) })),
  [CHAT_ANALITICS_CALL_PHONE]: event(EVENT.CALL_PHONE, ({ isAuth }) => ({ isAuth, label: "chat" })),
  [FIREBASE_MASSEGING_NOTIFICATION_OPEN_CHAT_ANALYTICS]: event(
    EVENT.PUSH_OPEN_CHAT,
    ({ title, body, marketing_label }) => ({ title, body, marketing_label }),
  ),
};

const cars: Record<string, Report> = {
  [INFO_CAR_OPEN_SIMILAR_CAR]: ({ targetCar, idCar }) =>
    carViewed(targetCar, { idCar, label: "from_similar", canHaveVideo: true }),
  [LISTCAR_OPEN_CAR]: ({ targetCar, idCar, fromLabel }) =>
    carViewed(targetCar, { idCar, label: fromLabel ?? "from_listing", canHaveVideo: true }),
  [CHAT_OPEN_INFO_CAR]: ({ car, uuid, analiticsInfo }) =>
    carViewed(car, { idCar: uuid, label: fields(analiticsInfo).label, canHaveVideo: false }),
  [INFOCAR_ANALITICS_OPEN_CHAT]: ({ type, ...payload }) => {
    const idCar = orEmpty(payload.idCar);
    send(EVENT.DISCUSS_BTN, { type, idCar });
    if (type === CAR_INFO_BTN_TYPE.VIN) send(EVENT.REPORT_GET_BTN, { idCar });
  },
  [INFOCAR_SHARE_BTN]: event(EVENT.SHARE_BTN, ({ is_new }) => ({ label: is_new ? "new_car" : "used_car" })),
  [INFOCAR_OPEN_SAFE_DEAL]: event(EVENT.SAFE_DEAL_VIEW, () => ({ label: "from_card" })),
  [INFOCAR_REPORT_OPEN]: event(EVENT.REPORT_GET_EXPRESS_REPORT),
  [FAVORITES_ADD]: event(EVENT.ADD_FAVORITE, ({ info, label }) => {
    const { brand, model, modification, region, is_new, engine_type } = fields(info);
    return { brand, model, modification, region, is_new, engine_type, label };
  }),
  [FAVORITES_DEL]: event(EVENT.REMOVE_FAVORITE, ({ label }) => ({ label })),
};

const searches: Record<string, Report> = {
  [SEARCH_OPEN_SUGGEST]: () => {
    send(EVENT.MAIN_SEARCH_INPUT);
    Kavoscope.report(EVENT.MAIN_SEARCH_INPUT, "");
  },
  [SEARCH_OPEN_FILTER]: event(EVENT.MAIN_SEARCH_OPEN_FILTER),
  [FILTER_SEARCH_FROM_REGION]: event(EVENT.SEARCH_FROM_REGION),
  [LISTCAR_SET_SORT_TYPE]: event(EVENT.LISTING_SORT, ({ idSortType, title }) => ({ idSortType, title })),
  [SEARCH_OPEN_LINK_ANALYTICS]: ({ uri, label }) => {
    const { creditLink } = Config.config.deeplink.link;
    if (uri && creditLink && String(uri).includes(creditLink)) send(EVENT.GET_CREDIT_BTN, { label });
  },
  [SUBSEARCH_EDIT_OPEN]: event(EVENT.SUBSEARCH_SEARCH_EDIT),
  [FIREBASE_MASSEGING_NOTIFICATION_OPEN_SUBSEARCH_ANALYTICS]: event(EVENT.SUBSEARCH_SEARCH_PUSH_TAB),
};

const ads: Record<string, Report> = {
  [ADSUBMISSION_OPEN_THIS]: event(EVENT.ADFORM_OPEN_PRESS, (payload) => ({
    label: "from_chat",
    isEdit: Boolean(payload.isEdit),
    isNew: true,
  })),
  [PROFILE_OPEN_AD_SUBMISSION]: event(EVENT.ADFORM_OPEN_PRESS, ({ from, ...payload }) => ({
    label: from ?? "from_profile",
    isEdit: Boolean(payload.isEdit),
    isNew: Boolean(payload.isNew),
  })),
  [AD_LIST_OPEN_AD_EDIT]: event(EVENT.ADFORM_OPEN_EDIT, isEdit),
  [ADSUBMISSION_CHECK_VIN_UPDATE_STATE]: ({ statusCheckVin, ...payload }) => {
    if (statusCheckVin === "success") send(EVENT.ADFORM_VIN_SUCCESS, isEdit(payload));
    else if (statusCheckVin !== "none") send(EVENT.ADFORM_VIN_ERROR, { label: statusCheckVin, ...isEdit(payload) });
  },
  [INFO_CLOSE_MODAL_ANALYTICS]: event(EVENT.ADFORM_PAGE_DOC_MISS, isEdit),
  [INFO_SAVE_DOC_ANALYTICS]: event(EVENT.ADFORM_PAGE_DOC_ADD, isEdit),
  [ADSUBMISSION_PUBLISH_SUCCESS]: event(EVENT.ADFORM_PUBLISH_SUCCESS, isEdit),
};

const app: Record<string, Report> = {
  [APP_INIT]: event(EVENT.OPEN_APP),
  [NAVIGATION_TAB_BAR]: ({ screen }) => {
    const name = tabs.get(screen);
    if (name) send(name);
  },
  [APP_ERROR_REST]: failure(EVENT_PERFOMANCE_TYPE.REST_ERROR),
  [APP_ERROR_SOCKET]: failure(EVENT_PERFOMANCE_TYPE.SOCKET_ERROR),
  [ONBOARDING_STEP]: event(EVENT.ONBOARDING_STEP, ({ step }) => ({ step: orEmpty(step) })),
  [ONBOARDING_CLOSE]: event(EVENT.ONBOARDING_CLOSE),
  [PROFILE_OPEN_RATING]: ratingShown,
  [RATING_OPEN_RETING]: ratingShown,
  [PROFILE_OPEN_REPORTS]: event(EVENT.PROFILE_OPEN_REPORTS),
  [PROFILE_OPEN_AD_LIST]: event(EVENT.PROFILE_OPEN_ADS),
  [PROFILE_OPEN_AGREEMENT]: event(EVENT.PROFILE_OPEN_AGREEMENTS),
  [WEBVIEW_PAYMENT_OK]: event(EVENT.REPORT_PAYMENT_OK),
  [INSURE_PAYMENT_SUCCESS_OPEN_MODAL]: event(EVENT.OSAGO_FORM_DONE_POLICY_PAGE),
};

const reports = new Map(Object.entries({ ...signIn, ...chats, ...cars, ...searches, ...ads, ...app }));

/** Tells the analytics services what an action means. Runs within the dispatch, which it must never break. */
export function analytics({ type, payload }: PlainAction): void {
  try {
    reports.get(type)?.(fields(payload));
  } catch (error) {
    log("@analytics", "not reported", type, String(error));
  }
}

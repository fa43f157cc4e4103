import { event, type Feature, joinFeatures, jsonText } from "@/feature";
import { ANALYTICS_EVENT_TYPE, EVENT_PERFOMANCE_TYPE, type EventName } from "@/library/constants/analytics";
import { features } from "@/modules/features";
import { Analytics } from "@/services/Analytics";
import { clickstreamEvents } from "@/services/Clickstream";
import { MainTabId, NAVIGATION_TAB_BAR } from "@/services/Navigation";
import {
  APP_CONNECTED_CHAT,
  APP_DISCONNECT_CHAT,
  APP_ERROR_REST,
  APP_ERROR_SOCKET,
  APP_INIT,
  FIREBASE_MASSEGING_NOTIFICATION_OPEN_CHAT_ANALYTICS,
  FIREBASE_MASSEGING_NOTIFICATION_OPEN_SUBSEARCH_ANALYTICS,
} from "@/store/app/types";

const EVENT = ANALYTICS_EVENT_TYPE;

const tabs: Partial<Record<string, EventName>> = {
  [MainTabId.searchStack]: EVENT.TAB_BAR_MAIN,
  [MainTabId.favoritesStack]: EVENT.TAB_BAR_FAVORITES,
  [MainTabId.adsubmissionStack]: EVENT.TAB_BAR_ADD,
  [MainTabId.chatStack]: EVENT.TAB_BAR_CHAT,
  [MainTabId.profileStack]: EVENT.TAB_BAR_PROFILE,
};

const failure =
  (typeError: EventName) =>
  ({ params }: { params: { request?: unknown } }): void => {
    // A report of the reports' own failure would be the next one to fail.
    if (String(params.request).startsWith("clickstream")) return;
    Analytics.customEvent(typeError, { ...params });
    clickstreamEvents.onSendError({ ...params, typeError });
  };

/** What belongs to no feature. */
const itself = {
  reports: {
    [APP_INIT]: event(EVENT.OPEN_APP),
    [NAVIGATION_TAB_BAR]({ screen = "" }) {
      const name = tabs[screen];
      if (name) Analytics.customEvent(name);
    },
    [APP_ERROR_REST]: failure(EVENT_PERFOMANCE_TYPE.REST_ERROR),
    [APP_ERROR_SOCKET]: failure(EVENT_PERFOMANCE_TYPE.SOCKET_ERROR),
    [APP_CONNECTED_CHAT]: event(EVENT.CHAT_CONNECTED, ({ user }) => ({ user_id: user.id ?? "" })),
    [APP_DISCONNECT_CHAT]: event(EVENT.CHAT_DISCONECT, ({ user, info }) => ({
      user_id: user.id ?? "",
      info: jsonText(info),
    })),
    [FIREBASE_MASSEGING_NOTIFICATION_OPEN_CHAT_ANALYTICS]: event(EVENT.PUSH_OPEN_CHAT, ({ marketing_label }) => ({
      marketing_label,
    })),
    [FIREBASE_MASSEGING_NOTIFICATION_OPEN_SUBSEARCH_ANALYTICS]: event(EVENT.SUBSEARCH_SEARCH_PUSH_TAB),
  },
} satisfies Feature;

/** All features, as one app. */
export const app = joinFeatures([itself, ...features]);

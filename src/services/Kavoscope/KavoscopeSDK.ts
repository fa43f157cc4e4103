import { monitor } from "@/platform/monitor";

export const TypeEvent = {
  CLICK: "CLICK",
  SHOW: "SHOW",
  COPY: "COPY",
  DELETE: "DELETE",
  FOCUS: "FOCUS",
  INPUT: "INPUT",
  PASTE: "PASTE",
  START_DRAGGING: "START_DRAGGING",
  STOP_DRAGGING: "STOP_DRAGGING",
  UNFOCUS: "UNFOCUS",
  UNKNOWN: "UNKNOWN",
} as const;
export type TypeEventName = keyof typeof TypeEvent;

type InitName =
  | "url"
  | "apiKey"
  | "deviceId"
  | "sessionId"
  | "partnerId"
  | "appId"
  | "sapId"
  | "adId"
  | "kavoId"
  | "subId"
  | "appVersion";

interface ReportedEvent {
  eventAction?: string;
  eventCategory?: string;
  eventType?: TypeEventName;
  value?: string;
}

/** The kit takes its values by their place, and an empty text for each that is missing. */
export const KavoscopeSDK = {
  async onInit({
    url = "",
    apiKey = "",
    deviceId = "",
    sessionId = "",
    partnerId = "",
    appId = "",
    sapId = "",
    subId = "",
    adId = "",
    kavoId = "",
    appVersion = "",
  }: Partial<Record<InitName, string>>): Promise<void> {
    await monitor.init(url, apiKey, deviceId, sessionId, partnerId, appId, sapId, subId, adId, kavoId, appVersion);
  },

  async onLogin({ kavoId = "" }: { kavoId?: string }): Promise<void> {
    await monitor.login(kavoId);
  },

  onReportEvent({ eventAction = "", eventCategory = "", eventType, value = "" }: ReportedEvent): void {
    monitor.sendEvent(eventAction, eventCategory, eventType ?? "", value);
  },
};

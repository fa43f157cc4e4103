import { log, privateText } from "@/library/log";
import { sleep } from "@/library/Utils/timing";
import { monitor } from "@/platform/monitor";
import { Config } from "@/services/Config";
import { Platform } from "@/services/Platform";
import { SecureStorage } from "@/services/SecureStorage";
import type { AppStore } from "@/store/types";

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
type TypeEventName = keyof typeof TypeEvent;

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

/** The key of the kit comes with the remote configuration, some time after the start. */
const MOST_ATTEMPTS = 5;
const PAUSE_MS = 3000;
/** Where the kit never starts, reports must not fill the memory. */
const MOST_WAITING = 100;

/** Connects the app to the group's monitoring of devices, which runs only in production on Android. */
export class KavoscopeService {
  buff: { name: string; param: string }[] = [];
  isActive = false;
  isReady = false;
  deviceId = "";
  adId = "";
  kavoIdHash = "";
  private appStore: AppStore | undefined;

  get store(): AppStore {
    if (!this.appStore) throw new Error("KavoscopeService is not init");
    return this.appStore;
  }

  get isKavoscopeEnabled(): boolean {
    return Platform.PlatformType.isAndroid && Config.config.boolean.isKavoscope && Platform.BuildType.isProd;
  }

  context(): this {
    return this;
  }

  init(store: AppStore): void {
    log("@kavoscope", "init");
    this.appStore = store;
    if (this.isKavoscopeEnabled) void this.start();
    log("@kavoscope", "init", { isActive: this.isActive, isReady: this.isReady });
  }

  async start(attempt = 0): Promise<void> {
    if (attempt > MOST_ATTEMPTS) return;
    if (!Config.config.safe.kavoscope.apiKey) {
      await sleep(PAUSE_MS);
      void this.start(attempt + 1);
      return;
    }
    this.isActive = true;
    this.deviceId = await Platform.getDeviceId();
    this.adId = await Platform.getAdvertisingId();
    this.kavoIdHash = this.store.getState().user.kavo_id_hash ?? "";
    this.startSDK().catch((error) => log.warn("@kavoscope", "not started", String(error)));
  }

  async startSDK(): Promise<void> {
    log("@kavoscope", "startSDK");
    const kavoId = await SecureStorage.getItem("clientId");
    const { safe, constants } = Config.config;
    await KavoscopeSDK.onInit({
      url: safe.kavoscope.url,
      apiKey: safe.kavoscope.apiKey,
      deviceId: this.deviceId,
      kavoId,
      adId: this.adId,
      appId: this.kavoIdHash,
      appVersion: constants.versionApp,
      sessionId: Platform.session,
    });
    this.isReady = true;
    for (const { name, param } of this.buff) this.report(name, param);
    this.buff = [];
  }

  /** Reports something that the user did. Until the SDK is ready, reports wait in `buff`. */
  report(eventAction: string, details: string): void {
    const param = privateText(details);
    log("@kavoscope", "event", eventAction, param);
    if (!this.isKavoscopeEnabled) return;
    if (!this.isActive || !this.isReady) {
      this.buff = [...this.buff, { name: eventAction, param }].slice(-MOST_WAITING);
      return;
    }
    try {
      KavoscopeSDK.onReportEvent({ eventAction, eventType: TypeEvent.CLICK, value: param });
    } catch {
      // A failed report must not disturb the user.
    }
  }

  async login(kavoId: string): Promise<void> {
    if (this.isKavoscopeEnabled && this.isActive && this.isReady) await KavoscopeSDK.onLogin({ kavoId });
  }
}

export const Kavoscope = new KavoscopeService();

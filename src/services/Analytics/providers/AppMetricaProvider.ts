import { Looper } from "@/library/Looper";
import { appMetrica } from "@/platform/appMetrica";
import { Config } from "@/services/Config";
import { transformEventDataCreator, transformEventDataRules } from "../transformEventData";
import type { AnalyticsProvider, EventParams, StartOptions } from "../types";

const { lowerCase, withoutDoubleQuotes, withoutSlash, withoutUnderscore } = transformEventDataRules;
const CHECK = "appMetricaAnalyticsInit";
const SESSION_TIMEOUT_S = 120;

/** Starts as soon as the remote configuration brings its key. */
export class AppMetricaProvider implements AnalyticsProvider {
  isActive = false;
  deviceId = "";

  init(): void {}

  start({ deviceId, onActive }: StartOptions): void {
    if (!appMetrica.isAvailable) return;
    Looper.start(CHECK, () => {
      const { apiKey } = Config.config.safe.appMetrica;
      if (!apiKey) return;
      Looper.stop(CHECK);
      appMetrica.activate({ apiKey, sessionTimeout: SESSION_TIMEOUT_S });
      this.deviceId = deviceId;
      this.isActive = true;
      onActive();
    });
  }

  trackScreenView(screen: string): void {
    this.customEvent("screen_view", { screen_name: screen });
  }

  customEvent(name: string, params: EventParams): void {
    const event = this.transformEventData(name, params);
    appMetrica.reportEvent(event.name, { ...event.params, deviceId: this.deviceId });
  }

  async setUserId(): Promise<void> {}

  async setUserProperties(): Promise<void> {}

  transformEventData = transformEventDataCreator({
    eventName: [lowerCase()],
    propertyName: [withoutUnderscore(), withoutDoubleQuotes(), withoutSlash(), lowerCase()],
    propertyValue: [withoutDoubleQuotes(), withoutSlash()],
  });
}

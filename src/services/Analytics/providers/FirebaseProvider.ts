import { Looper } from "@/library/Looper";
import { backendApp } from "@/platform/backendApp";
import { firebaseAnalytics } from "@/platform/firebaseAnalytics";
import { transformEventDataCreator, transformEventDataRules } from "../transformEventData";
import type { AnalyticsProvider, EventParams, StartOptions } from "../types";

const { lowerCase, maxLen, withoutDoubleQuotes, withoutSlash, withoutUnderscore } = transformEventDataRules;
const CHECK = "firebaseAnalyticsInit";
const LONGEST_NAME = 40;
const LONGEST_VALUE = 100;

/** Starts as soon as the app is known to its backend. */
export class FirebaseProvider implements AnalyticsProvider {
  isActive = false;
  deviceId = "";

  init(): void {}

  start({ deviceId, onActive }: StartOptions): void {
    if (!firebaseAnalytics.isAvailable) return;
    Looper.start(CHECK, () => {
      if (backendApp.list().length === 0) return;
      Looper.stop(CHECK);
      this.deviceId = deviceId;
      void this.setUserId(deviceId);
      this.isActive = true;
      onActive();
    });
  }

  trackScreenView(screen: string): void {
    firebaseAnalytics.logScreenView({ screen_class: screen, screen_name: screen });
  }

  customEvent(name: string, params: EventParams): void {
    const event = this.transformEventData(name, params);
    firebaseAnalytics.logEvent(event.name, { ...event.params, deviceId: this.deviceId });
  }

  async setUserId(id: string): Promise<void> {
    await firebaseAnalytics.setUserId(String(id));
  }

  async setUserProperties(properties: EventParams): Promise<void> {
    const texts = Object.entries(properties).map(([name, value]) => [name, String(value)]);
    await firebaseAnalytics.setUserProperties(Object.fromEntries(texts));
  }

  transformEventData = transformEventDataCreator({
    eventName: [lowerCase(), maxLen(LONGEST_NAME)],
    propertyName: [withoutUnderscore(), withoutDoubleQuotes(), withoutSlash(), lowerCase(), maxLen(LONGEST_NAME)],
    propertyValue: [withoutDoubleQuotes(), withoutSlash(), maxLen(LONGEST_VALUE)],
  });
}

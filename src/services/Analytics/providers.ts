import { Looper } from "@/library/Looper";
import { appMetrica, firebaseAnalytics } from "@/platform/analytics";
import { backendApp } from "@/platform/backendApp";
import { Clickstream } from "@/services/Clickstream";
import { Config } from "@/services/Config";
import { Ziraderiror } from "@/services/Ziraderiror";
import {
  type AnalyticsProvider,
  type EventParams,
  type StartOptions,
  transformEventDataCreator,
  transformEventDataRules,
} from "./AnalyticsProvider";

const { lowerCase, maxLen, withoutDoubleQuotes, withoutSlash, withoutUnderscore } = transformEventDataRules;

const APP_METRICA_CHECK = "appMetricaAnalyticsInit";
const APP_METRICA_SESSION_S = 120;

const FIREBASE_CHECK = "firebaseAnalyticsInit";
const FIREBASE_NAME_LENGTH = 40;
const FIREBASE_VALUE_LENGTH = 100;

/** Starts as soon as the remote configuration brings its key. */
export class AppMetricaProvider implements AnalyticsProvider {
  isActive = false;
  deviceId = "";

  init(): void {}

  start({ deviceId, onActive }: StartOptions): void {
    if (!appMetrica.isAvailable) return;
    Looper.start(APP_METRICA_CHECK, () => {
      const { apiKey } = Config.config.safe.appMetrica;
      if (!apiKey) return;
      Looper.stop(APP_METRICA_CHECK);
      appMetrica.activate({ apiKey, sessionTimeout: APP_METRICA_SESSION_S });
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

export class ClickstreamProvider implements AnalyticsProvider {
  isActive = false;

  init(): void {}

  /** The device id is not passed on as a user id: the clickstream reads both ids itself when it starts. */
  start({ onActive }: StartOptions): void {
    this.isActive = true;
    onActive();
  }

  trackScreenView(screen: string): void {
    this.customEvent("screen_view", { screen_name: screen });
  }

  customEvent(name: string, params: EventParams): void {
    // Reporting the clickstream's own requests would cause the next request, in an endless loop.
    if (typeof params.url === "string" && params.url.includes("/clickstream/")) return;
    const event = this.transformEventData(name, params);
    const data = Object.entries(event.params).map(([key, value]) => ({ name: key, value }));
    Clickstream.onSendCustomEvent(event.name, data);
  }

  async setUserId(userId: string): Promise<void> {
    Clickstream.updateUserInfo({ userId });
  }

  async setUserProperties(): Promise<void> {}

  transformEventData = transformEventDataCreator({
    eventName: [lowerCase()],
    propertyName: [withoutDoubleQuotes(), withoutSlash(), lowerCase()],
    propertyValue: [withoutSlash()],
  });
}

/** Starts as soon as the backend's app exists. */
export class FirebaseProvider implements AnalyticsProvider {
  isActive = false;
  deviceId = "";

  init(): void {}

  start({ deviceId, onActive }: StartOptions): void {
    if (!firebaseAnalytics.isAvailable) return;
    Looper.start(FIREBASE_CHECK, () => {
      if (backendApp.list().length === 0) return;
      Looper.stop(FIREBASE_CHECK);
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
    eventName: [lowerCase(), maxLen(FIREBASE_NAME_LENGTH)],
    propertyName: [
      withoutUnderscore(),
      withoutDoubleQuotes(),
      withoutSlash(),
      lowerCase(),
      maxLen(FIREBASE_NAME_LENGTH),
    ],
    propertyValue: [withoutDoubleQuotes(), withoutSlash(), maxLen(FIREBASE_VALUE_LENGTH)],
  });
}

/** Records breadcrumbs for crash reports. */
export class ZiraderirorProvider implements AnalyticsProvider {
  isActive = false;
  deviceId = "";

  init(): void {}

  start({ deviceId, onActive }: StartOptions): void {
    this.deviceId = deviceId;
    this.isActive = true;
    onActive();
  }

  trackScreenView(screen: string): void {
    Ziraderiror.customEvent("screen_view", { screenName: screen });
  }

  customEvent(name: string, params: EventParams): void {
    const event = this.transformEventData(name, params);
    Ziraderiror.customEvent(event.name, event.params);
  }

  async setUserId(): Promise<void> {}

  async setUserProperties(): Promise<void> {}

  transformEventData = transformEventDataCreator({
    propertyName: [withoutDoubleQuotes(), withoutSlash()],
    propertyValue: [withoutSlash()],
  });
}

import { Ziraderiror } from "@/services/Ziraderiror";
import { transformEventDataCreator, transformEventDataRules } from "../transformEventData";
import type { AnalyticsProvider, EventParams, StartOptions } from "../types";

const { withoutDoubleQuotes, withoutSlash } = transformEventDataRules;

/** Leaves a trail of what happened before a crash. */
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

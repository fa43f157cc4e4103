import { Clickstream } from "@/services/Clickstream";
import { transformEventDataCreator, transformEventDataRules } from "../transformEventData";
import type { AnalyticsProvider, EventParams, StartOptions } from "../types";

const { lowerCase, withoutDoubleQuotes, withoutSlash } = transformEventDataRules;

export class ClickstreamProvider implements AnalyticsProvider {
  isActive = false;

  init(): void {}

  /** The device is no user: whose events these are, the clickstream finds out itself when it starts. */
  start({ onActive }: StartOptions): void {
    this.isActive = true;
    onActive();
  }

  trackScreenView(screen: string): void {
    this.customEvent("screen_view", { screen_name: screen });
  }

  customEvent(name: string, params: EventParams): void {
    // A report of the clickstream's own posts would be the next thing to post, for ever.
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

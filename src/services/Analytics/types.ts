export const AnalyticsProviderName = {
  Firebase: "firebase",
  AppMetrica: "appMetrica",
  Clickstream: "clickstream",
  Ziraderiror: "ziraderiror",
} as const;
export type AnalyticsProviderName = (typeof AnalyticsProviderName)[keyof typeof AnalyticsProviderName];

export type EventParams = Record<string, unknown>;

export interface AnalyticsOptions {
  /** Services that get the event besides those that get every event. */
  addProviders?: AnalyticsProviderName[];
}

export interface StartOptions {
  deviceId: string;
  /** Called once, as soon as the provider can deliver. */
  onActive(): void;
}

/** One service that takes events. */
export interface AnalyticsProvider {
  /** Once it can deliver, it always can. */
  readonly isActive: boolean;
  init(): void;
  start(options: StartOptions): void;
  trackScreenView(screen: string): void;
  customEvent(name: string, params: EventParams): void;
  setUserId(id: string): Promise<void>;
  setUserProperties(properties: EventParams): Promise<void>;
  transformEventData(name: string, params?: EventParams): { name: string; params: Record<string, string> };
}

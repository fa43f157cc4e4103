import { errorText, jsonText } from "@/library/log";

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

type Rule = (text: string) => string;

interface Rules {
  eventName?: Rule[];
  propertyName?: Rule[];
  propertyValue?: Rule[];
}

export const transformEventDataRules = {
  lowerCase: (): Rule => (text) => text.toLowerCase(),
  maxLen:
    (length: number): Rule =>
    (text) =>
      text.slice(0, length),
  withoutDoubleQuotes: (): Rule => (text) => text.replaceAll('"', ""),
  withoutUnderscore: (): Rule => (text) => text.replaceAll("_", ""),
  withoutSlash: (): Rule => (text) => text.replaceAll("/", ""),
};

function toText(value: unknown): string {
  if (value === undefined) return "";
  if (value instanceof Error) return errorText(value);
  return typeof value === "object" ? (jsonText(value) ?? "") : String(value);
}

const apply = (rules: Rule[] = [], text: string): string => rules.reduce((result, rule) => rule(result), text.trim());

/** Makes the function that adapts events to one provider: each allows other characters and lengths. */
export function transformEventDataCreator(rules: Rules = {}): AnalyticsProvider["transformEventData"] {
  return (name, params = {}) => ({
    name: apply(rules.eventName, String(name)),
    params: Object.fromEntries(
      Object.entries(params).map(([key, value]) => [
        apply(rules.propertyName, key),
        apply(rules.propertyValue, toText(value)),
      ]),
    ),
  });
}

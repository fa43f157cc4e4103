import type { AnalyticsProvider } from "./types";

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
  if (value instanceof Error) return String(value) || "Empty error";
  return typeof value === "object" ? (JSON.stringify(value) ?? "") : String(value);
}

const apply = (rules: Rule[] = [], text: string): string => rules.reduce((result, rule) => rule(result), text.trim());

/** Each service takes other names and lengths: makes the function that fits an event to one of them. */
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

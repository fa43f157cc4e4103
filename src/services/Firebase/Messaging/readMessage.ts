import { isNotNullable, isObject } from "@/library/Utils/guards";
import type { PushMessage } from "@/platform/types";

/** A push message, or the parameters of a link that stands for one. */
export type MessageSource = { [Field in keyof PushMessage]?: unknown };

/** The query of a link turns numbers and records into data; in a message every value is a text. */
const toText = (value: unknown) => (typeof value === "string" ? value : JSON.stringify(value));

function texts(record: unknown): Record<string, string> | undefined {
  if (!isObject(record)) return undefined;
  const given = Object.entries(record).filter(([, value]) => isNotNullable(value));
  return Object.fromEntries(given.map(([name, value]) => [name, toText(value)]));
}

export function readMessage({ messageId, title, notification, data }: MessageSource): PushMessage {
  return { ...texts({ messageId, title }), data: texts(data), notification: texts(notification) };
}

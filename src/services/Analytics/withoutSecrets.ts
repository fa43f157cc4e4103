import { HIDDEN, redact } from "@/library/log";
import { isPlainRecord } from "@/library/Utils/objects";

/** Sign-in and captchas: neither their requests nor their answers may be reported. */
const LOGIN_ADDRESS = /\/(?:auth|captcha)(?:[/?#]|$)/i;
const BODIES = ["body", "data", "infoParams", "infoData"];
const PHONE_IN_TEXT = /(phone[\w-]*\\*["']?\s*[:=]\s*\\*["']?)[^&#\s"'\\,}]{5,}/gi;
/** The status of an answer has three digits, a code sent to a phone has more. */
const HIGHEST_STATUS = 999;

function isSecret(name: string, value: unknown): boolean {
  if (value === HIDDEN) return true;
  if (/phone/i.test(name)) return typeof value !== "boolean";
  return /^code$/i.test(name) && typeof value === "number" && value > HIGHEST_STATUS;
}

function cleanText(text: string): string {
  if (!/phone|code/i.test(text)) return text;
  if (/^\s*[{[]/.test(text)) {
    try {
      return JSON.stringify(clean(JSON.parse(text)));
    } catch {
      // Not JSON, or cut off: read as any other text.
    }
  }
  return text.replace(PHONE_IN_TEXT, `$1${HIDDEN}`);
}

function clean(value: unknown): unknown {
  if (typeof value === "string") return cleanText(value);
  if (Array.isArray(value)) return value.map(clean);
  return isPlainRecord(value) ? cleanRecord(value) : value;
}

const cleanRecord = (record: Record<string, unknown>): Record<string, unknown> =>
  Object.fromEntries(
    Object.entries(record)
      .filter(([name, value]) => !isSecret(name, value))
      .map(([name, value]) => [name, clean(value)]),
  );

/**
 * An event's parameters as they may go to outside services: without tokens, cookies, login codes and phone numbers.
 * `tokenTime` only sounds like a secret: it tells how long a token lives.
 */
export function withoutSecrets({ tokenTime, ...params }: Record<string, unknown>): Record<string, unknown> {
  const isLogin = typeof params.url === "string" && LOGIN_ADDRESS.test(params.url);
  const shown = isLogin ? Object.entries(params).filter(([name]) => !BODIES.includes(name)) : Object.entries(params);
  return { ...cleanRecord(redact(Object.fromEntries(shown))), ...(tokenTime === undefined ? {} : { tokenTime }) };
}

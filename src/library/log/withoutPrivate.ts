import { errorText, jsonText } from "./jsonText";
import { HIDDEN, redact } from "./redact";

/** Sign-in and captchas: neither their requests nor their answers may be reported. */
const LOGIN_ADDRESS = /\/(?:auth|captcha)(?:[/?#]|$)/i;
/** What was sent and what came back: messages, forms, people. */
const CONTENT = /^(?:body|data|params?|info(?:Params|Data))$/;
/** Of content only what names a thing or its kind may be told. */
const KIND = /(?:^|_)(?:id|uuid|code|type|status|alias)s?$|[a-z](?:Id|Uuid|Code|Type|Status|Alias)s?$/;
/** Numbers up to this one count pages or name cities; longer ones may belong to a phone, a document or an account. */
const HIGHEST_PLAIN = 99_999;
/** The status of an answer has three digits, a code sent to a phone has more. */
const HIGHEST_STATUS = 999;

const PERSON = "phone|e-?mail|(?:first|last|middle|full|sur|user|chat|companion)_?name|patronymic|passport|snils|birth";
const PERSONAL_NAME = new RegExp(`${PERSON}|^(?:fio|inn)$`, "i");
const PERSONAL_PARTS: [RegExp, string][] = [
  [new RegExp(`((?:${PERSON})[\\w-]*\\\\*["']?\\s*[:=]\\s*\\\\*["']?)[^&#\\s"'\\\\,}]{2,}`, "gi"), `$1${HIDDEN}`],
  [/(^|[^\w-]|%2B)\+?[78][\s(-]*\d{3}[\s)-]*\d{3}[\s-]?\d{2}[\s-]?\d{2}(?!\w)/g, `$1${HIDDEN}`],
  [/(^|[^\w.+-])[\w.+-]+(?:@|%40)[\w-]+\.[\w.-]+/g, `$1${HIDDEN}`],
  // The engine quotes the answer that it couldn't read.
  [/, (?:\.{3})?".*"(?:\.{3})? is not valid JSON/gs, " is not valid JSON"],
];

/** Parameters of links in which somebody may have written, or be called by, anything. */
const WORDS = /message|text|name|title|subject|comment|description|query|body|^q$/i;

/** Of a link's parameters only marks, small numbers and ids may be told: "from_label=push", "id=5", "year_from=2015". */
const isMark = (name: string, value: string): boolean =>
  /^[\w.[\]-]*$/.test(name) &&
  /^[\w.,:~-]*$/.test(value) &&
  !WORDS.test(name) &&
  !PERSONAL_NAME.test(name) &&
  (KIND.test(name) || !/\d{6}/.test(value));

/** What stands before an address, if anything does, with its host; then its path, query and fragment, to the end. */
const ADDRESS = /^(.*?:\/\/[^/?#\s]*|(?=\/|[^\s?#]*\?[^\s=]+=))([^?#]*)(\?[^#]*)?(#.*)?$/s;
/** "Анна" and "%D0%90" aren't, nor is what has a space. */
const plainPart = (part: string): string => (/^[!-$&-~]*$/.test(part) ? part : HIDDEN);

function plainParameter(piece: string): string {
  const [name] = piece.split("=", 1);
  return isMark(name, piece.slice(name.length + 1)) ? piece : `${plainPart(name)}=${HIDDEN}`;
}

/** Links may hold the text of a message, a name or a whole form. */
function cleanAddress(text: string): string {
  const [, start, path, query, fragment = ""] = ADDRESS.exec(text) ?? [];
  if (path === undefined) return text;
  const parameters = query ? `?${query.slice(1).split("&").map(plainParameter).join("&")}` : "";
  return start + path.split("/").map(plainPart).join("/") + parameters + plainPart(fragment);
}

const marksOf = (parameters: object): object =>
  Object.fromEntries(
    Object.entries(parameters).filter(([name, value]) => typeof value !== "object" && isMark(name, String(value))),
  );

function isPersonal(name: string, value: unknown): boolean {
  if (value === HIDDEN) return true;
  if (PERSONAL_NAME.test(name)) return typeof value !== "boolean";
  return /^code$/i.test(name) && typeof value === "number" && value > HIGHEST_STATUS;
}

/** A text without phone numbers, addresses of people, secrets, and what links say in words. */
export const privateText = (text: string): string =>
  PERSONAL_PARTS.reduce((clean, [pattern, shown]) => clean.replace(pattern, shown), cleanAddress(redact(text)));

function cleanText(text: string, name: string, isContent: boolean): unknown {
  if (/^\s*[{[]/.test(text)) {
    try {
      return jsonText(clean(JSON.parse(text), name, isContent));
    } catch {
      // Not JSON, or cut off: read as any other text.
    }
  }
  return isContent && !KIND.test(name) ? undefined : privateText(text);
}

/** `name` is what the value, or the list around it, is called. */
function clean(value: unknown, name: string, isContent: boolean): unknown {
  if (typeof value === "string") return cleanText(value, name, isContent);
  if (typeof value === "number") return isContent && value > HIGHEST_PLAIN && !KIND.test(name) ? undefined : value;
  if (value instanceof Error) return privateText(errorText(value));
  if (typeof value !== "object" || value === null) return value;
  // Dates and the like have a form of their own in JSON.
  if ("toJSON" in value) return clean(JSON.parse(jsonText(value) ?? "null"), name, isContent);
  // Those of a link.
  if (name === "parameters") return marksOf(value);
  if (Array.isArray(value)) {
    return value.map((item) => clean(item, name, isContent)).filter((item) => item !== undefined);
  }
  return cleanRecord(value, isContent);
}

const cleanRecord = (record: object, isContent = false): Record<string, unknown> =>
  Object.fromEntries(
    Object.entries(record)
      .filter(([name, value]) => !isPersonal(name, value))
      .map(([name, value]) => [name, clean(value, name, isContent || CONTENT.test(name))]),
  );

/**
 * An event's parameters as they may go to outside services: without tokens, login codes, names and phone numbers. Of
 * requests and answers only the structure is left, since they may hold chats and forms. `tokenTime` only sounds like a
 * secret: it tells how long a token lives.
 */
export function withoutPrivate({ tokenTime, ...params }: Record<string, unknown>): Record<string, unknown> {
  const isLogin = typeof params.url === "string" && LOGIN_ADDRESS.test(params.url);
  const shown = isLogin ? Object.entries(params).filter(([name]) => !CONTENT.test(name)) : Object.entries(params);
  return { ...cleanRecord(redact(Object.fromEntries(shown))), ...(tokenTime === undefined ? {} : { tokenTime }) };
}

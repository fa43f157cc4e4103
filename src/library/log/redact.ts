export const HIDDEN = "[hidden]";

const SECRET =
  "token|jwt|cookie|password|secret|api_?key|authorization|nonce|session_?id|state_?(?:auth|user)|(?:auth|sms)_?code|personal_?info";
const SECRET_NAME = new RegExp(SECRET, "i");
const LOGIN_NAME = /^(?:code|state)$/i;
const SESSION_NAME = /^(?:previous_?)?session$/i;
/** "BEIGE" or "inSsl": a dictionary code or the name of a status, which no server gives out as a login code. */
const WORD = /^[A-Za-z]?[a-z]*(?:[A-Z_][a-z]+)*$|^[A-Z]+(?:_[A-Z]+)*$/;

/** A shorter one may stand in any text by chance. */
const SHORTEST_VALUE = 8;
/** A token that was replaced may still be good for a while. */
const MOST_VALUES = 100;
/** The secrets themselves, the newest first, in every form in which a text may hold them. */
let values: string[] = [];
/** The longest first: one may be a part of another. */
let valuesByLength: string[] = [];

/** From now on this secret is taken out wherever it stands, whatever it is called there. */
export function hideValue(secret: string): void {
  if (secret.length < SHORTEST_VALUE || values.includes(secret)) return;
  const forms = new Set([secret, encodeURIComponent(secret), JSON.stringify(secret).slice(1, -1)]);
  values = [...forms, ...values].slice(0, MOST_VALUES);
  valuesByLength = [...values].sort((one, other) => other.length - one.length);
}

const withoutValues = (text: string): string =>
  valuesByLength.reduce((clean, value) => (clean.includes(value) ? clean.replaceAll(value, HIDDEN) : clean), text);

/** A quick check: most texts have nothing to hide, and need no closer look. */
const MAY_HOLD_SECRET = new RegExp(`${SECRET}|code|state|eyJ|bearer|basic |web_requests|@`, "i");
/** Names within a text; "%3F" and "%26" come before a name in a link that is a parameter itself. */
const NAME_IN_TEXT = `(?:${SECRET})[\\w.-]{0,40}|(?:\\b|3F|26|23)(?:code|state)`;
const HIDDEN_PARTS: [RegExp, string][] = [
  [/:\/\/[^/\s@?#]+@/g, `://${HIDDEN}@`],
  [/(\/web_requests\/\d+\/)[^/\s"'?#\\]+/g, `$1${HIDDEN}`],
  [/\b(Bearer|Basic)\s+[^\s"',\\]+/gi, `$1 ${HIDDEN}`],
  [/\beyJ[\w-]+\.[\w-]+(?:\.[\w-]*)?/g, HIDDEN],
  [new RegExp(`(${NAME_IN_TEXT})(=|%(?:25)*3D)(?:(?!%(?:25)*(?:26|23))[^&#;\\s"'<>\\\\])+`, "gi"), `$1$2${HIDDEN}`],
  [new RegExp(`(${NAME_IN_TEXT})(\\\\*["']\\s*:\\s*\\\\*["']?)[^"'\\\\\\r\\n]+`, "gi"), `$1$2${HIDDEN}`],
  [new RegExp(`((?:${SECRET})[\\w-]{0,40}:\\s*)[^"'\\\\\\r\\n]+`, "gi"), `$1${HIDDEN}`],
];

/**
 * Takes tokens, passwords, cookies and what belongs to a running login out of anything that leaves the app's memory:
 * log records, debug events, analytics, error reports. The given value is never changed; it comes back itself when it
 * holds nothing to hide.
 */
export function redact<T>(value: T): T {
  return redactValue(value, []) as T;
}

function redactValue(value: unknown, parents: object[]): unknown {
  if (typeof value === "string") return redactText(value);
  if (typeof value !== "object" || value === null) return value;
  if (parents.includes(value)) return "[circular]";
  return redactObject(value, [...parents, value]);
}

function redactObject(source: object, parents: object[]): unknown {
  const entries = Object.entries(source);
  const isLogin = !Array.isArray(source) && isLoginRecord(entries.map(([name]) => name));
  let changed = false;
  const clean = entries.map(([name, value]): [string, unknown] => {
    const shown = hides(name, value, isLogin) ? HIDDEN : redactValue(value, parents);
    const shownName = withoutValues(name);
    changed ||= shown !== value || shownName !== name;
    return [shownName, shown];
  });
  if (source instanceof Error) return redactError(source, Object.fromEntries(clean), changed, parents);
  if (!changed) return source;
  return Array.isArray(source) ? clean.map(([, value]) => value) : Object.fromEntries(clean);
}

function redactError(error: Error, members: object, changed: boolean, parents: object[]): Error {
  const message = redactText(error.message);
  const stack = error.stack && redactText(error.stack);
  const cause = redactValue(error.cause, parents);
  if (!changed && message === error.message && stack === error.stack && cause === error.cause) return error;
  return Object.assign(new Error(message, { cause }), members, { name: error.name, stack });
}

/** "code" and "state" are everyday names; beside each other or a session id they belong to a login. */
function isLoginRecord(names: string[]): boolean {
  const logins = names.filter((name) => LOGIN_NAME.test(name)).length;
  return logins > 1 || (logins > 0 && names.some((name) => /nonce|session_?id|redirect_?ur[il]/i.test(name)));
}

function hides(name: string, value: unknown, isLogin: boolean): boolean {
  if (value === null || value === undefined || value === "" || typeof value === "boolean") return false;
  if (typeof value === "function") return false;
  if (SESSION_NAME.test(name)) return typeof value === "object";
  if (LOGIN_NAME.test(name))
    return isLogin ? typeof value !== "object" : typeof value === "string" && !WORD.test(value);
  return SECRET_NAME.test(name);
}

function redactText(given: string): string {
  const text = withoutValues(given);
  if (!MAY_HOLD_SECRET.test(text)) return text;
  if (/^\s*[{[]/.test(text)) {
    try {
      const parsed: unknown = JSON.parse(text);
      const clean = redact(parsed);
      return clean === parsed ? text : JSON.stringify(clean);
    } catch {
      // Not JSON, or cut off: read as any other text.
    }
  }
  return HIDDEN_PARTS.reduce((clean, [pattern, shown]) => clean.replace(pattern, shown), text);
}

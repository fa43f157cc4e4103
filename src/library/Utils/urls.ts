import { setOwn } from "./objects";

/** A lone surrogate, as a cut emoji leaves it, can't be encoded. */
const encode = (text: string): string => encodeURIComponent(text.replace(/[\ud800-\udfff]/gu, "\ufffd"));

function decode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

/**
 * JSON becomes data, anything else stays a text. So does a number that would be written differently afterwards: long
 * ids and login codes must not lose digits.
 */
function readValue(text: string): unknown {
  const keepNumber = (token: string) =>
    token.startsWith('"') || String(Number(token)) === token ? token : JSON.stringify(token);
  try {
    JSON.parse(text);
    return JSON.parse(text.replace(/"[^"\\]*(?:\\.[^"\\]*)*"|-?\d[\d.eE+-]*/g, keepNumber));
  } catch {
    return text;
  }
}

const withoutApostrophes = (value: unknown): unknown =>
  typeof value === "string" && value.startsWith("'") ? value.replaceAll("'", "") : value;

/** Reads a query. A key that comes again collects its values in a list, each value once after the first two. */
export function fromStringToData(query = ""): Record<string, unknown> {
  const values = new Map<string, unknown>();
  const collected = new Map<string, Set<unknown>>();
  for (const piece of query.replace("?", "").split("&")) {
    if (!piece) continue;
    const [key] = piece.split("=", 1);
    const text = piece.slice(key.length + 1);
    const value = text && readValue(decode(text));
    const held = values.get(key);

    if (!text || !held) {
      collected.delete(key);
      values.set(key, withoutApostrophes(value));
    } else if (Array.isArray(held)) {
      const known = collected.get(key) ?? new Set(held);
      collected.set(key, known);
      if (!known.has(value)) held.push(value);
      known.add(value);
    } else {
      values.set(key, [held, value]);
    }
  }
  return Object.fromEntries(values);
}

/** undefined for what can't be written: functions and circular data. */
function toQueryText(value: unknown): string | undefined {
  if (typeof value === "number" || typeof value === "boolean") return String(value);
  if (typeof value === "string") return encode(value);
  if (typeof value !== "object") return undefined;
  try {
    return encode(JSON.stringify(value));
  } catch {
    return undefined;
  }
}

/** Writes a query, leaving out what has no value. Raw values are written as they are. */
export function fromDataToString(data: object, isRaw = false): string {
  const pairs = Object.entries(data).flatMap(([key, value]) => {
    if (value === null || value === undefined) return [];
    const text = isRaw ? String(value) : toQueryText(value);
    return text === undefined ? [] : [`${key}=${text}`];
  });
  return `?${pairs.join("&")}`;
}

/** Adds parameters behind those that a link already has. */
export function addToQuery(link: string, parameters: object): string {
  const hash = /#.*/.exec(link)?.[0] ?? "";
  const page = link.slice(0, link.length - hash.length);
  const [address, ...query] = (page + fromDataToString(parameters)).split("?");
  return `${address}?${query.filter(Boolean).join("&")}${hash}`;
}

/** Reads a query as plain texts; a key without a value is true. */
export function parseQuery(text = ""): Record<string, string | true> {
  const query = text.includes("?") ? text.split("?")[1] : text;
  const pairs = query.split("&").flatMap((piece): [string, string | true][] => {
    const [name, value] = piece.split("=").map((part) => decode(part).trim());
    return name ? [[name, value ?? true]] : [];
  });
  return Object.fromEntries(pairs);
}

export interface UrlParts {
  /** The part before the query; undefined for an address that can't be split. */
  url?: string;
  /** The last path segment. */
  ending: string;
  hash?: string;
  params: Record<string, unknown>;
}

function lastSegment(url: string): string {
  const end = url.endsWith("/") ? url.length - 1 : url.length;
  let start = end;
  while (start > 0 && /[\w:.=-]/.test(url[start - 1])) start -= 1;
  return url.slice(start, end);
}

export function getUrlParams(address = ""): UrlParts {
  if (!address || address.includes("?/")) return { ending: "", params: {} };
  const hash = /#.*/.exec(address)?.[0];
  const [url, query] = address.replace(/#.*/, "").split(/\/?\?/);
  return { url, ending: lastSegment(url), hash, params: fromStringToData(query) };
}

/** Adds parameters to an address. Its own ones win, and are put into `extra`, too. */
export function mixQueryParamsToURL(address: string, extra: Record<string, unknown>): string {
  const { url, hash = "", params } = getUrlParams(address);
  if (url === undefined) return address;
  for (const [key, value] of Object.entries(params)) setOwn(extra, key, value);
  return url + fromDataToString(extra) + hash;
}

/** The text between the name with its "=" and the next "&", not decoded. */
export function getParamFromUrl(address: string | null | undefined, name: string): string | undefined {
  const start = address?.indexOf(name) ?? -1;
  const piece = start < 0 ? "" : (address?.slice(start).split("&", 1)[0] ?? "");
  return piece.includes("=") ? piece.slice(piece.indexOf("=") + 1) : undefined;
}

export function generateEmailLink(to: string, { subject, body }: { subject?: string; body?: string } = {}): string {
  const fields = { subject: subject ? encode(subject) : null, body: body ? encode(body) : null };
  return `mailto:${to}${fromDataToString(fields, true)}`;
}

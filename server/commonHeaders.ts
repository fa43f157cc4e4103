import type { IncomingHttpHeaders } from "node:http";
import { record } from "./input";
import { Refusal } from "./refusal";

const ALLOWED = [
  "Authorization",
  "Content-Type",
  "Cache-Control",
  "User-Agent",
  "X-Device-Type",
  "X-Device-Id",
  "X-App-Version",
  "X-Session-Id",
  "X-App",
];
const EXPOSED = ["X-Is-Attack", "X-Request-Id", "X-Remote-Ip", "Content-Type"];
const OWN_PAGES = /^https?:\/\/(localhost|127\.0\.0\.1)(:\d+)?$/;

// The user agent is not among them: a browser keeps its own.
const REQUIRED: Record<string, RegExp> = {
  accept: /application\/json/,
  "cache-control": /./,
  "x-app": /^rn-vlora$/,
  "x-app-version": /^\d/,
  "x-device-id": /./,
  "x-device-type": /^(android|ios)$/,
  "x-session-id": /./,
};

// The services don't agree on how the type of a body is told.
const CONTENT_TYPES: Record<string, RegExp> = {
  "application/javascript": /^\/(subscriber\/|searcher\/(getCars?|suggestHints)$)/,
  "application/json; charset=utf-8":
    /^\/((huginn|news|polls|sendhub)\/|autohistory\/getUserReports?$|botfather\/v2\/canStartContext$|chat\/getDefaultChannels$|favorites\/getFavoriteCars$|users\/(getUserByID|unregisterDevice|updateUser(Geo|Info))(V2)?$)/,
  "multipart/form-data": /^\/media\//,
};

/** The type that a call of this path has to name. */
export const contentTypeOf = (path: string) =>
  Object.keys(CONTENT_TYPES).find((type) => CONTENT_TYPES[type]?.test(path)) ?? "application/json";

/** These are told nobody's token. */
const ANONYMOUS =
  /^\/(captcha|clickstream|huginn|tabnumbers|auth\/(?!startAuthSessionV3|upgradeUserV2)|polls\/getQuestions|strapi\/(?!getShowcases))/;
/** These take a token, but no header without one. */
const OPEN = /^\/(news\/getNews|polls\/setAnswers|sendhub\/addDevice|strapi\/getShowcases)$/;

/** Whether a token, or what stands in its place, is told where none is to be. */
const isTokenNeedless = (path: string, authorization?: string) =>
  authorization !== undefined && (ANONYMOUS.test(path) || (authorization.trim() === "Bearer" && OPEN.test(path)));

/** What some calls tell of the device once more, and where all do. */
const TOLD_AGAIN = { device_id: "x-device-id", device_type: "x-device-type", platform: "x-device-type" };

/**
 * Refuses a call without one of the headers that every call of the app carries, with a type that its path doesn't take, or
 * with another device than it tells of itself.
 */
export function checkHeaders(path: string, headers: IncomingHttpHeaders, input: unknown) {
  const wrong = Object.keys(REQUIRED).filter((name) => !REQUIRED[name]?.test(String(headers[name] ?? "")));
  if (headers["content-type"]?.replace(/; *boundary=.*/, "") !== contentTypeOf(path)) wrong.push("content-type");
  if (isTokenNeedless(path, headers.authorization)) wrong.push("authorization");
  const told = record(input) ? input : {};
  for (const [name, header] of Object.entries(TOLD_AGAIN)) {
    if (told[name] !== undefined && told[name] !== headers[header]) wrong.push(name);
  }
  if (wrong.length > 0) throw new Refusal(400, "InvalidHeaders", wrong);
}

/** Lets the page of the development server, which has a port of its own, call this one. */
export function crossOriginHeaders(origin: string | undefined): Record<string, string> {
  if (!origin || !OWN_PAGES.test(origin)) return {};
  return {
    "Access-Control-Allow-Origin": origin,
    "Access-Control-Allow-Headers": ALLOWED.join(", "),
    "Access-Control-Allow-Methods": "GET, POST, DELETE",
    "Access-Control-Expose-Headers": EXPOSED.join(", "),
    "Access-Control-Max-Age": "600",
    Vary: "Origin",
  };
}

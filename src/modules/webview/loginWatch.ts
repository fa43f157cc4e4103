import { log } from "@/library/log";
import { isObject } from "@/library/Utils/guards";
import { map, text } from "@/library/Utils/shapes";
import { appStandMatchesWebClientStand, Config } from "@/services/Config";
import { CookieName } from "@/services/Cookie";

const CHANGED = "changeCookie";
const LOOK_MS = 1000;

/** What the pages of the product's site tell of their login. */
export interface SiteLogin {
  cookies: Record<string, string> | null;
  /** Whether the page had both cookies before: one that never knew the user hasn't signed him out. */
  wasSignedIn: boolean;
}

/**
 * A script for the pages of the app's own stand, empty for all others. It reports each change of the login's cookies.
 * Injected more than once into a page, it still watches once.
 */
export function createAuthCookieListenerInjected(url: string): string {
  if (!appStandMatchesWebClientStand(url, Config)) {
    log("@func", "createAuthCookieListenerInjected", "another stand or site", url);
    return "";
  }
  log("@func", "createAuthCookieListenerInjected", "site is available", url);
  return `
(function () {
  if (window.isLoginWatched) return;
  window.isLoginWatched = true;
  var names = ${JSON.stringify(Object.values(CookieName))};
  function read() {
    var found = {};
    document.cookie.split("; ").forEach(function (piece) {
      var at = piece.indexOf("=");
      var name = piece.slice(0, Math.max(at, 0));
      if (names.indexOf(name) >= 0) found[name] = piece.slice(at + 1);
    });
    return found;
  }
  var last = read();
  setInterval(function () {
    var current = read();
    var former = last;
    last = current;
    if (JSON.stringify(current) === JSON.stringify(former)) return;
    var wasSignedIn = names.every(function (name) { return former[name]; });
    var payload = { cookies: current, wasSignedIn: wasSignedIn };
    window.ReactNativeWebView.postMessage(JSON.stringify({ event: ${JSON.stringify(CHANGED)}, payload: payload }));
  }, ${LOOK_MS});
})();
true;`;
}

/** undefined for every other message: any page may send some. */
export function readSiteLogin(message: string): SiteLogin | undefined {
  try {
    const { event, payload }: Record<string, unknown> = Object(JSON.parse(message));
    if (event !== CHANGED || !isObject(payload) || typeof payload.cookies !== "object") return undefined;
    const cookies = payload.cookies && (map(text)(payload.cookies) ?? null);
    return { cookies, wasSignedIn: payload.wasSignedIn !== false };
  } catch {
    return undefined;
  }
}

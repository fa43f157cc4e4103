import { placeOf } from "./browser/site";
import { cookieText } from "./cookieText";
import { readUrl } from "./linkScheme";
import type { CookieRecord, Cookies } from "./types";

const isOwnHost = (url: string): boolean => readUrl(placeOf(url))?.hostname === window.location.hostname;

const read = (name: string): string =>
  document.cookie
    .split("; ")
    .find((cookie) => cookie.startsWith(`${name}=`))
    ?.slice(name.length + 1) ?? "";

/** Browsers let the app set cookies only for its own host; for any other host this resolves to false. */
async function set(url: string, cookie: CookieRecord): Promise<boolean> {
  // The stand-in server isn't in the domain of the site that it stands in for.
  const domain = placeOf(url) === url ? cookie.domain : undefined;
  const text = cookieText({ ...cookie, domain }, window.location.protocol === "https:");
  if (!text || !isOwnHost(url)) return false;
  // biome-ignore lint/suspicious/noDocumentCookie: the newer interface is missing in some of the browsers
  document.cookie = text;
  return read(cookie.name) === cookie.value;
}

export const cookies: Cookies = { set, clearByName: (url, name) => set(url, { name, value: "" }) };

import { placeOf } from "./browser/site";
import { readUrl } from "./linkScheme";
import type { Cookies } from "./types";

const isOwnHost = (url: string): boolean => readUrl(placeOf(url))?.hostname === window.location.hostname;

const read = (name: string): string | undefined =>
  document.cookie
    .split("; ")
    .find((cookie) => cookie.startsWith(`${name}=`))
    ?.slice(name.length + 1);

/** After a ";" the rest of the value would be read as the cookie's attributes. */
const isPlain = (text: string): boolean => !/[;\s]/.test(text);

const write = (name: string, value: string, attributes: string): void => {
  const secure = window.location.protocol === "https:" ? "; secure" : "";
  // biome-ignore lint/suspicious/noDocumentCookie: the newer interface is missing in some of the browsers
  document.cookie = `${name}=${value}; path=/; samesite=lax${secure}${attributes}`;
};

/** Browsers let the app set cookies only for its own host; for any other host this resolves to false. */
export const cookies: Cookies = {
  async set(url, { name, value, domain }) {
    if (!isOwnHost(url) || ![name, value, domain ?? ""].every(isPlain)) return false;
    // The stand-in server isn't in the domain of the site that it stands in for.
    write(name, value, domain && placeOf(url) === url ? `; domain=${domain}` : "");
    return read(name) === value;
  },
  async clearByName(url, name) {
    if (!isOwnHost(url) || !isPlain(name)) return false;
    write(name, "", "; max-age=0");
    return read(name) === undefined;
  },
};

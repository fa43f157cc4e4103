import type { Cookies } from "./types";

const isOwnPage = (url: string): boolean => URL.canParse(url) && new URL(url).hostname === window.location.hostname;

const found = (name: string): string | undefined =>
  document.cookie
    .split("; ")
    .find((cookie) => cookie.startsWith(`${name}=`))
    ?.slice(name.length + 1);

/** A ";" would end the value and let the rest of it set the cookie's attributes. */
const isPlain = (text: string): boolean => !/[;\s]/.test(text);

const write = (name: string, value: string, attributes: string): void => {
  const secure = window.location.protocol === "https:" ? "; secure" : "";
  // biome-ignore lint/suspicious/noDocumentCookie: the newer interface is missing in some of the browsers
  document.cookie = `${name}=${value}; path=/; samesite=lax${secure}${attributes}`;
};

/** A page can set cookies only for its own host; for every other the answer is false. */
export const cookies: Cookies = {
  async set(url, { name, value, domain }) {
    if (!isOwnPage(url) || ![name, value, domain ?? ""].every(isPlain)) return false;
    write(name, value, domain ? `; domain=${domain}` : "");
    return found(name) === value;
  },
  async clearByName(url, name) {
    if (!isOwnPage(url) || !isPlain(name)) return false;
    write(name, "", "; max-age=0");
    return found(name) === undefined;
  },
};

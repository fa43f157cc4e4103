import { writeCookie } from "./CookieWriter";
import { cookieText } from "./cookieText";
import { readUrl } from "./linkScheme";
import { isProduction, productSettings, webHost } from "./productSettings";
import { storage } from "./storage";
import type { CookieRecord, Cookies } from "./types";

/** The login's cookies are for the product's own pages only, whatever host the configuration names. */
function isOwnSite({ protocol, hostname }: URL): boolean {
  const isUnder = (domain: string) => `.${hostname}`.endsWith(`.${domain}`);
  return (protocol === "https:" && isUnder(webHost)) || (!isProduction && isUnder(productSettings.developmentDomain));
}

async function set(url: string, cookie: CookieRecord): Promise<boolean> {
  const site = readUrl(url);
  const text = site && isOwnSite(site) && cookieText(cookie, site.protocol === "https:");
  if (!text) return false;
  // A web view is only made to delete what is there: otherwise each start without a login would begin with one.
  const mark = `cookie ${cookie.name} ${cookie.domain?.replace(/^\./, "") || site.origin}`;
  if (cookie.value) await storage.set(mark, "set");
  else if ((await storage.get(mark)) === null) return true;
  const isWritten = await writeCookie(site.origin, text);
  if (isWritten && !cookie.value) await storage.remove(mark);
  return isWritten;
}

/** The host itself, and each domain that it belongs to. */
function domainsOf(url: string): string[] {
  const labels = readUrl(url)?.hostname.split(".") ?? [];
  return ["", ...labels.slice(1).map((_, at) => `.${labels.slice(at).join(".")}`)];
}

export const cookies: Cookies = {
  set,
  async clearByName(url, name) {
    const cleared = await Promise.all(domainsOf(url).map((domain) => set(url, { name, value: "", domain })));
    return cleared.every(Boolean);
  },
};

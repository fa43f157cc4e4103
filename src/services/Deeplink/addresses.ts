import { isWeb, linkScheme, OWN_SCHEMES, readUrl, toWebLink } from "@/platform/linkScheme";
import { productSettings, webHost } from "@/platform/productSettings";
import { Platform } from "@/services/Platform";

export const isOwnScheme = (scheme: string): boolean => OWN_SCHEMES.some((own) => own === scheme);

/** By whole labels: "evil-velora.example" is a host of its own, not one under "velora.example". */
const isUnder = (host: string, domain: string): boolean => `.${host}`.endsWith(`.${domain}`);

const isOwnHost = (host: string): boolean =>
  isUnder(host, webHost) || (!Platform.BuildType.isProd && isUnder(host, productSettings.developmentDomain));

interface Address {
  scheme: string;
  host: string;
  /** All that stands behind the host, as it was written. */
  rest: string;
}

/** undefined for what is neither a web page's address nor one of the app's own links. */
function readAddress(link: string): Address | undefined {
  const scheme = linkScheme(link);
  // The host that a browser would go to. The text may name another one before an "@", behind a "\" or in the path.
  const host = readUrl(link)?.host.toLowerCase();
  if (!host || !(isWeb(link) || isOwnScheme(scheme))) return undefined;
  return { scheme, host, rest: link.trim().replace(/^[^:]*:[\\/]*[^\\/?#]*/, "") };
}

export const isOwnPage = (link: string): boolean => isOwnHost(readAddress(link)?.host ?? "");

/**
 * A host whose letters can't be taken for others: some look like the Latin ones beside them, and Hebrew ones turn the whole
 * address around. Phones' URLs leave them as they are. Russian names stay readable.
 */
export const spellOut = (host: string): string =>
  /^[а-яё\d.:-]*$/i.test(host) ? host : host.replace(/[^!-~]+/g, encodeURIComponent);

/** The host where a link leads away from the product and its bank; undefined for one that stays with them. */
export function foreignHost(link: string): string | undefined {
  const host = readUrl(toWebLink(link))?.host;
  const { bankHost, billHost } = productSettings;
  const isForeign = host && !isOwnHost(host) && ![bankHost, billHost].some((own) => isUnder(host, own));
  return isForeign ? spellOut(host) : undefined;
}

/** For the site's front page the app has its own. */
export const isOwnSubpage = (link: string): boolean => isOwnPage(link) && readUrl(link)?.pathname !== "/";

/**
 * What stands in a link behind a pattern of the configuration; undefined when the link doesn't belong to the pattern.
 * "shop.example/sale" takes the pages of that host which begin so, "/sale" those of the product's own site which have
 * it anywhere in their address.
 */
export function restBehind(link: string, pattern: string): string | undefined {
  const address = readAddress(link);
  const parts = /^(?:([a-z][a-z\d+.-]*):\/\/)?\.?([^/?#]*\w\.\w[^/?#]*)(.*)$/is.exec(pattern);
  if (!address || !pattern) return undefined;
  if (!parts) {
    const at = isOwnHost(address.host) ? address.rest.indexOf(pattern) : -1;
    return at < 0 ? undefined : address.rest.slice(at + pattern.length);
  }
  const [, scheme = address.scheme, host, path] = parts;
  const isTaken =
    scheme.toLowerCase() === address.scheme &&
    isUnder(address.host, host.toLowerCase()) &&
    address.rest.startsWith(path);
  return isTaken ? address.rest.slice(path.length) : undefined;
}

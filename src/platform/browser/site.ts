import { device } from "../device";
import { readUrl } from "../linkScheme";
import { webHost } from "../productSettings";
import { standAddress } from "./address";

// The product's web site as the browser sees it: the stand-in server has its pages, too. The app only ever learns the
// addresses that they have for users, so its rules for pages are the same everywhere.

const SITE = `https://${webHost}`;
const standSite = device.server ? `${standAddress}/site` : "";

/** Where the browser finds a page. */
export function placeOf(address: string): string {
  const url = readUrl(address);
  return standSite && url?.origin === SITE ? standSite + url.href.slice(SITE.length) : address;
}

/** The address that a page at this place has for users. */
export const addressOf = (place: string): string =>
  standSite && place.startsWith(`${standSite}/`) ? SITE + place.slice(standSite.length) : place;

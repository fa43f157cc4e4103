import { webHost } from "../productSettings";
import { asked } from "./address";

/** The page whose address the user sees: in a large window it only holds the app's own. */
export const page: Window = window.frameElement?.id === "phone" ? window.parent : window;

/** Query parameters for the app itself, which aren't part of a link. */
const APP_PARAMETERS = ["link", "push", "os", "build"];
/** Of these, what a reload has to find again. */
const kept = ["os", "build"].flatMap((name) => {
  const value = asked(name);
  return value === null ? [] : `${name}=${value}`;
});

/** The link given as `?link=`, else the address itself, whose path means the same as on the product's web site. */
export function readLink(): string | null {
  const { pathname, search, hash } = page.location;
  const given = new URLSearchParams(search).get("link");
  if (given) return given;
  if (pathname === "/" || pathname === "/index.html") return null;
  // Written as it came: URLSearchParams would make a plus of each space.
  const own = search.slice(1).split("&");
  const rest = own.filter((piece) => !APP_PARAMETERS.includes(piece.split("=", 1)[0])).join("&");
  return `https://${webHost}${pathname}${rest && `?${rest}`}${hash}`;
}

/** Where this page shows what the site has at an address, such as "/news". */
export function placeInPage(address = "/"): string {
  const query = kept.length > 0 ? `${address.includes("?") ? "&" : "?"}${kept.join("&")}` : "";
  return new URL(address + query, page.location.origin).href;
}

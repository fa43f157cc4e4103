import { assertOpenable, linkScheme } from "./linkScheme";
import type { Links } from "./types";
import { webHost } from "./webHost";

const URL_EVENT = "velora:url";
/** What the page itself is told in its address; no part of a link. */
const PAGE_SETTINGS = ["link", "push", "os", "build"];

/** A link may be given as `?link=`; else the page's own path is one, as on the product's web site. */
function startLink(): string | null {
  const { pathname, search, hash } = window.location;
  const query = new URLSearchParams(search);
  const given = query.get("link");
  if (given) return given;
  if (pathname === "/" || pathname === "/index.html") return null;
  for (const name of PAGE_SETTINGS) query.delete(name);
  const rest = query.toString();
  return `https://${webHost}${pathname}${rest && `?${rest}`}${hash}`;
}

// Read before anything can change the page's address.
const start = startLink();

function openTab(url: string): void {
  const anchor = document.createElement("a");
  anchor.href = url;
  anchor.target = "_blank";
  anchor.rel = "noopener noreferrer";
  anchor.click();
}

/** From a frame of its own: a scheme nobody answers to would otherwise replace the app with an error page. */
function handToSystem(url: string): void {
  const frame = document.createElement("iframe");
  frame.hidden = true;
  frame.src = url;
  document.body.append(frame);
  setTimeout(() => frame.remove(), 1000);
}

async function open(url: string): Promise<void> {
  assertOpenable(url);
  if (/^https?$/.test(linkScheme(url))) openTab(url);
  else handToSystem(url);
}

const nothing = async () => undefined;

export const links: Links = {
  open,
  initialUrl: () => new Promise((resolve) => setTimeout(() => resolve(start), 0)),
  onUrl(listener) {
    const heard = (event: Event) => {
      const detail: unknown = event instanceof CustomEvent ? event.detail : undefined;
      const url: unknown = typeof detail === "object" && detail !== null ? Reflect.get(detail, "url") : undefined;
      if (typeof url === "string") listener({ url });
    };
    window.addEventListener(URL_EVENT, heard);
    return () => window.removeEventListener(URL_EVENT, heard);
  },
  isAppInstalled: async () => false,
  canOpen: async () => false,
  browser: { isAvailable: async () => true, open },
  settings: { page: nothing, appDetails: nothing, general: nothing },
};

import { expectBurst } from "./BurstGuard";
import { page, readLink } from "./browser/page";
import { openTab } from "./browser/tab";
import { dialogs } from "./dialogs";
import { assertOpenable, isWeb, linkScheme } from "./linkScheme";
import type { Links, Off } from "./types";

const URL_EVENT = "velora:url";
// Read before anything can change the address.
const start = readLink();

/** The window that a press has opened for a page whose address isn't known yet. */
let awaited: Window | undefined;

function openBrowserTab(url: string): void {
  const tab = awaited ?? openTab();
  awaited = undefined;
  // One that the user has closed isn't forced on him again.
  if (tab && !tab.closed) {
    tab.location.replace(url);
    return;
  }
  const buttons = [
    { text: "Отмена", style: "cancel" as const },
    { text: "Открыть страницу", onPress: () => openBrowserTab(url) },
  ];
  dialogs.alert("Страница готова", "Она откроется в новом окне.", buttons, { cancelable: true });
}

function awaitPage(): Off {
  awaited?.close();
  const tab = openTab();
  awaited = tab;
  if (tab) {
    const { head, body } = tab.document;
    head.innerHTML = '<meta name="viewport" content="width=device-width"><title>Велора</title>';
    body.style.cssText = "display: grid; place-items: center; height: 90vh; font: 16px system-ui, sans-serif";
    body.textContent = "Страница открывается…";
  }
  return () => {
    if (awaited !== tab) return;
    awaited = undefined;
    tab?.close();
  };
}

async function open(url: string): Promise<void> {
  assertOpenable(url);
  expectBurst();
  if (isWeb(url)) openBrowserTab(url);
  // The outermost page asks, since iPhones don't call for a frame. For the app's own links, Safari would put an error page
  // in its place.
  else if (/^(?:tel|mailto)$/.test(linkScheme(url))) page.location.assign(url);
}

const nothing = async () => undefined;

export const links: Links = {
  open,
  awaitPage,
  initialUrl: () => new Promise((resolve) => setTimeout(() => resolve(start), 0)),
  onUrl(listener) {
    const receive = (event: Event) => {
      const detail: unknown = event instanceof CustomEvent ? event.detail : undefined;
      const url: unknown = typeof detail === "object" && detail !== null ? Reflect.get(detail, "url") : undefined;
      if (typeof url === "string") listener({ url });
    };
    window.addEventListener(URL_EVENT, receive);
    return () => window.removeEventListener(URL_EVENT, receive);
  },
  isAppInstalled: async () => undefined,
  canOpen: async (url) => isWeb(url),
  browser: { isAvailable: async () => true, open },
  settings: { section: nothing, appDetails: nothing, general: nothing },
};

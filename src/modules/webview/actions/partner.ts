import { type Link, linkText } from "@/feature";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { log } from "@/library/log";
import { fromBase64 } from "@/platform/base64";
import { links } from "@/platform/links";
import { Analytics } from "@/services/Analytics";
import { Config } from "@/services/Config";
import { Deeplink, restBehind } from "@/services/Deeplink";
import type { Action } from "@/store/types";

/** Whether the configuration names the page: its host and what follows, not something in its query. */
function isKnownPartner(page: string): boolean {
  const { urlsInAppWebView = [], urlsInAppBrowser = [] } = Config.config.deeplink.linking;
  const address = page.replace(/[?#].*/s, "");
  return [urlsInAppWebView, urlsInAppBrowser].flat().some((pattern) => restBehind(address, pattern) !== undefined);
}

/** Opens the page of a partner that a link carries. */
export const onOpenPartner: Action<Link> = (link) => async () => {
  const event = linkText(link, "event");
  const tell = (action: string) => Analytics.customEvent(ANALYTICS_EVENT_TYPE.OPEN_PARTNER_FRAME, { event, action });
  try {
    const page = new TextDecoder().decode(fromBase64(linkText(link, "param") ?? ""));
    if (!isKnownPartner(page) || !(await links.canOpen(page))) return;
    void Deeplink.onLinking(page, { isFromOutside: true });
    tell("link_success");
  } catch (error) {
    log("@func", "webview.onOpenPartner err", String(error));
    tell("link_error");
  }
};

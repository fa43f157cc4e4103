import { dark, dismissModal, event, type Feature, laterCode, modal, on, overContext } from "@/feature";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { AGREEMENTS_OPEN_WEB } from "@/modules/agreements/types";
import { INFOCAR_OPEN_WEB_VIEW } from "@/modules/infocar/types";
import { KAVOID_OPEN_WEB } from "@/modules/kavoid/types";
import { LISTCAR_OPEN_LINK } from "@/modules/listcar/types";
import { ONBOARDING_OPEN_WEB_VIEW } from "@/modules/onboarding/types";
import { STORY_OPEN_WEB_VIEW } from "@/modules/story/types";
import { Config } from "@/services/Config";
import { restBehind } from "@/services/Deeplink";
import { DEEPLINK_OPEN_WEBVIEW } from "@/store/app/types";
import { WEBVIEW_CLOSE, WEBVIEW_PAYMENT_OK } from "./types";

const { group, screen } = laterCode(() => import("./code"));
const actions = group("webviewActions");

/**
 * The last title that the configuration has for the page. Without one the screen shows its host: a foreign page gets no
 * title that looks like ours.
 */
const titleOfPage = (uri: string): string =>
  Object.entries(Config.config.deeplink.webViewOption)
    .filter(([pattern]) => restBehind(uri, pattern) !== undefined)
    .reduce((title, [, option]) => option?.title || title, "");

/** Pages of the web inside the app. */
export const webview = {
  actions: { webview: actions },
  screens: { webview: screen("WebviewScreen") },
  nav: {
    ...on(
      [
        DEEPLINK_OPEN_WEBVIEW,
        INFOCAR_OPEN_WEB_VIEW,
        ONBOARDING_OPEN_WEB_VIEW,
        KAVOID_OPEN_WEB,
        LISTCAR_OPEN_LINK,
        AGREEMENTS_OPEN_WEB,
        STORY_OPEN_WEB_VIEW,
      ],
      modal("webview", {
        options: { ...overContext, ...dark },
        properties: ({ uri, title }) => ({ uri, title: title || titleOfPage(uri) }),
      }),
    ),
    [WEBVIEW_CLOSE]: dismissModal("webview"),
  },
  reports: { [WEBVIEW_PAYMENT_OK]: event(ANALYTICS_EVENT_TYPE.REPORT_PAYMENT_OK) },
  links: { urlsPartnerFrame: actions.onOpenPartner },
} satisfies Feature;

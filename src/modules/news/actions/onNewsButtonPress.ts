import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { PlaceApp, PointApp } from "@/library/constants/places";
import { isWeb, linkScheme, toWebLink } from "@/platform/linkScheme";
import { Analytics } from "@/services/Analytics";
import { clickstreamEvents } from "@/services/Clickstream";
import { Deeplink } from "@/services/Deeplink";
import type { Action } from "@/store/types";
import { NEWS_CLOSE, type NewsContent } from "../types";

type Links = Pick<NewsContent, "alias" | "button_link_app" | "button_link_web">;

/** What the app can open takes the place of the feed; anything else opens outside of it. */
export const onNewsButtonPress: Action<Links> =
  ({ alias, button_link_app = "", button_link_web: site = "" }) =>
  async (dispatch) => {
    const page = toWebLink(button_link_app);
    Analytics.customEvent(ANALYTICS_EVENT_TYPE.MARKETING_FEED_BUTTON_CLICKED, { type: alias });
    const isPage = isWeb(page) || (page !== "" && (await Deeplink.checkCanOpenDeeplink(linkScheme(page))));
    if (!isPage) return Deeplink.onLinking(site, { forceOpenInBrowser: true });
    dispatch({ type: NEWS_CLOSE });
    void clickstreamEvents.onSendLead({ point: PointApp.newsBtn, place: PlaceApp.news, info: alias });
    await Deeplink.onLinking(page);
  };

import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { PlaceApp, PointApp } from "@/library/constants/places";
import { addToQuery } from "@/library/Utils/urls";
import { CREDIT_RATING_OPEN_LOADING_SCREEN } from "@/modules/creditRating/types";
import { Analytics } from "@/services/Analytics";
import { clickstreamEvents } from "@/services/Clickstream";
import { Config } from "@/services/Config";
import { Deeplink } from "@/services/Deeplink";
import { Navigation } from "@/services/Navigation";
import type { Action } from "@/store/types";
import { SEARCH_OPEN_LINK_ANALYTICS } from "../types";

interface PromoLink {
  uri: string;
  /** The place of the flyer. */
  label?: string;
  id?: string;
}

export const onOpenPromo: Action<PromoLink> =
  ({ uri, label = PlaceApp.search, id }) =>
  async (dispatch) => {
    dispatch({ type: SEARCH_OPEN_LINK_ANALYTICS, payload: { uri, label } });
    void clickstreamEvents.onSendLead({ point: PointApp.promo, place: label, info: id });
    if (label === PlaceApp.search) Navigation.setScheme("chat.infocar", "listchat");
    void Deeplink.onLinking(addToQuery(uri, { from_label: label }));
  };

/** A service of the shelf. */
export const onPressServiceCard: Action<{ link?: string; alias: string }> =
  ({ link, alias }) =>
  async () => {
    if (!link) return;
    void clickstreamEvents.onSendLead({ point: PointApp.shelf, place: PlaceApp.search, info: alias });
    Analytics.customEvent(ANALYTICS_EVENT_TYPE.SHELF_ELEMENT_PRESS, { type: alias });
    void Deeplink.onLinking(addToQuery(link, { from_label: PlaceApp.search }));
  };

/** Opens the chat with the assistant who chooses a car. */
export const onBannerPress: Action = () => async () => {
  const { carSelectChatLink } = Config.config.deeplink.link;
  if (carSelectChatLink) await Deeplink.onLinking(addToQuery(carSelectChatLink, { is_show_onboarding: false }));
  Analytics.customEvent(ANALYTICS_EVENT_TYPE.RUVIDIZEZE_LEAD, { label: PointApp.mainCategory });
  void clickstreamEvents.onSendLead({ point: PointApp.mainCategory });
};

export const onCloseBanner: Action<{ id: string }> = (params, func) => async (dispatch) => {
  await dispatch(func.infocar.onCloseBanner(params, func));
};

/** The credit rating is for those who signed in: the login opens, and the rating after it. */
export const onOpenKavoId: Action<object> = (_params, func) => async (dispatch) => {
  void Deeplink.onLinking(Deeplink.links().OPEN_KAVO_ID, { mod: "credit_rating" });
  const callback = () => dispatch({ type: CREDIT_RATING_OPEN_LOADING_SCREEN });
  dispatch(func.kavoid.setActionForSuccessAuth({ callback }, func));
};

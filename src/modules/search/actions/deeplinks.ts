import type { Link } from "@/feature";
import { isObject } from "@/library/Utils/guards";
import { Deeplink, isOwnPage } from "@/services/Deeplink";
import { Firebase } from "@/services/Firebase";
import type { Action } from "@/store/types";
import { SEARCH_INIT_DEEPLINK, SEARCH_INIT_DEEPLINK_MAIN } from "../types";

type Callbacks = Record<string, (() => void) | undefined>;

const saved: Callbacks = {};

/** Keeps what screens that open by a link have to call back on this one. */
export const saveMethods: Action<Callbacks> = (callbacks) => async () => {
  Object.assign(saved, callbacks);
};

export const onInitDeeplink: Action<Link> =
  ({ infoUrl }) =>
  async (dispatch) => {
    const payload = {
      url: infoUrl.url,
      text: infoUrl.ending,
      onCloseSuggest: saved.onCloseSuggest,
      options: { disableAutofocus: true },
    };
    dispatch({ type: SEARCH_INIT_DEEPLINK, payload });
  };

export const onInitDeeplinkMain: Action<Link> =
  ({ infoUrl }) =>
  async (dispatch) => {
    dispatch({ type: SEARCH_INIT_DEEPLINK_MAIN, payload: { url: infoUrl.url } });
  };

/** Messages about a car change what the app knows of the user's ads and searches. */
const CAR_EVENTS = ["draft_review_finish", "car_unpublished", "car_subscription"];

/**
 * A link that stands for a push message. Anyone can write one, so it may do what links may: open a page of the app, a
 * chat, the news or a car, but neither lead elsewhere nor change what the app has stored.
 */
export const onInitDeeplinkPush: Action<Link> =
  ({ infoUrl }) =>
  async () => {
    const { data, title } = infoUrl.parameters;
    if (!isObject(data)) return;
    const { url, event_name, car_uuid, ...rest } = data;
    if (url) {
      if (isOwnPage(String(url))) {
        await Deeplink.fnProcessingUrl(String(url), { isInApp: infoUrl.isInApp, isFromOutside: true });
      }
    } else if (CAR_EVENTS.includes(String(event_name))) {
      const { OPEN_INFO_CAR } = Deeplink.links();
      if (car_uuid) await Deeplink.onLinking(`${OPEN_INFO_CAR}/${encodeURIComponent(String(car_uuid))}`);
    } else {
      Firebase.messaging.runAction({ title, data: { ...rest, event_name } });
    }
  };

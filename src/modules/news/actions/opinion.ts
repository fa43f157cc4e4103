import { ClientTokenType, RestV2 } from "@/api";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { log } from "@/library/log";
import { Analytics } from "@/services/Analytics";
import { perUser } from "@/store/memory";
import { slIsAuth } from "@/store/selectors/user";
import type { Action, Operation } from "@/store/types";
import {
  NEWS_KEEP_UNSENT,
  NEWS_RATE_NEWS,
  NEWS_READ_NEWS,
  NEWS_READ_NEWS_LOCAL,
  type NewsRate,
  type NewsSlice,
  RateCode,
} from "../types";

const tokens = [ClientTokenType.JWT];

/** Everything up to this item has been seen. The device remembers it, also when the server can't be told. */
export const readNews: Action<{ newsId: number }> =
  ({ newsId }) =>
  async (dispatch, getState) => {
    const payload = { lastReadId: newsId };
    try {
      if (slIsAuth(getState())) await RestV2.request("readNews", { newsId, tokens });
      dispatch({ type: NEWS_READ_NEWS, payload });
    } catch (error) {
      log("@func", "news.readNews err", error);
    }
    dispatch({ type: NEWS_READ_NEWS_LOCAL, payload });
  };

interface Opinion {
  newsId: number;
  rateCode: NewsRate["rate_code"];
  reasonCode?: string;
}

/** By item: an opinion is given once, however often one presses. */
const opinionsToSend = perUser(() => new Set<number>());

/** Tells whether the opinion has been taken. A guest's stays on the device until he signs in. */
export const rateNews: Action<Opinion, Promise<boolean>> = (opinion) => async (dispatch, getState) => {
  const { newsId: news_id, rateCode: rate_code, reasonCode: reason_code } = opinion;
  const onTheirWay = opinionsToSend();
  if (onTheirWay.has(news_id)) return true;
  const item = getState().news.news.find(({ id }) => id === news_id);
  const { MARKETING_FEED_LIKE, MARKETING_FEED_DISLIKE } = ANALYTICS_EVENT_TYPE;
  const name = rate_code === RateCode.Like ? MARKETING_FEED_LIKE : MARKETING_FEED_DISLIKE;
  if (item) Analytics.customEvent(name, { type: item.data.alias });
  if (slIsAuth(getState())) {
    onTheirWay.add(news_id);
    const answer = RestV2.request("rateNews", { news_id, rate_code, reason_code, tokens });
    const isTaken = await answer.then(({ success }) => success).catch(() => false);
    onTheirWay.delete(news_id);
    if (!isTaken) return false;
  }
  dispatch({ type: NEWS_RATE_NEWS, payload: opinion });
  return true;
};

/** Those on their way, which nobody else has to send. */
const rates = perUser<{ sending?: NewsSlice["unsent"] }>(() => ({}));

/** Hands over what the server hasn't got yet. What it doesn't take is kept for the next time. */
export const sendUnsent = (): Operation<Promise<void>> => async (dispatch, getState) => {
  const { unsent = {} } = getState().news;
  const newsRates = Object.entries(unsent).map(([id, rate]) => ({ news_id: Number(id), ...rate }));
  const own = rates();
  if (newsRates.length === 0 || unsent === own.sending) return;
  own.sending = unsent;
  try {
    await RestV2.request("rateMultipleNews", { newsRates, tokens });
    dispatch({ type: NEWS_KEEP_UNSENT, payload: {} });
  } catch (error) {
    log("@func", "news.rateMultipleNews err", error);
  }
  if (own.sending === unsent) own.sending = undefined;
};

/** Hands over what the user thought of the news before he signed in. */
export const rateMultipleNews: Action = () => async (dispatch, getState) => {
  const given = Object.entries(getState().news.rates).flatMap(([id, rate]) => (rate?.rate_code ? [[id, rate]] : []));
  if (given.length === 0) return;
  dispatch({ type: NEWS_KEEP_UNSENT, payload: { unsent: Object.fromEntries(given) } });
  await dispatch(sendUnsent());
};

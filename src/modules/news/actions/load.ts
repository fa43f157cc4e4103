import { ClientTokenType, RestV2 } from "@/api";
import { log } from "@/library/log";
import { fromEncode } from "@/library/Utils/text";
import { perUser } from "@/store/memory";
import { slIsAuth } from "@/store/selectors/user";
import { watch } from "@/store/session";
import type { Action, Operation } from "@/store/types";
import { Entry, Rate } from "../shapes";
import {
  NEWS_LOAD_INIT_FAILD,
  NEWS_LOAD_INIT_START,
  NEWS_LOAD_INIT_SUCCESS,
  NEWS_LOAD_MORE_FAILD,
  NEWS_LOAD_MORE_START,
  NEWS_LOAD_MORE_SUCCESS,
  type NewsPage,
} from "../types";
import { sendUnsent } from "./opinion";

/** Fails when the user has changed meanwhile: what one thinks of the news is none of the next one's. */
const loadPage =
  (page: number): Operation<Promise<NewsPage>> =>
  async (_dispatch, getState) => {
    const isAuth = slIsAuth(getState());
    const isSameUser = watch(getState);
    const { unsent } = getState().news;
    const { news, last_read_id: lastReadId } = await RestV2.request("getNews", { page, tokens: [ClientTokenType.JWT] });
    if (!isSameUser()) throw new Error("The news are another user's");
    const read = news.flatMap(({ id, data, rate }) => {
      const item = Entry({ id, data: fromEncode(data) });
      return item ? [{ ...item, rate: unsent?.[id] ?? Rate(rate) }] : [];
    });
    return { news: read, lastReadId, isAuth };
  };

/** The first page of the feed, and then what a reader can dislike about an item. */
export const onLoadNewsInit: Action = (_params, func) => async (dispatch) => {
  dispatch({ type: NEWS_LOAD_INIT_START });
  try {
    const page = dispatch(loadPage(1));
    void dispatch(sendUnsent());
    dispatch({ type: NEWS_LOAD_INIT_SUCCESS, payload: await page });
  } catch (error) {
    log("@func", "news.onLoadNewsInit err", error);
    dispatch({ type: NEWS_LOAD_INIT_FAILD });
  }
  void dispatch(func.news.loadNewsRateReasons({}, func));
};

/** The list asks again and again while its end is in sight. */
const more = perUser(() => ({ isLoading: false }));

export const onLoadNewsMore: Action<{ page: number }> =
  ({ page }) =>
  async (dispatch, getState) => {
    const own = more();
    if (own.isLoading) return;
    own.isLoading = true;
    dispatch({ type: NEWS_LOAD_MORE_START });
    try {
      const payload = await dispatch(loadPage(page));
      // Meanwhile the feed may have begun anew.
      if (getState().news.newsPage === page - 1) dispatch({ type: NEWS_LOAD_MORE_SUCCESS, payload });
    } catch (error) {
      log("@func", "news.onLoadNewsMore err", error);
      dispatch({ type: NEWS_LOAD_MORE_FAILD });
    } finally {
      own.isLoading = false;
    }
  };

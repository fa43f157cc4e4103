import { ClientTokenType, RestV2 } from "@/api";
import { log } from "@/library/log";
import { fromEncode } from "@/library/Utils/text";
import { slIsAuth } from "@/store/selectors/user";
import type { Action } from "@/store/types";
import { NEWS_LOAD_INIT_FAILD, NEWS_LOAD_INIT_START, NEWS_LOAD_INIT_SUCCESS } from "../types";

/** The first page of the feed, and then what a reader can dislike about an item. */
export const onLoadNewsInit: Action = (_params, func) => async (dispatch, getState) => {
  dispatch({ type: NEWS_LOAD_INIT_START });
  const isAuth = slIsAuth(getState());
  try {
    const page = await RestV2.request("getNews", { page: 1, tokens: [ClientTokenType.JWT] });
    const news = page.news.map((item) => ({ ...item, data: fromEncode(item.data) }));
    dispatch({ type: NEWS_LOAD_INIT_SUCCESS, payload: { news, lastReadId: page.last_read_id, isAuth } });
  } catch (error) {
    log("@func", "news.onLoadNewsInit err", error);
    dispatch({ type: NEWS_LOAD_INIT_FAILD });
  }
  void dispatch(func.news.loadNewsRateReasons({}, func));
};

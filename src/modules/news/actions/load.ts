import { ClientTokenType, RestV2 } from "@/api";
import { ask } from "@/feature/ask";
import { fromEncode } from "@/library/Utils/text";
import { perUser } from "@/store/memory";
import { slIsAuth } from "@/store/selectors/user";
import { watch } from "@/store/session";
import type { Action, Operation } from "@/store/types";
import { Entry, Rate } from "../shapes";
import { NEWS_LOAD_INIT_START, NEWS_LOAD_MORE_START, type NewsPage } from "../types";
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

/** The first page of the feed, and what a reader can dislike about an item. */
export const onLoadNewsInit: Action = (_params, func) => async (dispatch) => {
  const load = () => {
    const page = dispatch(loadPage(1));
    void dispatch(sendUnsent());
    return page;
  };
  // Not later: at the start the filter asks for the same.
  void dispatch(func.news.loadNewsRateReasons({}, func));
  await dispatch(ask(NEWS_LOAD_INIT_START, load));
};

/** The list asks again and again while its end is in sight. */
const more = perUser(() => ({ isLoading: false }));

export const onLoadNewsMore: Action<{ page: number }> =
  ({ page }) =>
  async (dispatch, getState) => {
    const own = more();
    if (own.isLoading) return;
    own.isLoading = true;
    const load = async () => {
      const next = await dispatch(loadPage(page));
      if (getState().news.newsPage !== page - 1) throw new Error("The feed has begun anew");
      return next;
    };
    await dispatch(ask(NEWS_LOAD_MORE_START, load));
    own.isLoading = false;
  };

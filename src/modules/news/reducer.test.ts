import { news } from "./reducer";
import { slNewsList } from "./selectors";
import { NEWS_LOAD_INIT_SUCCESS, NEWS_LOAD_MORE_SUCCESS, type NewsSlice } from "./types";

const rates: NewsSlice["rates"] = { 1: { rate_code: "like" } };
const before = { news: [], rates, newsPage: 3, reasons: [], lastReadIdLocal: 57 };
const load = (ids: number[], isAuth = false) => {
  const page = ids.map((id) => ({ id, data: {}, rate: { rate_code: "dislike" as const } }));
  return news(before, { type: NEWS_LOAD_INIT_SUCCESS, payload: { news: page, lastReadId: 60, isAuth } });
};

test.each([
  [[60, 57, 50], 57],
  [[60, 55, 50], 55],
  [[60, 58], undefined],
])("of the items %j the last one read is %s", (ids, lastReadIdLocal) => {
  expect(load(ids)).toEqual({
    ...before,
    news: ids.map((id) => ({ id, data: {} })),
    newsPage: 1,
    lastReadId: 60,
    lastReadIdLocal,
  });
});

test("a user's rates come from the server", () => {
  expect(load([60], true).rates).toEqual({ 60: { rate_code: "dislike" } });
});

test("an item that has moved on to the next page meanwhile is shown once", () => {
  const payload = { news: [58, 57].map((id) => ({ id, data: {} })), isAuth: false };
  const feed = news(load([60, 58]), { type: NEWS_LOAD_MORE_SUCCESS, payload });
  expect(slNewsList.resultFunc(feed.news).map(({ id }) => id)).toEqual([60, 58, 57]);
});

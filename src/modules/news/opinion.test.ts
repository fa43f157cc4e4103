import { KAVOID_STEP_TWO_SUCCESS } from "@/modules/kavoid/types";
import { PROFILE_LOGOUT } from "@/modules/profile/types";
import { holdRequests } from "@/start/testRequests";
import { makeTestStore } from "@/start/testStore";
import { getMethods } from "@/store/methods";
import { newsActions } from "./actions";

const func = getMethods();

/** A guest who likes an item, and signs in: the server doesn't take his opinion. */
async function begin() {
  const store = makeTestStore();
  const requests = holdRequests();
  const enter = () => {
    store.dispatch({ type: KAVOID_STEP_TWO_SUCCESS });
    void store.dispatch(newsActions.rateMultipleNews({}, func));
  };
  await store.dispatch(newsActions.rateNews({ newsId: 7, rateCode: "like" }, func));
  enter();
  await requests.take("rateMultipleNews").fail();
  requests.sent.length = 0;
  return {
    ...requests,
    store,
    enter,
    open: () => void store.dispatch(newsActions.onLoadNewsInit({}, func)),
    uploads: () => requests.sent.filter((name) => name === "rateMultipleNews").length,
  };
}

test("an opinion that the server didn't take after the login is sent with the next look at the news, once", async () => {
  const { store, open, take, uploads } = await begin();
  open();
  open();
  const upload = take("rateMultipleNews");
  expect(upload.params.newsRates).toEqual([{ news_id: 7, rate_code: "like" }]);
  // The server's page is older than the opinion.
  const page = { news: [{ id: 7, data: btoa("{}"), rate: null }] };
  await upload.answer();
  await take("getNews").answer(page);
  expect(store.getState().news.rates).toEqual({ 7: { rate_code: "like" } });
  open();
  expect(uploads()).toBe(1);
});

test("an opinion that was never taken isn't the next user's", async () => {
  const { store, open, enter, uploads } = await begin();
  store.dispatch({ type: PROFILE_LOGOUT });
  open();
  enter();
  open();
  expect(uploads()).toBe(0);
});

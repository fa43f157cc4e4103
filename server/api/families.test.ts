/** @jest-environment node */
import { decodePayload } from "../payload";
import { COMMON_HEADERS, startForTest } from "../testing";

let stand: Awaited<ReturnType<typeof startForTest>>;
beforeAll(async () => {
  stand = await startForTest();
});
afterAll(() => stand.close());

test("the listing pages through the market without a gap", async () => {
  const filter = { use_calculated_price: true, is_new: null };
  const ask = async (page: number) => (await stand.post("/searcher/getCars", { page, per_page: 100, filter })).data;
  const pages = await Promise.all([1, 2, 3, 4, 5, 6, 7].map(ask));
  const ids = pages.flatMap(({ results }) => results.map(({ id }: { id: number }) => id));
  expect(new Set(ids).size).toBe(Number(pages[0].total_s));
  expect(ids).toHaveLength(pages[0].total);
});

test("a hint, a brand and the filter that follows from them agree", async () => {
  const { data } = await stand.post("/searcher/suggestHints", { text: "bmw x5" });
  const [{ title, brand_id, model_id, cars_count }] = data.hints;
  const catalog = [{ brand_id, model_id: [model_id], mode: "include" }];
  const found = await stand.post("/searcher/getCars", { filter: { use_calculated_price: true, catalog } });
  expect([title, found.data.total]).toEqual(["BMW X5", cars_count]);

  const { data: brands } = await stand.post("/searcher/getBrands", { recursive_load: true, ignore_cars_count: false });
  const bmw = brands.list.find(({ id }: { id: number }) => id === brand_id);
  expect(bmw.models.find(({ id }: { id: number }) => id === model_id)).toMatchObject({ name: "X5", cars_count });
});

test("content lists answer to their platform, and every picture that an answer names is there", async () => {
  const read = async (name: string) => {
    const answer = await fetch(`${stand.address}/strapi/${name}`, { headers: COMMON_HEADERS });
    return { status: answer.status, ...(await answer.json()).data };
  };
  expect((await read("getStoryList")).status).toBe(400);

  const lists = ["getStoryList", "getShowcases", "getBanners", "getMainPage", "getDictionaryList"];
  const answers = await Promise.all([
    ...lists.map((name) => read(`${name}?platform=android`)),
    ...[1, 2, 3, 4, 5].map((id) => read(`getStoryById?platform=android&id=${id}`)),
    stand.post("/searcher/getCars", { per_page: 400, filter: { use_calculated_price: true } }),
    stand.post("/searcher/getBrands", { recursive_load: true, ignore_cars_count: true }),
    stand
      .post("/news/getNews", { page: 1, per_page: 10 })
      .then(({ data }) => data.news.map((item: { data: string }) => decodePayload(item.data))),
  ]);
  const named = answers.map((answer) => JSON.stringify(answer).match(/[^"]*\/pictures\/[^"]*/g) ?? []);
  expect(named.map((addresses) => addresses.length > 0)).toEqual(answers.map(() => true));
  const statuses = [...new Set(named.flat())].map(async (address) => [
    address,
    (await fetch(address, { method: "HEAD" })).status,
  ]);
  expect((await Promise.all(statuses)).filter(([, status]) => status !== 200)).toEqual([]);
});

/** @jest-environment node */
import { COMMON_HEADERS, startForTest } from "../testing";

let stand: Awaited<ReturnType<typeof startForTest>>;
beforeAll(async () => {
  stand = await startForTest();
});
afterAll(() => stand.close());

test("the listing pages through the market without a gap", async () => {
  const filter = { use_calculated_price: true, is_new: null };
  const ask = async (page: number) => (await stand.post("/searcher/getCars", { page, per_page: 100, filter })).data;
  const pages = await Promise.all([1, 2, 3, 4].map(ask));
  const ids = pages.flatMap(({ results }) => results.map(({ id }: { id: number }) => id));
  expect(new Set(ids).size).toBe(Number(pages[0].total_s));
  expect(ids).toHaveLength(pages[0].total);
});

test("a hint, a brand and the filter that follows from them agree", async () => {
  const { data } = await stand.post("/searcher/suggestHints", { text: "bmw x5" });
  const [{ title, brand_id, model_id, cars_count }] = data.hints;
  const catalog = [{ brand_id, model_id: [model_id], mode: "include" }];
  const found = await stand.post("/searcher/getCars", { filter: { catalog } });
  expect([title, found.data.total]).toEqual(["BMW X5", cars_count]);

  const { data: brands } = await stand.post("/searcher/getBrands", { recursive_load: true, ignore_cars_count: false });
  const bmw = brands.list.find(({ id }: { id: number }) => id === brand_id);
  expect(bmw.models.find(({ id }: { id: number }) => id === model_id)).toMatchObject({ name: "X5", cars_count });
});

test("content lists answer to their platform, and a story has its slides", async () => {
  const read = async (name: string) => {
    const answer = await fetch(`${stand.address}/strapi/${name}`, { headers: COMMON_HEADERS });
    return { status: answer.status, ...(await answer.json()).data };
  };
  const stories = (await read("getStoryList?platform=android&includeAds=1")).data;
  expect((await read(`getStoryById?id=${stories[1].id}&platform=ios`)).data.items[0].background.url).toContain(
    `${stand.address}/pictures/`,
  );
  expect((await read("getStoryList")).status).toBe(400);
});

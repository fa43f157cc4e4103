/** @jest-environment node */
import { findMisfits } from "../contract/answer";
import { chat } from "../contract/live";
import { startForTest } from "../testing";

const ANNA = "79000000001";
const VIN = "XTA21179AK7654321";

let stand: Awaited<ReturnType<typeof startForTest>>;
let anna: Awaited<ReturnType<typeof stand.signIn>>;
beforeAll(async () => {
  stand = await startForTest();
  anna = await stand.signIn(ANNA);
});
afterAll(() => stand.close());

test("a number becomes a draft, an offer on the market that saved searches notice, and leaves it again", async () => {
  const { data } = await anna.post("/drafts/createDraft", { vin: VIN });
  const { car_id, car_data } = data.draft;
  expect(data).toMatchObject({ draft_prefilled: true, draft: { car_data: { vin: VIN } } });

  const catalog = [{ brand_id: car_data.brand.id, model_id: [car_data.model.id], mode: "include" }];
  const search_filter = { use_calculated_price: true, catalog, price_from: 777_000, price_to: 777_000 };
  const { data: title } = await anna.post("/subscriber/getSearchSubTitle", { search_filter });
  expect(title.title).toBe(`${car_data.brand.name} ${car_data.model.name}, от 777 000 до 777 000 ₽`);
  const sub = { notify_type: "once_a_day", search_filter, ...title };
  const { search_subscription } = (await anna.post("/subscriber/addSearchSub", sub)).data;
  const findUnread = async () =>
    (await anna.post("/subscriber/getSearchSubs")).data.search_subscriptions.find(
      ({ id }: { id: number }) => id === search_subscription.id,
    ).unread_count ?? 0;
  const search = async () => (await stand.post("/searcher/getCars", { filter: search_filter })).data.results ?? [];

  const car = {
    brand_id: car_data.brand.id,
    model_id: car_data.model.id,
    year: car_data.year,
    price: 777_000,
    option_ids: [3, 9],
    city_id: 101,
    images: [],
  };
  await anna.post("/drafts/updateDraft", { car_id, data: car, temp_save: true, last_step: "app:preview" });
  expect([await search(), await findUnread()]).toEqual([[], 0]);
  expect((await anna.post("/drafts/updateDraft", { car_id, data: { ...car, price: 0 } })).error).toMatchObject({
    code: "IncompleteAd",
    data: ["price"],
  });
  await anna.post("/drafts/updateDraft", { car_id, data: car });
  expect(await search()).toMatchObject([{ id: car_id, vin: VIN, is_published: true }]);
  expect(await findUnread()).toBe(1);
  await anna.post("/subscriber/readSearchSub", { id: search_subscription.id });
  expect(await findUnread()).toBe(0);
  const { data: own } = await anna.post("/drafts/getCar", { car_id });
  expect(own).toMatchObject({
    car: {
      is_published: true,
      last_review_result: "approved",
      data: { price: 777_000, city: { id: 101, name: "Москва" } },
    },
  });

  await anna.post("/drafts/unpublish", { car_id, reason_code: "other", message: "Передумал" });
  expect(await search()).toEqual([]);
  await anna.post("/drafts/publish", { car_id });
  expect(await search()).toHaveLength(1);
  await anna.post("/drafts/deleteCar", { car_id });
  expect([await search(), (await anna.post("/drafts/getCar", { car_id })).status]).toEqual([[], 404]);
});

test("the number check tells apart what can't become a draft", async () => {
  const { data: ads } = await anna.post("/drafts/getCars", { per_page: 10, page: 1 });
  const [own] = ads.cars;
  const { data: market } = await stand.post("/searcher/getCar", { id: 10_001 });
  const refused = async (numbers: object) => (await anna.post("/drafts/createDraft", numbers)).details;
  expect(await refused({ vin: "123" })).toMatchObject({ error_code: 208 });
  expect(await refused({ vin: own.data.vin })).toMatchObject({ error_code: 205, error_data: { car_id: own.car_id } });
  expect(await refused({ vin: market.car.vin })).toMatchObject({ error_code: 201 });
  expect(await refused({ reg_number: "А206АА77" })).toMatchObject({ error_code: 206 });
  const { data: unknown } = await anna.post("/drafts/createDraft", { reg_number: "А206АА77", not_prefill: true });
  expect(unknown.draft_prefilled).toBe(false);
  const { error_data } = await refused({ reg_number: "А205АА77" });
  expect((await anna.post("/drafts/getCar", error_data)).data.last_draft.car_data.reg_number).toBe("А205АА77");
});

test.each(["uploadImage", "uploadFile"])("what %s has taken can be looked at", async (name) => {
  const form = new FormData();
  form.append("type", "formData");
  form.append("file", new Blob(["picture"], { type: "image/png" }), "car.png");
  // The form brings its own type, with its boundary.
  const { "Content-Type": _json, ...headers } = anna.headers;
  const answer = await fetch(`${stand.address}/media/${name}`, { method: "POST", headers, body: form });
  const { data } = (await answer.json()).data;
  expect(findMisfits(chat[name] ?? { whole: {} }, data)).toEqual([]);
  const picture = await fetch(data.url ?? data.urls.url_preview);
  expect([picture.headers.get("content-type"), await picture.text()]).toEqual(["image/png", "picture"]);
});

test("reports, loans and orders follow from the cars and what was done with them", async () => {
  const { data: list } = await anna.post("/autohistory/getUserReports");
  const { data: report } = await anna.post("/autohistory/getUserReport", { report_id: list.reports[0].id });
  const { car } = (await stand.post("/searcher/getCar", { uuid: report.car.uuid })).data;
  expect(report.report.vehicle).toMatchObject({ vin: { number: car.vin }, year: car.year });
  expect(report.report.ownerships.items).toHaveLength(car.owners_count);

  const calculate = async (params: object) => {
    const input = { endpoint: 1, car_uuid: car.uuid, params, form_id: 1 };
    const [form] = (await stand.post("/creditoffers/getLoanCalculator", input)).data.forms;
    const texts = form.blocks.map((block: { info_dynamic?: { text: string } }) => block.info_dynamic?.text);
    return Number(texts.find((text?: string) => text?.includes("₽")).replace(/\D/g, ""));
  };
  const [long, short] = [await calculate({ credit_term: 84 }), await calculate({ credit_term: 24 })];
  expect(short).toBeGreaterThan(long * 2);
  const params = { credit_first_payment: 0, credit_term: 24 };
  const request = { endpoint: 1, car_uuid: car.uuid, params, form_id: 1 };
  expect((await fetch((await anna.post("/credits/createClientCreditRequest", request)).data.link)).status).toBe(200);
  const { data: credits } = await anna.post("/credits/getCreditRequestStatus");
  expect(credits.credit_requests.pos).toMatchObject({ car_uuid: car.uuid, status: "created" });

  const order = { order_id: "1001" };
  expect((await stand.post("/services/getShortOrderInfo", order)).data.sum).toBe(5900);
  await stand.control("POST", "payment", order);
  expect((await stand.post("/services/getShortOrderInfo", order)).error.code).toBe("PaymentSuccess");
});

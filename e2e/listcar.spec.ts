import { SEARCH_OPEN_LIST_CAR } from "@/modules/search/types";
import { expect, type Stand, test } from "./harness";

const HOST = "velora.example";
const asked = (stand: Stand) => stand.bodies("/searcher/getCars");

test("the list grows as one scrolls, and what is near comes after it; the order outlives a restart", async ({
  page,
  stand,
  open,
}) => {
  const cards = page.getByLabel(/^listCar_view_cardAuto_[^_]+$/);
  const scrollTo = (text: string) =>
    expect(async () => {
      // Less than a screen with what is drawn around it: nothing is passed over.
      await page.mouse.wheel(0, 1000);
      await expect(page.getByText(text)).toBeVisible({ timeout: 500 });
    }).toPass({ intervals: [0] });
  const filter = { city_id: [118], is_new: false };
  let app = await open();
  await app.dispatch(SEARCH_OPEN_LIST_CAR, { filter });
  await expect(cards.first()).toBeVisible();
  await page.mouse.move(200, 400);
  await stand.forget();
  await scrollTo("Похожие предложения");
  const all = await asked(stand);
  expect(all.at(0)).toMatchObject({ page: 2, per_page: 12, filter });
  const around = { geo_distance_from: { value: 200, unit: "km" }, geo_distance: { value: 1000, unit: "km" } };
  expect(all).toContainEqual(expect.objectContaining({ page: 1, filter: expect.objectContaining(around) }));

  await stand.forget();
  await page.getByRole("button", { name: "header_btn_right" }).last().tap();
  await page.getByRole("radio", { name: "Сначала дешёвые" }).tap();
  const cheapFirst = { page: 1, sort_by: "price", sort_asc: true };
  await expect.poll(() => asked(stand)).toContainEqual(expect.objectContaining(cheapFirst));
  app = await open();
  await stand.forget();
  await app.dispatch(SEARCH_OPEN_LIST_CAR, { filter });
  await expect.poll(() => asked(stand)).toContainEqual(expect.objectContaining(cheapFirst));
});

test("a car and back again: the list stands where it stood, and its photos follow the width of the window", async ({
  page,
  open,
}) => {
  const app = await open();
  await app.dispatch(SEARCH_OPEN_LIST_CAR, { filter: {} });
  const cards = page.getByLabel(/^listCar_view_cardAuto_[^_]+$/);
  await expect(cards.first()).toBeVisible();
  await app.isAt("listcar");
  await page.mouse.move(200, 400);
  await page.mouse.wheel(0, 2500);
  const card = cards.nth(6);
  await card.scrollIntoViewIfNeeded();
  const place = await card.boundingBox();
  await card.getByRole("button").first().tap();
  await app.isAt("infocar");
  await app.pressBack();
  await app.isAt("listcar");
  await expect.poll(() => card.boundingBox()).toEqual(place);

  await page.setViewportSize({ width: 844, height: 390 });
  const photo = cards.getByRole("button", { name: /фото 1 из/ }).first();
  await expect.poll(async () => (await photo.boundingBox())?.width).toBe(844 - 2 * 16);
});

test("the back key closes a sheet, then a compilation that lies over the list, then the list", async ({
  page,
  open,
}) => {
  const app = await open();
  await app.dispatch(SEARCH_OPEN_LIST_CAR, { filter: { is_new: true }, filterSetId: "new" });
  const cards = page.getByLabel(/^listCar_view_cardAuto_[^_]+$/);
  const count = page.getByLabel("header_text_title").last();
  await expect(cards.first()).toBeVisible();
  const all = await count.textContent();
  await app.run(({ actions }) => actions.listcar.onOpenFlyer({ filter: { price_to: 1 } }));
  await expect(page.getByText("Автомобили не найдены")).toBeVisible();
  await page.getByRole("button", { name: "header_btn_right" }).last().tap();
  const sheet = page.getByRole("radio", { name: "Сначала дешёвые" });
  await expect(sheet).toBeVisible();
  await app.pressBack();
  await expect(sheet).toHaveCount(0);
  await app.isAt("listcar");
  await app.pressBack();
  await expect(cards.first()).toBeVisible();
  await expect(count).toHaveText(String(all));
  await app.pressBack();
  await app.isAt("search");
});

test("a failed list says so and loads when asked", async ({ page, stand, open }) => {
  const app = await open();
  await app.run(({ Config }) => {
    Config.config.constants.rest.default.timeAwait = 10;
  });
  await stand.rule({ path: "/searcher/getCars", status: 500, times: 20, body: {} });
  await app.dispatch(SEARCH_OPEN_LIST_CAR, { filter: {} });
  await expect(page.getByText("Не удалось загрузить объявления")).toBeVisible();
  await stand.dropRules();
  await page.getByRole("button", { name: "Повторить" }).tap();
  await expect(page.getByLabel(/^listCar_view_cardAuto_[^_]+$/).first()).toBeVisible();

  await stand.rule({ path: "/searcher/getCars", status: 500, body: {} });
  const again = page.getByRole("button", { name: "Повторить" });
  await page.mouse.move(200, 400);
  await expect(async () => {
    await page.mouse.wheel(0, 5000);
    await expect(again).toBeInViewport({ timeout: 500 });
  }).toPass();
  await stand.dropRules();
  await again.tap();
  await expect
    .poll(() => app.run(({ store }) => Object.keys(store.getState().searcher.cars).length))
    .toBeGreaterThan(12);
});

test("a link of the web site opens the same search", async ({ stand, open }) => {
  const app = await open({
    link: `https://${HOST}/moskva/cars/used/bmw/x5?priceTo=1 000 000&media_source=x`,
  });
  await app.isAt("listcar");
  const id = expect.any(Number);
  const filter = {
    catalog: [{ brand_id: id, model_id: [id], mode: "include" }],
    city_id: [101],
    region_id: [],
    is_new: false,
    price_to: 1_000_000,
    use_calculated_price: true,
  };
  await expect.poll(() => asked(stand)).toContainEqual(expect.objectContaining({ page: 1, filter }));
});

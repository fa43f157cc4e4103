import { readRestrictions } from "@/library/Utils/catalogue";
import { SEARCH_OPEN_LIST_CAR } from "@/modules/search/types";
import { ANNA, expect, type Stand, test } from "./harness";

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

  // So does a link that shows other cars.
  const follow = (path: string) =>
    app.run(({ Deeplink }, link) => void Deeplink.onLinking(link), `https://${HOST}/cars${path}`);
  await page.getByRole("button", { name: "header_btn_right" }).last().tap();
  await expect(sheet).toBeVisible();
  await follow("/new?promoModal=new_cars");
  await expect(sheet).toHaveCount(0);
  const promo = page.getByLabel(/^modal_list_car_/).first();
  await expect(promo).toBeVisible();
  await follow("/used");
  await expect(promo).toHaveCount(0);
  await app.isAt("listcar");
  await app.pressBack();
  await app.isAt("search");
});

test("a new order begins at its top, however far one has scrolled until it comes", async ({ page, stand, open }) => {
  const app = await open();
  await app.dispatch(SEARCH_OPEN_LIST_CAR, { filter: { is_new: false } });
  const cards = page.getByLabel(/^listCar_view_cardAuto_[^_]+$/);
  await expect(cards.first()).toBeVisible();
  await app.isAt("listcar");
  await stand.rule({ path: "/searcher/getCars", delay: 60_000 });
  await page.getByRole("button", { name: "header_btn_right" }).last().tap();
  await page.getByRole("radio", { name: "Сначала дешёвые" }).tap();
  await expect.poll(() => asked(stand)).toContainEqual(expect.objectContaining({ sort_by: "price", sort_asc: true }));
  await app.isAt("listcar");
  await page.mouse.move(200, 400);
  await page.mouse.wheel(0, 2000);
  await expect(cards.first()).not.toBeInViewport();
  await stand.dropRules();
  const cheapest = () =>
    app.run(({ store }) => {
      const { cars, firstPage } = store.getState().searcher;
      return firstPage && Object.values(cars).sort((one, other) => Number(one.price) - Number(other.price))[0]?.uuid;
    });
  await expect.poll(cheapest).toBeDefined();
  await expect(page.getByLabel(`listCar_view_cardAuto_${await cheapest()}`, { exact: true })).toBeInViewport({
    ratio: 0.5,
  });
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

test("whatever search stands in the list, the filter shows it, and gives it back when nothing was changed", async ({
  page,
  open,
}) => {
  test.slow();
  const app = await open({ user: ANNA });
  await expect
    .poll(() => app.run(({ store }) => store.getState().user.creditLimitPotential?.amount))
    .toBeGreaterThan(0);
  await app.run(({ actions }) => actions.favorites.getSearchSubs());
  const links = [
    ...["/cars", "/cars/kia", "/moskva/cars/kia", "/sankt-peterburg/cars/used", "/cars/new?colors=NEW&priceTo=3000000"],
    ...["/app/search?region_id=1&region_id=3&is_new=true", "/app/search?city=101&geoDistance=300", "/category/2"],
  ];
  const { saved, shelves } = await app.run(({ store }) => {
    const { searchsub, dictionaries } = store.getState();
    const filters = dictionaries.compilations.flatMap(({ filter }) => filter.filter ?? []);
    return { saved: Object.keys(searchsub.subs), shelves: filters as Record<string, unknown>[] };
  });
  expect(Math.min(saved.length, shelves.length)).toBeGreaterThan(1);
  const openings: [string, () => Promise<unknown>][] = [
    ...links.map((path): [string, () => Promise<unknown>] => [
      path,
      () => app.run(({ Deeplink }, link) => Deeplink.onLinking(link), `https://${HOST}${path}`),
    ]),
    ...saved.map((id): [string, () => Promise<unknown>] => [
      `saved ${id}`,
      () => app.run(({ actions }, key) => actions.favorites.onOpenSearcSub({ id: key }), id),
    ]),
    ...shelves.map((filter): [string, () => Promise<unknown>] => [
      `shelf ${JSON.stringify(filter)}`,
      () => app.run(({ actions }, wanted) => actions.search.onOpenCompilation({ filter: wanted }), filter),
    ]),
    ["a flyer", () => app.run(({ actions }) => actions.listcar.onOpenFlyer({ filter: { price_to: 2_000_000 } }))],
  ];
  const label = page.getByRole("button", { name: /^Сохран(ено|ить)$/ }).last();
  const read = async () => [
    readRestrictions(await app.run(({ store }) => store.getState().searcher.filter)),
    await label.textContent(),
  ];
  for (const [name, openList] of openings) {
    await openList();
    await app.isAt("listcar");
    const before = await read();
    await page.getByRole("button", { name: "Фильтры" }).last().tap();
    await app.isAt("filter");
    await page.getByRole("button", { name: "filter_mainScreen_searchButton" }).tap();
    await app.isAt("listcar");
    expect(await read(), name).toEqual(before);
    if (name.startsWith("saved")) expect(before[1], name).toBe("Сохранено");
  }
});

test("iPhones show the new kind of card, which tells no payment", async ({ page, open }) => {
  for (const os of ["android", "ios"] as const) {
    const app = await open({ os });
    await app.dispatch(SEARCH_OPEN_LIST_CAR, { filter: { is_new: false } });
    await expect(page.getByLabel(/^listCar_view_cardAuto_[^_]+$/).first()).toBeVisible();
    expect((await page.getByLabel(/creditMonthlyPayment$/).count()) > 0).toBe(os === "android");
  }
});

test("turning the photos of a car is reported in the list of offers, and not among the favourites", async ({
  page,
  open,
}) => {
  const app = await open({ os: "ios", user: ANNA });
  await app.keepEvents();
  const turn = async (list: string) => {
    const card = page.getByLabel(new RegExp(`^${list}_view_cardAuto_[^_]+$`)).first();
    const turned = () =>
      card.evaluate((all) => Math.max(...[...all.querySelectorAll("*")].map((part) => part.scrollLeft)));
    await expect(card).toBeVisible();
    await card.hover({ position: { x: 150, y: 100 } });
    await page.mouse.wheel(360, 0);
    await expect.poll(turned).toBeGreaterThan(300);
  };
  const reported = async () => (await app.events("listing_swipe_gallery_car")).length;
  await page.getByRole("tab", { name: "Избранное" }).tap();
  await app.isAt("favorites");
  await turn("listFavorites");
  await app.dispatch(SEARCH_OPEN_LIST_CAR, { filter: {} });
  await app.isAt("listcar");
  expect(await reported()).toBe(0);
  await turn("listCar");
  await expect.poll(reported).toBe(1);
});

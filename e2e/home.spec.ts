import { type App, expect, HARDLY, NEWCOMER, test, watchShifts } from "./harness";

/** Keeps the links that the app opens and the events that it sends from now on. */
async function watch(app: App) {
  await app.keepEvents();
  await app.run(({ Deeplink }) => {
    const links: string[] = [];
    const open = Deeplink.onLinking.bind(Deeplink);
    Deeplink.onLinking = (link, options) => {
      links.push(String(link));
      return open(link, options);
    };
    Object.assign(window, { links });
  });
  return {
    lastLink: () => app.page.evaluate("links.at(-1)") as Promise<string>,
    /** What the events of this name were about. */
    reported: async (name: string) => (await app.events(name)).map(({ type }) => type),
  };
}

test("a first start fills the home screen, and looks for cars around the user's city", async ({
  page,
  stand,
  open,
}) => {
  await open();
  for (const text of ["Поиск по кредитному платежу", "Подбор авто", "Новые автомобили", "Предложения для вас"]) {
    await expect(page.getByText(text, { exact: true })).toBeVisible();
  }
  await expect(page.getByPlaceholder("Марка или модель авто")).toBeVisible();
  await expect(page.getByRole("tab", { selected: true })).toHaveText("Главная");

  const around = async () => (await stand.requests()).filter(({ path }) => path === "/searcher/getCars");
  await expect.poll(async () => (await around()).length).toBe(1);
  const [{ body }] = await around();
  expect(body).toMatchObject({ page: 1, per_page: 1 });
  expect(body).toMatchObject({
    filter: { city_id: [expect.any(Number)], geo_distance: { value: 200, unit: "km" } },
  });
  expect(await stand.requests("/strapi/getShowcases")).toHaveLength(1);
});

test("the shelf of the services can be switched off", async ({ page, stand, open }) => {
  await stand.config({ isShelf: false });
  await open();
  await expect(page.getByText("Новые автомобили", { exact: true })).toBeVisible();
  await expect(page.getByText("Предложения для вас", { exact: true })).toBeVisible();
  await expect(page.getByText("Подбор авто", { exact: true })).toHaveCount(0);
});

const LATE = [
  { path: "/strapi/", delay: 3000 },
  { path: "/searcher/", delay: 3000 },
];

/** A flyer that comes later opens its place, and what is below slides. */
const NO_FLYERS = { path: "/strapi/getBanners", body: { data: { data: [] } } };

for (const [start, starts, rules] of [
  ["a first start", 1, []],
  ["a second start", 2, []],
  ["a start with every answer late", 1, LATE],
  ["a second start with every answer late", 2, LATE],
] as const) {
  test(`${start} shows a car with photo, name and payment at once, and nothing moves`, async ({
    page,
    stand,
    open,
  }) => {
    const moved = await watchShifts(page);
    for (let earlier = 1; earlier < starts; earlier += 1) {
      const app = await open();
      // Only a user who is signed in has this flyer.
      await app.signIn(stand);
      await expect
        .poll(() => app.run(({ store }) => store.getState().promo.banners))
        .toContainEqual(expect.objectContaining({ alias: "helper_flyer" }));
      // What has not changed for a moment is stored.
      await page.waitForTimeout(1500);
    }
    for (const rule of rules) await stand.rule(rule);
    if (starts === 1) await stand.rule(NO_FLYERS);
    await page.goto("about:blank");
    await stand.forget();
    await open();
    const car = page.getByRole("button", { name: /^main_open_car_from_compilation_/ }).first();
    await expect(car.getByText(/^от .*\/мес$/)).toBeVisible();
    await expect.poll(() => car.locator("img").evaluate((photo: HTMLImageElement) => photo.naturalWidth)).toBeTruthy();
    if (starts > 1) await expect(page.getByText("Поможем выбрать автомобиль")).toBeInViewport({ ratio: 1 });
    // The last of what home shows.
    await expect(page.getByText("Предложения для вас")).toBeVisible();
    await expect.poll(async () => (await stand.requests("/strapi/getPopups")).length).toBe(1);
    expect(await moved()).toBeLessThan(HARDLY);
  });
}

test("a row of cars leads to a car, to all of its kind and to the assistant; each row is reported once", async ({
  page,
  stand,
  open,
}) => {
  const app = await open();
  // Offers that come later would set the rows up anew.
  await expect(page.getByText("Предложения для вас")).toBeVisible();
  const { lastLink, reported } = await watch(app);
  await page
    .getByRole("button", { name: /^main_open_car_from_compilation_/ })
    .first()
    .click();
  await app.isAt("infocar");
  await app.pressBack();
  await app.isAt("search");

  await page.getByRole("button", { name: "open_compilation_main_new" }).click();
  await app.isAt("listcar");
  const listed = expect.objectContaining({ page: 1, filter: expect.objectContaining({ is_new: true }) });
  await expect.poll(() => stand.bodies("/searcher/getCars")).toContainEqual(listed);
  await app.pressBack();
  await app.isAt("search");

  // The first row may have been in view before anyone watched.
  const ofKind = ["credit", "crossover", "warranty", "million", "chery", "premium"].map((kind) => `main_${kind}`);
  const rows = [...ofKind, "filtersets_velora_cars"];
  const seen = async () => (await reported("main_category_shown")).filter((row) => row !== "main_new");
  // There are no more cars of that kind than its row has, so it has no button for them.
  const headerOf = (row: string) =>
    row === "main_premium"
      ? page.getByText("Премиальные марки", { exact: true })
      : page.getByRole("button", { name: `open_compilation_${row}` });
  const scrollTo = (row: string) => headerOf(row).evaluate((header) => header.scrollIntoView());
  for (const row of rows) {
    await scrollTo(row);
    await expect.poll(seen).toContain(row);
  }
  for (const row of rows.toReversed()) {
    await scrollTo(row);
    await page.waitForTimeout(300);
  }
  expect((await seen()).sort()).toEqual(rows.sort());

  const help = page.getByRole("button", { name: "Написать помощнику", exact: true }).first();
  await page.getByText("Новые автомобили", { exact: true }).scrollIntoViewIfNeeded();
  await page
    .getByRole("button", { name: /^main_open_car/ })
    .first()
    .hover();
  await expect(async () => {
    await page.mouse.wheel(1000, 0);
    await expect(help).toBeInViewport({ timeout: 300 });
  }).toPass();
  await help.click();
  await app.isAt("chat");
  expect(await lastLink()).toContain("/app/chat/car_select?is_show_onboarding=false");
});

test("an offer tells where it was pressed: on the home screen or among all offers", async ({ page, open }) => {
  const app = await open();
  const { lastLink } = await watch(app);
  await page.getByRole("button", { name: "Авто без первого взноса" }).click();
  await expect.poll(lastLink).toMatch(/\/app\/chat\/credit\?from_label=search$/);
  await app.isAt("chat");
  await app.pressBack();
  await app.isAt("search");

  await page.getByRole("button", { name: "open_all_banners" }).click();
  await app.isAt("promoOffers");
  // Until the new screen covers it, the home screen has a button of that name, too.
  await expect(page.getByRole("button", { name: "open_all_banners" })).toHaveCount(0);
  await page.getByRole("button", { name: "Скидки дилеров до 8 %" }).click();
  await expect.poll(lastLink).toMatch(/\?is_new=true&from_label=promoOffers$/);
});

test("a guest's search by payment opens the filter on its credit block", async ({ page, open }) => {
  const app = await open();
  await page.getByRole("button", { name: "Поиск по кредитному платежу" }).click();
  await app.isAt("filter");
  await expect(page.getByText("Хочу купить в кредит")).toBeInViewport();
  expect(await app.run(({ store }) => store.getState().searcher.filter)).toMatchObject({ max_monthly_payment: 22_000 });
});

test("two quick presses on the search bar open the suggestions once", async ({ page, open }) => {
  const app = await open();
  const cancel = page.getByRole("button", { name: "Отменить" });
  await page.getByRole("button", { name: "search_btn_searchInput" }).dblclick();
  await expect(cancel).toHaveCount(1);
  await cancel.click();
  await expect(cancel).toHaveCount(0);
  await app.isAt("search");
  await page.getByRole("button", { name: "search_btn_filter" }).click();
  await app.isAt("filter");
});

test("what can't be loaded keeps its place with a line that loads it, and the rest of the screen works", async ({
  page,
  stand,
  open,
}) => {
  const moved = await watchShifts(page);
  await stand.rule(NO_FLYERS);
  const parts = [
    ["/strapi/getStoryList", "Кредит за один день"],
    ["/searcher/getCarsSelections", "Новые автомобили"],
    ["/strapi/getShowcases", "Подбор авто"],
  ];
  for (const [path] of parts) await stand.rule({ path, status: 500, body: {} });
  const app = await open();
  const again = page.getByRole("button", { name: "Повторить" });
  await expect(again).toHaveCount(parts.length);
  await stand.forget();
  // The third one asks for the services: once, however often the first load tried.
  await again.last().click();
  await expect.poll(async () => (await stand.requests("/strapi/getShowcases")).length).toBe(1);
  await expect(again).toHaveCount(parts.length);
  await page.getByRole("button", { name: "search_btn_filter" }).click();
  await expect(page.getByRole("button", { name: "filter_mainScreen_searchButton" })).toBeVisible();
  await app.pressBack();
  await app.isAt("search");

  await stand.dropRules();
  await again.first().click();
  // The others may come by themselves before anybody asks.
  for (const [, text] of parts) await expect(page.getByText(text, { exact: true })).toBeVisible();
  expect(await moved()).toBeLessThan(HARDLY);
});

test("snow that can't be fetched costs nothing else", async ({ page, stand, open }) => {
  await stand.config({ isWinter: true });
  const snow = /\/Snow-/;
  await page.route(snow, (route) => route.abort());
  const failure = page.waitForEvent("requestfailed", (request) => snow.test(request.url()));
  const app = await open();
  await failure;
  await app.openCar();
  await app.pressBack();
  await expect(page.getByRole("button", { name: "search_btn_filter" })).toBeVisible();
});

test("snow falls only while it is seen", async ({ page, stand, open }) => {
  await stand.config({ isWinter: true });
  const app = await open();
  const falling = () =>
    page.evaluate(() => {
      const isFlake = ({ effect }: Animation) => Number(effect?.getTiming().duration) >= 7000;
      return document.getAnimations().filter((motion) => isFlake(motion) && motion.playState === "running").length;
    });
  await expect.poll(falling).toBeGreaterThan(0);
  await app.openCar();
  expect(await falling()).toBe(0);
  await app.pressBack();
  await expect.poll(falling).toBeGreaterThan(0);
});

test("a flyer that comes late slides in between the services and the cars", async ({ page, stand, open }) => {
  await stand.rule({ path: "/strapi/getBanners", delay: 3000 });
  await open();
  const top = async (text: string) => (await page.getByText(text, { exact: true }).boundingBox())?.y ?? 0;
  await expect(page.getByText("Новые автомобили", { exact: true })).toBeVisible();
  const before = await top("Новые автомобили");
  await expect(page.getByText("Узнайте свой кредитный рейтинг")).toBeInViewport({ ratio: 1 });
  await expect.poll(() => top("Новые автомобили")).toBeGreaterThan(before + 100);
  expect(await top("Узнайте свой кредитный рейтинг")).toBeGreaterThan(await top("Подбор авто"));
});

test("a flyer that is closed for the rest of a run is back with the next start", async ({ page, open }) => {
  const flyer = page.getByText("Поможем выбрать автомобиль");
  let app = await open({ user: NEWCOMER });
  await expect(flyer).toBeInViewport();
  await page.getByRole("button", { name: "Закрыть" }).tap();
  await expect(flyer).not.toBeInViewport();
  await app.persist();
  app = await open();
  await expect(flyer).toBeInViewport();
});

test("an answer without its list takes away nothing of what is known", async ({ stand, open }) => {
  const app = await open();
  const load = () =>
    app.run(async ({ actions: { search, popup, news }, store }) => {
      const { onLoadShelf, onLoadRegions, onGetBanners, onLoadMainScreenBanners, onLoadPromo } = search;
      const loads = [onLoadShelf, onLoadRegions, onGetBanners, onLoadMainScreenBanners, onLoadPromo];
      await Promise.all([...loads, popup.onLoadPopups, news.onLoadNewsInit].map((action) => action()));
      const { dictionaries, dictionariesGeo, promo, news: feed } = store.getState();
      const { banners, mainBanners, modalsPromo, popupsV2 } = promo;
      const known = [dictionaries.shelfItems, dictionariesGeo.regions, banners, mainBanners, modalsPromo, popupsV2];
      return [...known, feed.news].map((entries) => Object.keys(entries).length);
    });
  const known = await load();
  expect(Math.min(...known)).toBeGreaterThan(0);
  for (const path of ["/strapi/", "/searcher/getRegions", "/news/getNews"]) {
    await stand.rule({ path, body: { data: { data: {} } } });
  }
  await stand.rule({ path: "/strapi/getMainPage", body: { data: { data: [{ banners: null }] } } });
  expect(await load()).toEqual(known);
});

import { type App, expect, test } from "./harness";

/** Keeps the links that the app opens and the events that it sends from now on. */
async function watch(app: App) {
  await app.run(({ Deeplink, Analytics }) => {
    const links: string[] = [];
    const events: [name: string, type: unknown][] = [];
    const open = Deeplink.onLinking.bind(Deeplink);
    Deeplink.onLinking = (link, options) => {
      links.push(String(link));
      return open(link, options);
    };
    Analytics.customEvent = (name, params) => void events.push([name, params?.type]);
    Object.assign(window, { links, events });
  });
  return {
    lastLink: () => app.page.evaluate("links.at(-1)") as Promise<string>,
    /** What the events of this name were about. */
    reported: async (name: string) => {
      const events = (await app.page.evaluate("events")) as [string, string][];
      return events.filter(([event]) => event === name).map(([, type]) => type);
    },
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

test("a second start shows at once what was there, and nothing jumps while it is refreshed", async ({
  page,
  stand,
  open,
}) => {
  const app = await open();
  // Only a user who is signed in sees a flyer.
  await app.signIn(stand);
  await expect(page.getByText("Поможем выбрать автомобиль")).toBeVisible();
  await page.waitForTimeout(1000);
  await stand.rule({ path: "/strapi/", delay: 1500 });
  await page.addInitScript(() => {
    const shifts: number[] = [];
    const seen = (entries: PerformanceEntryList) => {
      if (!document.getElementById("splash")) for (const entry of entries) shifts.push(Reflect.get(entry, "value"));
    };
    new PerformanceObserver((list) => seen(list.getEntries())).observe({ type: "layout-shift" });
    Object.assign(window, { shifts });
  });
  await stand.forget();
  await open();
  for (const text of ["Кредит за один день", "Поможем выбрать автомобиль", "Подбор авто"]) {
    await expect(page.getByText(text, { exact: true })).toBeVisible({ timeout: 1000 });
  }
  // The last of several delayed calls in a row.
  await expect.poll(async () => (await stand.requests("/strapi/getPopups")).length, { timeout: 15_000 }).toBe(1);
  expect(await page.evaluate("shifts.reduce((sum, value) => sum + value, 0)")).toBeLessThan(0.01);
});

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
  await expect
    .poll(async () => (await stand.requests("/searcher/getCars")).map(({ body }) => body))
    .toContainEqual(listed);
  await app.pressBack();
  await app.isAt("search");

  // The first row may have been in view before anyone watched.
  const rows = ["main_credit", "main_crossover", "main_warranty", "main_million", "main_premium"];
  const seen = async () => (await reported("main_category_shown")).filter((row) => row !== "main_new");
  const scrollTo = (row: string) =>
    page.getByRole("button", { name: `open_compilation_${row}` }).evaluate((button) => button.scrollIntoView());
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
  await expect(page.getByText("showBlock: credit")).toBeVisible();
  expect(await app.run(({ store }) => store.getState().searcher.filter)).toEqual({ max_monthly_payment: 22_000 });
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

for (const [path, missing] of [
  ["/searcher/getCarsSelections", "Новые автомобили"],
  ["/strapi/getShowcases", "Подбор авто"],
  ["/strapi/getStoryList", "Кредит за один день"],
  ["/strapi/getMainPage", "Предложения для вас"],
]) {
  test(`without an answer to ${path} the rest of the home screen works`, async ({ page, stand, open }) => {
    await stand.rule({ path, delay: 10_000, status: 500, body: {} });
    const app = await open();
    // What is loaded after the cars waits for them.
    const rest = ["Кредит за один день", "Подбор авто", "Новые автомобили"].filter((text) => text !== missing);
    for (const text of rest) await expect(page.getByText(text, { exact: true })).toBeVisible();
    await expect(page.getByText(missing, { exact: true })).toBeHidden();
    await page.getByRole("button", { name: "search_btn_filter" }).click();
    await app.isAt("filter");
  });
}

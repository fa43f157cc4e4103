import type { Page } from "@playwright/test";
import { FILTER_OPEN, FILTER_SET_PARAMS } from "@/modules/filter/types";
import { enterCode, expect, type Stand, test } from "./harness";

const HOST = "velora.example";

const openFilter = (page: Page) => page.getByRole("button", { name: "search_btn_filter" }).tap();
const showButton = (page: Page) => page.getByRole("button", { name: "filter_mainScreen_searchButton" });
const priceField = (page: Page, end: "start" | "end") =>
  page.getByRole("textbox", { name: `filter_mainScreen_betweenValue_price_${end}_input` });

interface Search {
  page: number;
  per_page: number;
  filter: Record<string, unknown>;
}

/** The searches since the last `forget`: counts ask for a single car, lists for more. */
async function searches(stand: Stand) {
  const all = (await stand.bodies("/searcher/getCars")) as Search[];
  return { counts: all.filter(({ per_page }) => per_page === 1), lists: all.filter(({ per_page }) => per_page === 12) };
}
const lastCount = async (stand: Stand) => (await searches(stand)).counts.at(-1)?.filter;

// The offers around the user's city would be counted, too, at any moment.
test.beforeEach(({ stand }) => stand.rule({ path: "getCurrentCity", status: 500, body: {} }));

test("what the user asks for is counted as he goes, and opens as a list", async ({ page, stand, open }) => {
  const app = await open();
  await openFilter(page);
  await app.isAt("filter");
  await expect(showButton(page)).toHaveText(/^Показать\d+ предложени[еяй]$/);
  await stand.forget();

  await page.getByRole("radio", { name: "filter_mainScreen_scrolledRadio_age_3" }).tap();
  await priceField(page, "start").fill("3000000");
  await priceField(page, "end").fill("1000000");
  const wanted = { is_new: false, price_from: 1_000_000, price_to: 3_000_000 };
  await expect.poll(() => lastCount(stand)).toMatchObject(wanted);
  await priceField(page, "end").blur();
  await expect(priceField(page, "start")).toHaveValue("1 000 000");
  await expect(priceField(page, "end")).toHaveValue("3 000 000");
  await expect(showButton(page)).toHaveText(/^Показать\d+ предложени[еяй]$/);

  const counted = await lastCount(stand);
  await showButton(page).dblclick();
  await app.isAt("listcar");
  await expect.poll(async () => (await searches(stand)).lists).toMatchObject([{ page: 1, filter: counted }]);

  await app.pressBack();
  await app.isAt("search");
});

test("a link with a monthly payment opens the form at the credit", async ({ page, stand, open }) => {
  const app = await open({ link: `https://${HOST}/app/filter?max_monthly_payment=30000&show_block='credit'` });
  await app.isAt("filter");
  const amount = page.getByRole("textbox", { name: "filter_mainScreen_switchWithInput_input_credit" });
  await expect(amount).toHaveValue("30 000");
  const credit = page.getByRole("switch", { name: "filter_mainScreen_switchWithInput_switch_credit" });
  await expect(credit).toBeChecked();
  await expect(amount).toBeInViewport({ ratio: 1 });
  await page.getByText("Хочу купить в кредит").tap();
  await expect(credit).not.toBeChecked();
  await credit.tap();
  await expect(credit).toBeChecked();
  await showButton(page).tap();
  await app.isAt("listcar");
  await expect
    .poll(async () => (await searches(stand)).lists)
    .toMatchObject([{ filter: { max_monthly_payment: 30_000 } }]);
});

test("a failed count leaves the form usable, and a closed form leaves the search as it was", async ({
  page,
  stand,
  open,
}) => {
  const app = await open();
  await stand.rule({ path: "/searcher/getCars", status: 500, body: {} });
  await openFilter(page);
  await expect.poll(async () => (await searches(stand)).counts.length).toBeGreaterThan(0);
  await expect(showButton(page)).toHaveText("Показать");
  await stand.dropRules();
  await priceField(page, "end").fill("1500000");
  await expect(showButton(page)).toHaveText(/\d/);

  await stand.rule({ path: "/searcher/getCars", delay: 60_000 });
  await priceField(page, "end").fill("900000");
  await page.keyboard.press("Escape");
  await app.isAt("search");

  await stand.dropRules();
  await stand.forget();
  await openFilter(page);
  await expect(priceField(page, "end")).toHaveValue("");
  await expect(showButton(page)).toHaveText(/\d/);
  expect(await lastCount(stand)).not.toHaveProperty("price_to");
});

test("a city without a name isn't shown as the whole country, unless that is chosen", async ({ page, stand, open }) => {
  await stand.rule({ path: "/searcher/getRegions", status: 500, body: {} });
  const start = async () => {
    const app = await open();
    await app.dispatch(FILTER_SET_PARAMS, { filter: { city_id: [101] } });
    await app.dispatch(FILTER_OPEN);
    return app;
  };
  const region = page.getByRole("button", { name: "filter_mainScreen_region" });
  await start();
  await expect(region).toContainText("Загрузка");
  await expect.poll(() => lastCount(stand)).toMatchObject({ city_id: [101] });
  await region.tap();
  await page.getByRole("button", { name: "filter_bottomPanel_submit" }).tap();
  await expect(region).toContainText("Вся Россия");
  await expect.poll(() => lastCount(stand)).not.toHaveProperty("city_id");

  const app = await start();
  await expect(region).toContainText("Загрузка");
  await stand.dropRules();
  await region.tap();
  await expect(page.getByText("Казань", { exact: true })).toBeVisible();
  await app.pressBack();
  await expect(region).toContainText("Москва");
  await priceField(page, "end").fill("900000");
  await page.getByRole("button", { name: "filter_mainScreen_clear" }).tap();
  await expect(priceField(page, "end")).toHaveValue("");
  await expect(region).toContainText("Москва");
});

test("a link opens the form over any tab, without what it says wrong, and its offers open as a list", async ({
  page,
  stand,
  open,
}) => {
  const app = await open();
  await page.getByRole("tab", { name: "Избранное" }).tap();
  await app.isAt("favorites");
  const follow = (query: string) =>
    app.run(({ Deeplink }, link) => void Deeplink.onLinking(link), `https://${HOST}/app/filter?${query}`);
  await follow("price_from=100000");
  await app.isAt("filter");
  await expect(priceField(page, "start")).toHaveValue("100 000");
  // Over the form that is open already.
  await follow("price_from=-5&price_to=2000000&max_monthly_payment=-3&year_to=abc&catalog=5&city_id=x");
  await expect(priceField(page, "end")).toHaveValue("2 000 000");
  await expect(priceField(page, "start")).toHaveValue("");
  await expect(page.getByRole("switch", { name: "filter_mainScreen_switchWithInput_switch_credit" })).not.toBeChecked();
  await showButton(page).tap();
  await app.isAt("listcar");
  await expect
    .poll(async () => (await searches(stand)).lists.at(0)?.filter)
    .toEqual({ price_to: 2_000_000, use_calculated_price: true });

  // Over what lies over that list.
  await app.openCar();
  await follow("price_to=1500000");
  await app.isAt("filter");
  await showButton(page).tap();
  await app.isAt("listcar");
});

test("a guest who signs in to save the form finds it saved", async ({ page, stand, open }) => {
  let known = 0;
  page.on("requestfinished", (request) => {
    if (request.url().endsWith("/getSearchSubs")) known += 1;
  });
  const app = await open();
  await openFilter(page);
  await app.isAt("filter");
  await priceField(page, "start").fill("900000");
  const save = page.getByRole("button", { name: "filter_mainScreen_saveButton" });
  await save.tap();
  await page.getByRole("textbox", { name: "Ваш номер телефона" }).fill("9000000001");
  await enterCode(page, stand, "79000000001");
  // Before his search is saved, and with all else that is his.
  await expect.poll(() => known).toBeGreaterThan(1);
  await app.isAt("filter");
  await expect(save).toHaveText("Сохранено");
});

import type { Page } from "@playwright/test";
import { type App, expect, test } from "./harness";

/** The path of the address, without what the journeys ask for. */
const path = (page: Page) => new URL(page.url()).pathname;
const isAt = (page: Page, screen: string) =>
  expect.poll(() => page.evaluate("globalThis.velora?.Navigation?.getTargetScreen()").catch(() => "")).toBe(screen);

/** Opens a category of the home screen and the first of its cars, by hand. Gives the car's address. */
async function openCar(page: Page, app: App): Promise<string> {
  const category = page.getByRole("button", { name: /^open_compilation_/ });
  await category.first().tap();
  await app.isAt("listcar");
  await expect.poll(() => path(page)).toMatch(/^\/category\/\d+$/);
  const car = page.getByLabel(/^listCar_view_cardAuto_[^_]+$/);
  await car.first().tap();
  await app.isAt("infocar");
  await expect.poll(() => path(page)).toMatch(/^\/cars\/all\/[^/]+\/[^/]+\/[^/]+$/);
  return path(page);
}

test("each screen has its address: back closes it, forward, a reload and a second tab open it again", async ({
  page,
  stand,
  open,
}) => {
  const app = await open();
  const address = await openCar(page, app);
  const shown = () => page.evaluate("velora.store.getState().searcher.openCar.uuid");
  const car = await shown();

  await page.goBack();
  await app.isAt("listcar");
  await page.goForward();
  await app.isAt("infocar");
  expect(path(page)).toBe(address);

  // What has no address of its own leads to the screen below it.
  await page.getByRole("button", { name: "infocar_autoCard_gallery_item_0" }).tap();
  await app.isAt("gallery");
  await page.reload();
  await isAt(page, "infocar");
  await expect.poll(shown).toBe(car);
  for (const [step, screen, place] of [
    ["goBack", "listcar", /^\/category\//],
    ["goBack", "search", /^\/$/],
    ["goForward", "listcar", /^\/category\//],
    ["goForward", "infocar", /^\/cars\//],
    ["goBack", "listcar", /^\/category\//],
    ["goBack", "search", /^\/$/],
  ] as const) {
    await page[step]();
    await isAt(page, screen);
    expect(path(page)).toMatch(place);
  }
  await page.goBack();
  expect(page.url()).toBe("about:blank");

  const other = await page.context().newPage();
  await other.goto(`${stand.address}${address}?build=autotesting`);
  await isAt(other, "infocar");
});

test("of presses that come while the page is busy each closes one screen", async ({ page, open }) => {
  const app = await open();
  await openCar(page, app);
  await page.getByRole("button", { name: "infocar_autoCard_gallery_item_0" }).tap();
  await app.isAt("gallery");
  await page.evaluate(() => {
    window.addEventListener("popstate", () => history.back(), { once: true });
    history.back();
  });
  await expect.poll(() => page.evaluate("history.state.veloraStep")).toBe(1);
  await app.isAt("listcar");
});

test("what a button closes is behind the user, too, and what stays open keeps its place", async ({ page, open }) => {
  const app = await open();
  await openCar(page, app);
  await page.getByRole("button", { name: "floatedHeader_actionButton_goBack" }).tap();
  await app.isAt("listcar");
  await expect.poll(() => path(page)).toMatch(/^\/category\//);

  // A sheet is a step of its own.
  await page.getByRole("button", { name: "header_btn_right" }).tap();
  const sorting = page.getByRole("dialog");
  await expect(sorting).toBeVisible();
  await expect.poll(() => page.evaluate("history.state.veloraStep")).toBe(2);
  await page.goBack();
  await expect(sorting).toHaveCount(0);
  await app.isAt("listcar");

  // The list of brands lies inside of the filter.
  await page.getByRole("button", { name: "Фильтры" }).tap();
  await app.isAt("filter");
  await page.getByRole("button", { name: "filter_mainScreen_brand_add" }).tap();
  const brands = page.getByRole("tab", { name: "Исключить" });
  await expect(brands).toBeVisible();
  await page.goBack();
  await expect(brands).toHaveCount(0);
  await app.isAt("filter");
  await expect.poll(() => page.evaluate("history.state.veloraStep")).toBe(2);
  for (const screen of ["listcar", "search"] as const) {
    await page.goBack();
    await app.isAt(screen);
  }
});

test("a link is followed once, and not again at a reload", async ({ page, open }) => {
  const app = await open({ link: "velora://velora.example/app/popup?id=insurance" });
  await app.isAt("popup");
  await expect.poll(() => page.url()).not.toContain("link=");
  await page.reload();
  await isAt(page, "search");

  await page.goto(page.url().replace("/?", "/news?"));
  await isAt(page, "news");
  await page.getByRole("button", { name: "header_btn_left" }).tap();
  await isAt(page, "search");
  await expect.poll(() => path(page)).toBe("/");
});

test("a window that has grown shows the same car, whose address can be copied from it", async ({ page, open }) => {
  const app = await open();
  const address = await openCar(page, app);
  await page.setViewportSize({ width: 1280, height: 950 });
  await expect(page.locator("#phone")).toBeVisible();
  await isAt(page, "infocar");
  await expect.poll(() => path(page)).toBe(address);
  await page.goBack();
  await isAt(page, "listcar");
  await expect.poll(() => path(page)).toMatch(/^\/category\//);
  await page.goForward();
  await isAt(page, "infocar");
  await expect.poll(() => path(page)).toBe(address);
});

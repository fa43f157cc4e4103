import type { FrameLocator, Page, Route } from "@playwright/test";
import { ANNA, expect, hosts, passWelcome, signIn, test } from "./harness";

const LARGE = { width: 1280, height: 950 };

/** Counts how often the page is loaded. */
function countLoads(page: Page): () => number {
  let count = 0;
  page.on("domcontentloaded", () => {
    count += 1;
  });
  return () => count;
}

/** Waits until the page has all the scripts that it names. */
const untilFetched = (page: Page) =>
  page.waitForFunction(() => {
    const fetched = new Set(performance.getEntriesByType("resource").map(({ name }) => new URL(name).pathname));
    const named = document.querySelector<HTMLMetaElement>("meta[name=later-scripts]")?.content.split(" ");
    return named?.every((script) => fetched.has(script));
  });

const openFilter = (app: Page | FrameLocator) => app.getByRole("button", { name: "Фильтр" }).tap();
async function findBrand(app: Page | FrameLocator): Promise<void> {
  await openFilter(app);
  await app.getByRole("button", { name: "Выбрать" }).tap();
  await expect(app.getByRole("button", { name: "BMW" })).toBeVisible();
}

test("a page that stands open outlives a release that takes all of its scripts away", async ({
  open,
  operator,
  stand,
}) => {
  const page = await open();
  const loads = countLoads(page);
  await passWelcome(page);
  await untilFetched(page);
  await operator.publish({ keepsOld: false });

  await findBrand(page);
  await page.getByRole("button", { name: "Назад" }).tap();
  await page.getByRole("button", { name: "Закрыть" }).tap();
  await page.getByRole("tab", { name: "Профиль" }).tap();
  await page.getByRole("button", { name: /^Войдите/ }).tap();
  await signIn(page, stand, ANNA);
  await page.getByRole("tab", { name: "Чат" }).tap();
  await expect(page.getByText("Renault Logan, 2020")).toBeVisible();
  expect(loads()).toBe(0);
});

test("a page that lacks a script since a release is loaded anew once somebody needs it", async ({
  page,
  open,
  operator,
}) => {
  const list = /\/Rows-/;
  await page.route(list, (route) => route.abort());
  await open();
  await passWelcome(page);
  await operator.publish({ keepsOld: false });
  await page.unroute(list);
  const loads = countLoads(page);
  await openFilter(page);
  await expect.poll(loads).toBe(1);
  await findBrand(page);
  expect(loads()).toBe(1);
});

test("a script that the newest release lacks, too, is waited for", async ({ page, open, operator }) => {
  await page.setViewportSize(LARGE);
  const app = page.frameLocator("#phone");
  await operator.lose("Rows-");
  await open();
  await passWelcome(app);
  const loads = countLoads(page);
  await openFilter(app);
  await expect.poll(loads).toBe(1);
  const asking = page.waitForRequest(/\/Rows-/);
  const finding = findBrand(app);
  await asking;
  await operator.reset();
  await finding;
  expect(loads()).toBe(1);
});

for (const [fate, meet] of Object.entries({
  "is lost on the way": (route: Route) => route.abort(),
  "comes in part": (route: Route) => route.fulfill({ contentType: "text/javascript", body: "__d(function(" }),
})) {
  test(`a start of which one script ${fate} tries again`, async ({ page, open }) => {
    await page.route(/\/index-.*\.1\.js$/, meet, { times: 1 });
    await open();
    await passWelcome(page);
  });
}

for (const [size, viewport] of Object.entries({ small: undefined, large: LARGE })) {
  test(`in a ${size} window a start without one of its scripts says so, and lets one try again`, async ({
    page,
    operator,
  }) => {
    if (viewport) await page.setViewportSize(viewport);
    const app = viewport ? page.frameLocator("#phone") : page;
    const button = app.getByRole("button", { name: "Повторить" });
    await operator.lose("__expo-metro-runtime-");
    await page.goto(`https://${hosts.page}`);
    await expect(app.getByText("Не удалось загрузить")).toBeVisible();
    await page.context().setOffline(true);
    await button.tap();
    await expect(button).toBeVisible();
    await page.context().setOffline(false);
    await operator.reset();
    await button.tap();
    await passWelcome(app);
  });
}

test("a start that can't decrypt what is stored says so, and goes on once it can", async ({ page, open }) => {
  await open();
  await passWelcome(page);
  const cipher = /\/aes-/;
  await page.route(cipher, (route) => route.abort());
  const opening = open();
  await expect(page.getByText("Не удалось загрузить")).toBeVisible();
  await page.unroute(cipher);
  await opening;
  await expect(page.getByRole("tab", { name: "Профиль" })).toBeVisible();
});

import { readFileSync } from "node:fs";
import type { Locator, Page } from "@playwright/test";
import type axe from "axe-core";
import type { ScreenName } from "@/modules/features";
import { PROMO_OFFERS_OPEN } from "@/modules/promoOffers/types";
import type { ActionType } from "@/store/payloads";
import { ANNA, type App, expect, type OpenOptions, test } from "./harness";

const AXE = readFileSync(require.resolve("axe-core/axe.min.js"), "utf8");

/** What keeps people from using the page with a screen reader or a keyboard. The colours are given by the design. */
async function findFaults(page: Page): Promise<string[]> {
  await page.evaluate(AXE);
  return page.evaluate(async () => {
    const { axe: checker } = globalThis as unknown as { axe: typeof axe };
    const { violations } = await checker.run({ rules: { "color-contrast": { enabled: false } } });
    return violations
      .filter(({ impact }) => impact === "serious" || impact === "critical")
      .flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html.slice(0, 300)}`));
  });
}

/** Controls have their real names in this build. What greets new users there is closed first. */
async function openHome(open: (options: OpenOptions) => Promise<App>, page: Page) {
  const app = await open({ build: "debug" });
  await expect(page.getByRole("heading", { name: "Помощь с выбором авто" })).toBeVisible();
  expect(await findFaults(page), "onboarding").toEqual([]);
  await page.getByRole("button", { name: "Пропустить" }).click();
  await app.isAt("tutorial");
  await page.getByRole("button", { name: "Закрыть" }).click();
  await app.isAt("search");
  await expect(page.getByText(/₽/).first()).toBeVisible();
  return app;
}

test("axe finds nothing serious on the home screen, the suggestions, a story and the offers", async ({
  page,
  stand,
  open,
}) => {
  const app = await openHome(open, page);
  expect(await findFaults(page), "home").toEqual([]);
  await app.signIn(stand);
  expect(await findFaults(page), "home, signed in").toEqual([]);

  await app.dispatch(PROMO_OFFERS_OPEN);
  await app.isAt("promoOffers");
  expect(await findFaults(page), "offers").toEqual([]);
  await page.getByRole("button", { name: "Назад" }).click();

  await page.getByRole("button", { name: "Марка или модель авто" }).click();
  await app.isAt("suggest");
  expect(await findFaults(page), "suggestions").toEqual([]);
  await page.getByRole("button", { name: "Отменить" }).click();
  // The search bar moves back to its place, and the stories with it.
  await app.isAt("search");

  await page.getByLabel("stories").getByRole("button").first().click();
  await app.isAt("story");
  await expect(page.getByRole("button", { name: "Дальше" }).first()).toBeVisible();
  expect(await findFaults(page), "story").toEqual([]);
});

test("axe finds nothing serious on the card of a car, and a small phone cuts no main words", async ({ page, open }) => {
  await page.setViewportSize({ width: 320, height: 568 });
  const app = await openHome(open, page);
  await app.openCar({ is_velora_car: true });
  const isCut = (label: Locator) =>
    label.evaluate((box) => box.scrollWidth > box.clientWidth || box.scrollHeight > box.clientHeight);
  for (const name of ["Позвонить", "Пожаловаться на объявление"]) {
    const label = page.getByRole("button", { name }).getByText(name);
    await expect(label).toBeVisible();
    expect(await isCut(label), name).toBe(false);
  }
  await expect(page.getByText("Похожие объявления")).toBeAttached();
  await page.getByRole("button", { name: "Посмотреть все" }).first().click();
  const vin = page.getByText(/^\w{4}\*+$/);
  await expect(vin).toBeVisible();
  // The first letters of a common make are the widest.
  await vin.evaluate((label) => {
    label.textContent = `WVWZ${"*".repeat(13)}`;
  });
  expect((await vin.boundingBox())?.height).toBeLessThan(30);
  expect(await findFaults(page)).toEqual([]);

  await app.run(({ Navigation }) => Navigation.showModal("deactivateaccount"));
  const longest = page.getByText("Деактивировать старый аккаунт", { exact: true });
  await expect(longest).toBeVisible();
  expect(await isCut(longest), "the longest name of a button").toBe(false);
});

/** How the other screens are opened, by the name of each. */
const SCREENS: [screen: ScreenName, type: ActionType, payload?: object][] = [
  ["listcar", "Search/SEARCH_OPEN_LIST_CAR", { filter: {} }],
  ["filter", "Filter/FILTER_OPEN"],
  ["news", "News/NEWS_OPEN"],
  ["offers", "Offers/OFFERS_SHOW"],
  ["adList", "Profile/PROFILE_OPEN_AD_LIST"],
  ["reports", "Profile/PROFILE_OPEN_REPORTS"],
  ["agreements", "Profile/PROFILE_OPEN_AGREEMENT"],
  ["sellAuto", "SellAuto/OPEN"],
  ["adsubmission", "Profile/PROFILE_OPEN_AD_SUBMISSION"],
  ["wallet", "Wallet/WALLET_OPEN"],
  ["secondCallForm", "SecondCallForm/SECOND_CALL_FORM_OPEN", { applicationId: "1" }],
  ["lowCreditRating", "CreditRating/CREDIT_RATING_OPEN_LOW_RATING_SCREEN"],
  ["carselection", "CarSelection/CAR_SELECTION_OPEN"],
];

test("axe finds nothing serious on the other screens", async ({ page, stand, open }) => {
  const first = await openHome(open, page);
  await first.enter(stand, ANNA);
  const faults: Record<string, string[]> = {};
  const check = async (name: string) => {
    await expect(page.getByRole("progressbar", { name: "Загрузка" })).toHaveCount(0);
    await expect(page.locator("[aria-busy=true]")).toHaveCount(0);
    const found = await findFaults(page);
    if (found.length > 0) faults[name] = found;
  };
  for (const name of ["Избранное", "Профиль", "Чат"]) {
    await page.getByRole("tab", { name }).click();
    await check(name);
  }
  await page.getByText("До встречи!").click();
  await check("chat");
  for (const [name, type, payload] of SCREENS) {
    const app = await open({ build: "debug" });
    await app.run(({ store }, action) => void store.dispatch(action as never), { type, payload });
    await app.isAt(name);
    await check(name);
  }
  expect(faults).toEqual({});
});

test("axe finds nothing serious while the answers are on their way", async ({ page, stand, open }) => {
  const app = await openHome(open, page);
  await app.signIn(stand);
  for (const path of ["/searcher/", "/drafts/", "/strapi/", "/creditoffers/"])
    await stand.rule({ path, delay: 60_000 });
  const slow = ["listcar", "offers", "adList"];
  for (const [name, type, payload] of SCREENS.filter(([screen]) => slow.includes(screen))) {
    await app.run(({ store }, action) => void store.dispatch(action as never), { type, payload });
    await app.isAt(name);
    await expect(page.getByRole("progressbar", { name: "Загрузка" }).first()).toBeVisible();
    expect(await findFaults(page), name).toEqual([]);
  }
  await page.reload();
  await expect(page.getByRole("tab", { name: "Профиль" })).toBeVisible();
  expect(await findFaults(page), "home").toEqual([]);
});

/** The samples are many: each test takes every fourth one. */
const SHARES = [0, 1, 2, 3];
for (const share of SHARES) {
  test(`axe finds nothing serious in the kit, part ${share + 1} of ${SHARES.length}`, async ({ page, stand }) => {
    await page.goto(`${stand.address}/?kit`);
    await expect(page.getByRole("link").first()).toBeVisible();
    const names = await page.getByRole("link").allTextContents();
    const faults: Record<string, string[]> = {};
    let errors: string[] = [];
    page.on("pageerror", ({ message }) => errors.push(message));
    for (const name of names.filter((_, index) => index % SHARES.length === share)) {
      errors = [];
      await page.goto(`${stand.address}/?kit=${name}`);
      await expect(page.locator("#splash")).toHaveCount(0);
      const found = [...(await findFaults(page)), ...errors];
      if (found.length > 0) faults[name] = found;
    }
    expect(faults).toEqual({});
  });
}

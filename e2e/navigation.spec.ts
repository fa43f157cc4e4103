import type { Locator } from "@playwright/test";
import { FILTER_CLOSE, FILTER_OPEN } from "@/modules/filter/types";
import { INFO_CLOSE, INFO_OPEN } from "@/modules/info/types";
import { TESLA_OPEN } from "@/modules/landings/types";
import { NEWS_CLOSE, NEWS_OPEN } from "@/modules/news/types";
import { PROMO_OFFERS_OPEN } from "@/modules/promoOffers/types";
import { SEARCH_OPEN_LIST_CAR } from "@/modules/search/types";
import { expect, tapTwice, test } from "./harness";

test("each tab shows its screen, and the one for selling is never selected", async ({ page, open }) => {
  const app = await open();
  // Screens may have tabs of their own.
  const selected = page.getByTestId(/^bottomTabs_/).and(page.getByRole("tab", { selected: true }));
  await expect(page.getByRole("tab")).toHaveText(["Главная", "Избранное", "Продать", "Чат", "Профиль"]);
  await app.isAt("search");

  for (const [tab, screen] of [
    ["Избранное", "favorites"],
    ["Чат", "listchat"],
    ["Профиль", "profile"],
    ["Главная", "search"],
  ] as const) {
    await page.getByRole("tab", { name: tab }).click();
    await expect(selected).toHaveText(tab);
    await app.isAt(screen);
  }

  await page.getByRole("tab", { name: "Продать" }).click();
  // There are two ways to sell a car.
  await app.isAt("sellAuto");
  await app.pressBack();
  await expect(selected).toHaveText("Главная");
});

test("screens open and close by their actions and by the back key", async ({ open }) => {
  const app = await open();
  for (const [openType, screen, closeType] of [
    [NEWS_OPEN, "news", NEWS_CLOSE],
    [FILTER_OPEN, "filter", FILTER_CLOSE],
  ] as const) {
    await app.dispatch(openType);
    await app.isAt(screen);
    await app.dispatch(closeType);
    await app.isAt("search");

    await app.dispatch(openType);
    await app.isAt(screen);
    await app.pressBack();
    await app.isAt("search");
  }
});

test("two quick presses open one screen", async ({ open }) => {
  const app = await open();
  await app.run(({ Navigation }) => {
    Navigation.push("searchStack", "news");
    Navigation.push("searchStack", "news");
  });
  await app.isAt("news");
  await app.pressBack();
  await app.isAt("search");
});

test("a double press that closes a screen or a sheet doesn't reach what lay below it", async ({ page, open }) => {
  const app = await open();
  const pressTwice = async (button: Locator) => {
    await button.click({ trial: true });
    const { x = 0, y = 0, width = 0, height = 0 } = (await button.boundingBox()) ?? {};
    for (let press = 0; press < 2; press += 1) await page.touchscreen.tap(x + width / 2, y + height / 2);
  };
  await app.dispatch(SEARCH_OPEN_LIST_CAR, { filter: {} });
  await app.isAt("listcar");
  await page.getByRole("button", { name: "Фильтры" }).tap();
  await app.isAt("filter");
  // Below it lies the tab of the chats.
  await pressTwice(page.getByRole("button", { name: "filter_mainScreen_searchButton" }));
  await app.isAt("listcar");

  await page.getByRole("button", { name: "header_btn_right" }).tap();
  // Below it lies the button of the filter.
  await pressTwice(page.getByRole("radio", { name: "По дате" }));
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await app.isAt("listcar");

  // Below it the focus comes back to the button of the filter.
  await page.getByRole("button", { name: "Фильтры" }).tap();
  await app.isAt("filter");
  await page.getByRole("button", { name: "filter_mainScreen_searchButton" }).press("Enter");
  await app.isAt("listcar");
  await page.keyboard.press("Enter");
  await app.isAt("listcar");
});

test("a screen scrolls and takes presses at once, but for a second one where the first has led there", async ({
  page,
  open,
}) => {
  const app = await open();
  await app.dispatch(SEARCH_OPEN_LIST_CAR, { filter: {} });
  await app.isAt("listcar");
  const filter = page.getByRole("button", { name: "Фильтры" });
  await filter.tap();
  await app.isAt("filter");
  // Below it lies the tab of the chats.
  await tapTwice(page.getByRole("button", { name: "filter_mainScreen_searchButton" }), 600);
  await app.isAt("listcar");

  const middle = async (view: Locator) => {
    const { x = 0, y = 0, width = 0, height = 0 } = (await view.boundingBox()) ?? {};
    return { x: x + width / 2, y: y + height / 2 };
  };
  const car = page.getByLabel(/^listCar_view_cardAuto_[^_]+$/).first();
  const place = await middle(car);
  const button = await middle(filter);
  await page.touchscreen.tap(place.x, place.y);
  const name = page.getByLabel("infocar_autoCard_name");
  await name.waitFor();
  const finger = await page.context().newCDPSession(page);
  await finger.send("Input.synthesizeScrollGesture", { ...place, yDistance: -300, speed: 3000 });
  await expect(name).not.toBeInViewport();

  await app.pressBack();
  await page.mouse.move(place.x, place.y);
  await page.mouse.wheel(0, 1000);
  await expect(car).not.toBeInViewport();
  await page.touchscreen.tap(button.x, button.y);
  await app.isAt("filter");
});

test("a stack of pushed screen, modal and overlay closes from the top", async ({ open }) => {
  const app = await open();
  await app.run(({ Navigation }) => Navigation.push("searchStack", "news"));
  await app.isAt("news");
  await app.run(({ Navigation }) => Navigation.showModal("agreements"));
  await app.isAt("agreements");
  await app.run(({ Navigation }) => Navigation.showOverlay("info"));
  await app.isAt("info");

  for (const below of ["agreements", "news", "search"] as const) {
    await app.pressBack();
    await app.isAt(below);
  }
});

test("a screen that closes and opens in one go is open, and can be closed again", async ({ open }) => {
  const app = await open();
  for (const [screen, openType, closeType] of [
    ["filter", FILTER_OPEN, FILTER_CLOSE],
    ["info", INFO_OPEN, INFO_CLOSE],
  ] as const) {
    await app.dispatch(openType, { mod: "error" });
    await app.isAt(screen);
    await app.run(
      async ({ store, Navigation }, [closing, opening]) => {
        // Whoever closes everything may still be waiting for the navigator when the next screen opens.
        const closed = [Navigation.dismissAllModals(), Navigation.dismissAllOverlay()];
        store.dispatch(closing);
        store.dispatch(opening);
        await Promise.all(closed);
      },
      [{ type: closeType }, { type: openType, payload: { mod: "error" } }] as const,
    );
    await app.isAt(screen);
    await app.dispatch(closeType);
    await app.isAt("search");
  }
});

test("the back key closes the overlay in front, not the screen that has opened below it", async ({ open }) => {
  const app = await open();
  await app.dispatch(INFO_OPEN, { mod: "error" });
  await app.isAt("info");
  await app.run(({ Navigation }) => Navigation.push("mainStack", "news"));
  for (const below of ["news", "search"] as const) {
    await app.pressBack();
    await app.isAt(below);
  }
});

test("the list of cars opens although a brand's page lies over it", async ({ page, open }) => {
  const app = await open();
  const openList = () => app.dispatch(SEARCH_OPEN_LIST_CAR, { filter: {} });
  await openList();
  await app.isAt("listcar");
  await app.dispatch(TESLA_OPEN);
  await app.isAt("tesla");
  await openList();
  await app.isAt("listcar");
  await expect(page.getByRole("heading", { name: "tesla" })).toBeHidden();
});

test("on a tab's first screen Escape warns, and leaves at a second press within two seconds", async ({
  page,
  open,
}) => {
  const start = Date.now();
  // Timers run on, but no wait of the journey counts as the user's.
  const setTime = (ms: number) => page.clock.setFixedTime(start + ms);
  await setTime(0);
  await open();
  const warning = page.getByText("Нажмите ещё раз для выхода");
  const tabs = page.getByRole("tablist");

  await page.keyboard.press("Escape");
  await expect(warning).toBeVisible();
  await expect(warning).toBeHidden();

  await setTime(2500);
  await page.keyboard.press("Escape");
  await expect(warning).toBeVisible();
  await expect(tabs).toBeVisible();

  await setTime(4000);
  await page.keyboard.press("Escape");
  await expect(page).toHaveURL("about:blank");
});

for (const [code, scripts] of [
  ["own code", "**/code-*.js"],
  ["share of the common code", "**/__common-*.js"],
]) {
  test(`a screen whose ${code} doesn't arrive says so, and comes at the next try`, async ({ page, open }) => {
    await page.route(scripts, (route) => route.abort());
    const app = await open();
    await app.dispatch(PROMO_OFFERS_OPEN);
    await expect(page.getByText("Что-то пошло не так")).toBeVisible();

    await page.unroute(scripts);
    await page.getByRole("button", { name: "Повторить" }).click();
    await expect(page.getByRole("button", { name: "Повторить" })).toBeHidden();
    await expect(page.getByText("Что-то пошло не так")).toBeHidden();
    await app.isAt("promoOffers");
  });
}

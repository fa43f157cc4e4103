import type { Page } from "@playwright/test";
import { PROFILE_OPEN_RATING } from "@/modules/profile/types";
import { SEARCH_OPEN_LIST_CAR } from "@/modules/search/types";
import { expect, test } from "./harness";

const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });
const title = (page: Page, name: string) => page.getByRole("heading", { name });

/** The home screen waits no longer for its first car. */
const SLOW_MS = 2300;

/** What stands below the launch screen when that begins to fade: the texts of the page's headings, once it has pictures. */
async function watchLaunch(page: Page) {
  await page.addInitScript(() => {
    const look = () => {
      if (document.getElementById("splash")?.style.opacity !== "0") return;
      watcher.disconnect();
      const isShown = (element: Element) => !element.closest("[inert]") && element.checkVisibility();
      const pictures = [...document.images].filter((picture) => isShown(picture) && picture.naturalWidth > 0);
      const headings = [...document.querySelectorAll("h1")].filter(isShown).map(({ textContent }) => textContent);
      Object.assign(window, { launched: pictures.length > 0 && headings });
    };
    const watcher = new MutationObserver(look);
    watcher.observe(document, { subtree: true, attributes: true, attributeFilter: ["style"] });
  });
  return () => page.evaluate("launched");
}

test("a new user is shown what the app does and where he can sell, once", async ({ page, stand, open }) => {
  const readLaunch = await watchLaunch(page);
  const asked: string[] = [];
  page.on("request", (request) => asked.push(request.url()));
  await page.route(/img_onboarding_img1/, async (route) => {
    await new Promise((resolve) => setTimeout(resolve, SLOW_MS));
    await route.continue();
  });
  const app = await open({ build: "debug" });
  await app.keepEvents();
  await expect(title(page, "Помощь с выбором авто")).toBeVisible();
  expect(await readLaunch()).toEqual(["Помощь с выбором авто"]);
  // Only its own buttons close it: the rest of the start waits for them.
  await app.pressBack();
  await button(page, "Далее").tap();
  // All slides are there from the start.
  await expect(title(page, "Подача заявки на кредит онлайн")).toBeInViewport({ ratio: 1 });
  await button(page, "Далее").tap();
  await expect(title(page, "Доставка авто")).toBeInViewport({ ratio: 1 });
  await expect(button(page, "Пропустить")).toHaveCount(0);
  await button(page, "Перейти в приложение").tap();

  await expect(title(page, "Продажа авто в Велора")).toBeVisible();
  expect(await app.events("onboarding_close")).toHaveLength(1);
  await app.pressBack();
  await button(page, "Попробовать").tap();
  await app.isAt("sellAuto");
  await expect.poll(async () => (await stand.requests("getPopups")).length).toBe(1);
  // On a weak network the cars that it covers would hold it up.
  const firstOf = (name: string) => asked.findIndex((address) => address.includes(name));
  expect(firstOf("img_onboarding_img1")).toBeLessThan(firstOf("getCarsSelections"));
  expect(firstOf("getCarsSelections"), "The cars come before what can wait").toBeLessThan(firstOf("getCurrentTime"));
  await expect.poll(() => stand.bodies("/news/getNews")).toContainEqual({ page: 1, per_page: 10 });
  await expect.poll(() => stand.bodies("/catalog/getDictionaries")).toContainEqual({});
  await expect.poll(() => app.isStored("app", '"isShowOnboarding":false')).toBe(true);
  await expect.poll(() => app.isStored("app", '"tutorials":{"ad":true}')).toBe(true);

  const next = await open({ build: "debug" });
  await expect.poll(async () => (await stand.requests("getPopups")).length).toBe(2);
  await next.isAt("search");
});

test("a link that covers the introduction ends it, and one that comes later isn't covered by what the start shows", async ({
  page,
  open,
}) => {
  const app = await open({ build: "debug" });
  await expect(title(page, "Помощь с выбором авто")).toBeVisible();
  await app.run(({ Deeplink }) => Deeplink.onLinking("https://velora.example/app/main"));
  await app.isAt("tutorial");
  await app.run(({ Deeplink }) => Deeplink.onLinking("https://velora.example/safedeal"));
  await app.isAt("popup");
  await expect(title(page, "Продажа авто в Велора")).toHaveCount(0);
});

test("whoever has looked at ten cars is asked how he likes the app, and can say what it lacks", async ({
  page,
  stand,
  open,
}) => {
  const app = await open({ os: "ios" });
  await app.run(async ({ RestV2, actions }) => {
    const { results = [] } = await RestV2.request("getCars", { page: 1, perPage: 12, filter: {} });
    const { infocar } = actions;
    for (const { uuid } of results.slice(0, 10)) {
      await infocar.openAdInMarket({ uuid: String(uuid) });
      await infocar.onLoadInfo();
    }
  });
  await expect(title(page, "Вам нравится В.Лора?")).toBeVisible();
  await page.getByRole("radio", { name: "rating_star_3" }).tap();
  await expect(page.getByText("Нам очень жаль. Расскажите, что мы могли бы улучшить :)")).toBeVisible();
  await button(page, "Написать отзыв").tap();

  await expect(page.getByText("Обратная связь")).toBeVisible();
  await page.getByPlaceholder("Ваш email для ответа").fill("me@velora");
  await page.keyboard.press("Enter");
  const text = page.getByPlaceholder("Расскажите, что мы можем улучшить в приложении");
  await expect(text).toBeFocused();
  await text.fill("Мало фильтров");
  await button(page, "Отправить").tap();
  await page.getByPlaceholder("Ваш email для ответа").fill("me@velora.example");
  await button(page, "Отправить").dblclick();
  await expect(page.getByText("Спасибо за обратную связь!")).toBeVisible();
  const sent = { type: "review", rating: 3, message: "Мало фильтров", email: "me@velora.example" };
  expect(await stand.bodies("web_requests")).toEqual([expect.objectContaining(sent)]);
});

test("a good rating leads to the store, and a refusal is final", async ({ page, stand, open }) => {
  const link = "https://store.example/velora";
  await stand.config({ storeRatingLinks: { Velora: { link, storeTitle: "магазине" } } });
  const app = await open();
  const isAsked = () => app.run(({ store }) => store.getState().options.optionsReport.isShow);
  await app.dispatch(PROFILE_OPEN_RATING);
  await button(page, "Больше не спрашивать").tap();
  await app.isAt("search");
  expect(await isAsked()).toBe(false);

  await app.dispatch(PROFILE_OPEN_RATING);
  await page.getByRole("radio", { name: "rating_star_5" }).tap();
  await expect(page.getByText("Нам очень приятно! Оценить приложение в магазине?")).toBeVisible();
  await page.context().route(link, (route) => route.fulfill({ body: "" }));
  const store = page.context().waitForEvent("page");
  await button(page, "Поставить оценку").tap();
  await expect(await store).toHaveURL(link);
  await app.isAt("search");
});

test("a page of the content service leads on, and a list tells of its offer once", async ({ page, open }) => {
  const app = await open();
  await app.run(({ Deeplink }) => Deeplink.onLinking("https://velora.example/safedeal"));
  const steps = page.getByText("Продавец получает оплату");
  await expect(steps).toBeVisible();
  await page.getByText("Продолжить").tap();
  await app.isAt("chat");
  await app.pressBack();
  await expect(steps).toHaveCount(0);

  const openList = () => app.dispatch(SEARCH_OPEN_LIST_CAR, { filter: {}, currentOpenModalInListCars: "new_cars" });
  const offer = page.getByText("Новые автомобили с гарантией");
  await openList();
  await expect(offer).toBeVisible();
  await page.getByText("Смотреть автомобили").tap();
  await expect(offer).toHaveCount(0);
  await app.pressBack();
  await app.isAt("search");
  await openList();
  await expect(page.getByLabel(/^listCar_view_cardAuto_[^_]+$/).first()).toBeVisible();
  await expect(offer).toHaveCount(0);
});

test("a flyer closes with its group; the next start or a logout brings it back", async ({ page, stand, open }) => {
  const banner = (id: number, group: string, closeRule?: string) => ({
    id,
    group,
    closeRule,
    type: "v2",
    weight: id,
    title: `Листовка ${id}`,
    place: [{ name: "listing", isClose: true, position: id - 1 }],
  });
  const data = [banner(1, "a", "nextRun"), banner(2, "a"), banner(3, "b")];
  await stand.rule({ path: "getBanners", body: { data } });
  const start = async () => {
    const app = await open();
    await app.dispatch(SEARCH_OPEN_LIST_CAR, { filter: {} });
    await expect(page.getByLabel(/^listCar_view_cardAuto_[^_]+$/).first()).toBeVisible();
    return app;
  };
  const flyers = page.getByText(/^Листовка \d$/);
  const app = await start();
  await expect(flyers).toHaveText(["Листовка 1", "Листовка 2", "Листовка 3"]);
  await button(page, "Закрыть").first().tap();
  await expect(flyers).toHaveText(["Листовка 3"]);
  await button(page, "Закрыть").first().tap();
  await expect(flyers).toHaveCount(0);
  await expect.poll(() => app.isStored("promo", '{"id":"b","date"')).toBe(true);

  const next = await start();
  await expect(flyers).toHaveText(["Листовка 1", "Листовка 2"]);
  await next.dispatch("Profile/PROFILE_LOGOUT");
  await next.dispatch(SEARCH_OPEN_LIST_CAR, { filter: {} });
  await expect(flyers).toHaveText(["Листовка 1", "Листовка 2", "Листовка 3"]);
});

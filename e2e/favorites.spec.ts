import type { Locator, Page } from "@playwright/test";
import { SEARCH_OPEN_LIST_CAR } from "@/modules/search/types";
import { ANNA, type App, expect, openIn, type Stand, test, turnTo } from "./harness";

const NOTICE = "Поиск сохранен. Частоту уведомлений можно поменять в Избранном";

const asked = async (stand: Stand, part: string) =>
  (await stand.requests(part)).map(({ path, body }) => [path.split("/").at(-1), body]);
const like = (page: Page) => page.getByRole("button", { name: "Добавить в избранное" });
const unlike = (page: Page | Locator) => page.getByRole("button", { name: "Убрать из избранного" });
const openList = async (app: App, page: Page) => {
  await app.dispatch(SEARCH_OPEN_LIST_CAR, { filter: { is_new: false } });
  await expect(like(page).first()).toBeVisible();
};
const openTab = (page: Page) => page.getByRole("tab", { name: "Избранное" }).tap();
const cards = (page: Page) => page.getByLabel(/^listFavorites_view_cardAuto_[^_]+$/);

test("a guest's favourites outlive a restart and come with him to his account, also at the second try", async ({
  page,
  stand,
  open,
}) => {
  let app = await open();
  await openList(app, page);
  await like(page).first().tap();
  await expect(unlike(page)).toHaveCount(1);
  await like(page).first().tap();
  await expect(unlike(page)).toHaveCount(2);
  expect(await stand.requests("/favorites/")).toEqual([]);

  app = await open();
  await openTab(page);
  await expect(cards(page)).toHaveCount(2);
  await stand.rule({ path: "/favorites/addFavoriteCar", times: 1, status: 500, body: {} });
  await app.signIn(stand, ANNA);
  await app.run(({ actions }) => actions.favorites.onSyncCars());
  // The account has some already: all stand there without a pull.
  await expect
    .poll(() => app.run(({ store }) => Object.keys(store.getState().favorites.cars).length))
    .toBeGreaterThan(2);
  const ids = [expect.any(Number), expect.any(Number)];
  expect(await asked(stand, "/favorites/")).toEqual([
    ["addFavoriteCar", { cars_ids: ids }],
    ["addFavoriteCar", { cars_ids: ids }],
    ["getFavoriteCars", {}],
  ]);
  expect((await asked(stand, "getCars")).at(-1)?.[1]).toMatchObject({ filter: { published_only: false } });
});

test("a heart on the list can be taken back until the list is left; a refused one fills again", async ({
  page,
  stand,
  open,
}) => {
  const app = await open();
  await app.signIn(stand);
  await openList(app, page);
  await like(page).first().tap();
  await openTab(page);
  const list = cards(page);
  const empty = list.getByRole("button", { name: "Добавить в избранное" });
  const full = list.getByRole("button", { name: "Убрать из избранного" });
  await full.tap();
  await expect(empty).toBeVisible();
  await empty.tap();
  await expect(full).toBeVisible();
  await expect
    .poll(async () => (await asked(stand, "/favorites/")).map(([name]) => name))
    .toContain("removeFavoriteCar");

  await stand.forget();
  await stand.rule({ path: "/favorites/removeFavoriteCar", status: 500, delay: 60_000, body: {} });
  await full.tap();
  await expect(empty).toBeVisible();
  await expect.poll(() => stand.requests("/favorites/removeFavoriteCar")).toHaveLength(1);
  await stand.dropRules();
  await expect(full).toBeVisible();
  await full.tap();
  await expect(empty).toBeVisible();
  await page.getByRole("tab", { name: "Главная" }).tap();
  await openTab(page);
  await expect(page.getByText("Нет сохраненных объявлений")).toBeVisible();
});

test("hearts pressed without a network outlast the app, and are sent once by the window in use", async ({
  page,
  stand,
  open,
}) => {
  let app = await open({ user: ANNA });
  const context = page.context();
  const kept = (one: App) => one.run(({ store }) => Object.keys(store.getState().favorites.cars).sort());
  const toServer = async () => (await asked(stand, "/favorites/")).filter(([name]) => name !== "getFavoriteCars");
  await app.run(({ actions }) => actions.favorites.onSyncCars());
  const before = await kept(app);
  await openList(app, page);
  await context.setOffline(true);
  await stand.forget();
  await like(page).first().tap();
  await openTab(page);
  // The first one is the new one.
  await unlike(cards(page)).nth(1).tap();
  await expect.poll(() => kept(app)).toHaveLength(before.length);
  const wanted = await kept(app);
  expect(wanted).not.toEqual(before);
  await app.persist();
  await page.goto("about:blank");
  await context.setOffline(false);

  app = await open();
  await expect.poll(toServer).toHaveLength(2);
  await expect.poll(async () => (await asked(stand, "/favorites/")).at(-1)?.[0]).toBe("getFavoriteCars");
  await expect.poll(() => app.run(({ store }) => store.getState().favorites.unsent)).toEqual({});
  expect(await kept(app)).toEqual(wanted);

  // What is corrected in another window goes out as it was corrected.
  const other = await openIn(await context.newPage(), stand);
  await turnTo(page);
  await context.setOffline(true);
  await stand.forget();
  const press = (one: App, name: "onAddFavorites" | "onDelFavorites", uuid: string, id: number) =>
    one.run(({ actions }, heart) => void actions.favorites[heart.name](heart), { name, uuid, id });
  await press(app, "onAddFavorites", "a", 1);
  await press(app, "onAddFavorites", "b", 2);
  await turnTo(other.page);
  await press(other, "onDelFavorites", "a", 1);
  await context.setOffline(false);
  await expect.poll(toServer).toHaveLength(2);
  await turnTo(page);
  await expect.poll(() => app.run(({ store }) => store.getState().favorites.unsent)).toEqual({});
  expect(await toServer()).toEqual(
    expect.arrayContaining([
      ["addFavoriteCar", { cars_ids: [2] }],
      ["removeFavoriteCar", { car_id: 1 }],
    ]),
  );
  expect(await toServer()).toHaveLength(2);
});

test("what is new is told from the start; a saved search is one in every window, and no other list is", async ({
  page,
  stand,
  open,
}) => {
  const dot = (tab: string) => page.getByRole("tab", { name: tab }).getByTestId("dot");
  let app = await open({ user: ANNA });
  await app.persist();
  app = await open();
  await expect(dot("Избранное")).toBeVisible();
  await expect(dot("Профиль")).toBeVisible();
  // Opened by their pushes the searches are seen, too.
  await expect.poll(() => app.run(({ Firebase }) => Firebase.messaging.isBackgroundState)).toBe(true);
  const subs = await app.run(({ store }) => Object.values(store.getState().searchsub.subs));
  for (const sub of subs.filter(({ unread_count }) => unread_count)) {
    const data = { event_name: "car_subscription", search_subscription: JSON.stringify(sub) };
    await stand.push({ messageId: String(sub.id), data, opened: true });
    await expect.poll(() => asked(stand, "readSearchSub")).toContainEqual(["readSearchSub", { id: sub.id }]);
    await app.isAt("listcar");
    await expect(page.getByText("Сохранено").last()).toBeVisible();
  }
  await expect(dot("Избранное")).toHaveCount(0);

  const label = (one: Page) => one.getByRole("button", { name: /^Сохран(ено|ить)$/ }).last();
  await openList(app, page);
  await expect(label(page)).toHaveText("Сохранить");
  const other = await openIn(await page.context().newPage(), stand);
  await openList(other, other.page);
  await label(other.page).tap();
  await expect(label(other.page)).toHaveText("Сохранено");
  await turnTo(page);
  await expect(label(page)).toHaveText("Сохранено");

  await stand.rule({ path: "/subscriber/addSearchSub", delay: 60_000 });
  await app.dispatch(SEARCH_OPEN_LIST_CAR, { filter: { is_new: true } });
  await label(page).tap();
  await expect.poll(async () => (await asked(stand, "addSearchSub")).length).toBe(2);
  await app.dispatch(SEARCH_OPEN_LIST_CAR, { filter: { price_to: 1_500_000 } });
  await stand.dropRules();
  await expect(page.getByText(NOTICE)).toBeVisible();
  await expect(label(page)).toHaveText("Сохранить");
});

test("a search is saved with one tap, tells of new cars as often as one likes, and goes with two", async ({
  page,
  stand,
  open,
}) => {
  const app = await open();
  await app.signIn(stand);
  await openList(app, page);
  await page.getByRole("button", { name: "Сохранить" }).tap();
  await expect(page.getByText("Сохранено")).toBeVisible();
  expect(await asked(stand, "SearchSub")).toContainEqual([
    "addSearchSub",
    expect.objectContaining({ notify_type: "once_a_day", title: expect.any(String) }),
  ]);
  await page.getByText(NOTICE).tap();
  await expect(page.getByRole("heading", { name: "Подписка на поиск" })).toBeVisible();
  await expect(page.getByRole("textbox")).not.toHaveValue("");
  await page.getByRole("textbox").fill("Для дачи");
  await page.getByText("Без уведомлений").tap();
  await page.getByRole("button", { name: "Сохранить поиск" }).tap();
  await expect
    .poll(() => asked(stand, "updateSearchSub"))
    .toEqual([["updateSearchSub", expect.objectContaining({ notify_type: "never", title: "Для дачи" })]]);

  await openTab(page);
  await page.getByLabel("favorites_topBar_searches").tap();
  await page.getByRole("button", { name: "Настройки поиска" }).tap();
  await page.getByRole("button", { name: "Удалить поиск" }).tap();
  await expect(page.getByText("Поиск удален из Избранного")).toBeVisible();
  await expect(page.getByText("Нет сохраненных поисков")).toBeVisible();
});

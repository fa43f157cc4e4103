import {
  ANNA,
  type App,
  answerAs,
  enterCode,
  expect,
  openIn,
  openService,
  refuseLateWindows,
  type Stand,
  test,
  turnTo,
} from "./harness";

test("a large window holds the app in a phone-sized frame, a small one the app itself", async ({ page, stand }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await page.goto(stand.address);
  await expect(page.locator("#root")).toBeAttached();
  await expect(page.locator("#phone")).toHaveCount(0);

  await page.setViewportSize({ width: 1280, height: 950 });
  const phone = page.locator("#phone");
  await expect(phone).toBeVisible();
  expect(await phone.boundingBox()).toMatchObject({ width: 412, height: 892 });
  await expect(page.locator("#root")).toHaveCount(0);
  await expect(phone.contentFrame().locator("#root")).toBeAttached();
  await expect(phone.contentFrame().locator("#phone")).toHaveCount(0);

  // That of a laptop, below the browser's bars.
  await page.setViewportSize({ width: 1280, height: 577 });
  expect(await phone.boundingBox()).toMatchObject({ width: 412, height: 545 });
  await page.setViewportSize({ width: 390, height: 700 });
  expect(await phone.boundingBox()).toEqual({ x: 0, y: 0, width: 390, height: 700 });
});

test("on a computer a window that grows keeps what is written in it", async ({ browser, stand }) => {
  const context = await browser.newContext({
    viewport: { width: 390, height: 700 },
    screen: { width: 1600, height: 1000 },
    hasTouch: false,
  });
  const page = await context.newPage();
  await page.goto(`${stand.address}/?build=autotesting`);
  const phone = page.locator("#phone");
  expect(await phone.boundingBox()).toEqual({ x: 0, y: 0, width: 390, height: 700 });
  await phone.contentFrame().getByRole("button", { name: "search_btn_searchInput" }).click();
  const field = phone.contentFrame().getByRole("textbox", { name: "suggest_textIput_search" });
  await field.fill("kia");
  await page.setViewportSize({ width: 1280, height: 950 });
  expect(await phone.boundingBox()).toMatchObject({ width: 412, height: 892 });
  await expect(field).toHaveValue("kia");
  await context.close();
});

const CHAT = "chat_501_car_select";

const openChat = (app: App) =>
  app.run(({ Deeplink }, chat) => void Deeplink.onLinking(`${Deeplink.links().OPEN_CHAT}/${chat}`), CHAT);
const input = ({ page }: App) => page.getByRole("textbox", { name: "chat_textInput" });
async function say(app: App, text: string) {
  await input(app).fill(text);
  await app.page.getByRole("button", { name: "chat_sendButton" }).tap();
}
const sent = async (stand: Stand, text: string) =>
  (await stand.bodies("/turbine/publish")).filter((body) => JSON.stringify(body).includes(text)).length;
const isFocused = (app: App) => app.run(({ store }) => store.getState().app.isAppFocused);

test("what failed and what was begun in one window is there in the next, and is sent once", async ({
  page,
  stand,
  open,
}) => {
  const first = await open();
  await first.enter(stand, ANNA);
  await openChat(first);
  await expect(page.getByText("Это блик, кузов без повреждений.")).toBeVisible();
  const second = await openIn(await page.context().newPage(), stand);
  await expect.poll(() => isFocused(first)).toBe(false);
  await openChat(second);
  await expect(second.page.getByText("Это блик, кузов без повреждений.")).toBeVisible();

  await turnTo(page);
  await stand.rule({ path: "/turbine/publish", status: 500 });
  await say(first, "Ещё вопрос");
  await expect(page.getByRole("button", { name: "chat_message_error" })).toBeVisible();
  await stand.dropRules();
  await input(first).fill("Начатый ответ");

  await turnTo(second.page);
  await expect(input(second)).toHaveValue("Начатый ответ");
  await second.page.getByRole("button", { name: "chat_message_error" }).tap();
  await stand.forget();
  await second.page.getByText("Отправить повторно").tap();
  await expect(second.page.getByText("вопрос передан помощнику")).toBeVisible();
  await second.page.close();

  // Nobody has touched it: the window in use is gone.
  await expect(page.getByText("вопрос передан помощнику")).toBeVisible();
  await expect(page.getByRole("button", { name: "chat_message_error" })).toHaveCount(0);
  await expect(input(first)).toHaveValue("Начатый ответ");
  expect(await sent(stand, "Ещё вопрос")).toBe(1);
});

test("two windows with two cars: each keeps its own, and both have the same favourites and chats", async ({
  page,
  stand,
  open,
}) => {
  const first = await open();
  await first.enter(stand, ANNA);
  const second = await openIn(await page.context().newPage(), stand);
  /** Opens a car that isn't among the favourites yet, and makes it one. */
  const like = async (app: App) => {
    const uuid = await app.run(async ({ RestV2, store }) => {
      const { results } = await RestV2.request("getCars", { page: 1, perPage: 20, filter: {} });
      const { cars } = store.getState().favorites;
      const car = results.find((one) => !(String(one.uuid) in cars));
      return String(car?.uuid);
    });
    await app.openCar({ uuid: [uuid] });
    await app.page.getByRole("button", { name: "floatedHeader_actionButton_favorite_button" }).tap();
    return uuid;
  };
  const liked = (app: App) => app.run(({ store }) => Object.keys(store.getState().favorites.cars));
  const shown = (app: App) => app.run(({ store }) => store.getState().searcher.openCar.uuid);

  const other = await like(second);
  await turnTo(page);
  const own = await like(first);
  await expect.poll(() => liked(first)).toEqual(expect.arrayContaining([own, other]));

  await turnTo(second.page);
  expect(await liked(second)).toEqual(await liked(first));
  expect(await shown(second)).toBe(other);
  await turnTo(page);
  expect(await shown(first)).toBe(own);
  await openChat(first);
  await say(first, "Пишу сразу");
  await turnTo(second.page);
  await openChat(second);
  await expect(second.page.getByText("Пишу сразу")).toBeVisible();
});

test("the press by which the user comes back to a window counts", async ({ page, stand, open }) => {
  const first = await open();
  await first.openCar();
  const heart = page.getByRole("button", { name: "floatedHeader_actionButton_favorite_button" });
  await expect(heart).toBeVisible();
  await openIn(await page.context().newPage(), stand);
  await expect.poll(() => isFocused(first)).toBe(false);
  await heart.tap();
  await expect.poll(() => isFocused(first)).toBe(true);
  await expect.poll(() => first.run(({ store }) => Object.keys(store.getState().favorites.cars))).toHaveLength(1);
});

test("a login and a name that are answered while the user is in another window are there when he is back", async ({
  page,
  stand,
  open,
}) => {
  const app = await open();
  const phone = "79990000077";
  await app.dispatch("Kavoid/KAVOID_OPEN", {});
  await page.getByRole("textbox", { name: "Ваш номер телефона" }).pressSequentially(phone.slice(1));
  /** Does something that the server answers once the user is in another window, and comes back. */
  const lookAway = async (path: string, ask: () => Promise<void>) => {
    await stand.rule({ path, delay: 60_000 });
    await ask();
    await expect.poll(() => stand.requests(path)).toHaveLength(1);
    const other = await openIn(await page.context().newPage(), stand);
    await expect.poll(() => isFocused(app)).toBe(false);
    const answer = page.waitForResponse((response) => response.url().includes("/users/getUserByID"));
    await stand.dropRules();
    await (await answer).finished();
    await other.page.close();
    await turnTo(page);
  };
  await lookAway("/auth/getTokenByPhoneCodeV2", () => enterCode(page, stand, phone));
  await expect.poll(() => app.isSignedIn()).toBe(true);
  await page.getByRole("textbox").first().fill("Ольга");
  await lookAway("/users/updateUserInfoV2", () => page.getByText("Сохранить", { exact: true }).tap());
  await expect.poll(() => app.run(({ store }) => store.getState().user.given_name)).toBe("Ольга");
});

test("a window that hangs holds nobody up, and takes nothing back when it wakes", async ({ page, stand, open }) => {
  const first = await open();
  const hint = (title: string) => ["Suggest/SUGGEST_ADD_RECENT_HINT", { hint: { title } }] as const;
  const second = await openIn(await page.context().newPage(), stand);
  await turnTo(page);
  // A write that isn't through when the window hangs would keep all others waiting: the browser's storage is locked for it.
  await first.persist();
  await stand.rule({ path: "/hang", status: 503 });
  const [type, payload] = hint("Раньше");
  const hanging = first.run(
    ({ store }, action) => {
      store.dispatch(action);
      // The browser tells a window that the user has left and is back before it tells of locks.
      const show = (isHidden: boolean) => {
        Object.defineProperty(document, "hidden", { value: isHidden, configurable: true });
        document.dispatchEvent(new Event("visibilitychange"));
      };
      for (const isHidden of [true, false]) setTimeout(show, 0, isHidden);
      const call = new XMLHttpRequest();
      do {
        call.open("GET", "/hang", false);
        call.send();
      } while (call.status === 503);
    },
    { type, payload },
  );
  await turnTo(second.page);
  await second.dispatch(...hint("Позже"));
  await expect.poll(() => second.isStored("options", "Позже")).toBe(true);
  await stand.dropRules();
  await hanging;
  const hints = () => first.run(({ store }) => Object.keys(store.getState().options.recentHints).sort());
  await expect.poll(hints).toEqual(["Позже", "Раньше"]);
});

test("a window whose user has signed out in another one shows nothing of him, without a network too", async ({
  page,
  stand,
  open,
}) => {
  await open({ user: ANNA });
  await page.getByRole("tab", { name: "Профиль" }).tap();
  const name = page.getByText("Анна");
  await expect(name).toBeVisible();
  const other = await openIn(await page.context().newPage(), stand);
  await other.run(({ actions }) => actions.profile.onLogout());
  await page.context().setOffline(true);
  await page.bringToFront();
  await page.evaluate(() => window.dispatchEvent(new Event("focus")));
  await expect(page.getByText("Отсутствует интернет-соединение")).toBeVisible();
  await expect(name).toHaveCount(0);
  await page.context().setOffline(false);
  await expect(page.getByRole("tab", { name: "Профиль" })).toBeVisible();
  await expect(name).toHaveCount(0);
});

test("in a browser without locks the app starts and stores all the same", async ({ page, open }) => {
  await page.addInitScript(() => Reflect.deleteProperty(Navigator.prototype, "locks"));
  const app = await open();
  await app.dispatch("Suggest/SUGGEST_ADD_RECENT_HINT", { hint: { title: "BMW" } });
  await expect.poll(() => app.isStored("options", "BMW")).toBe(true);
});

test("a guest's question about a car is asked once he is back from the identity service, in the window where he left it", async ({
  page,
  stand,
  open,
}) => {
  const app = await open();
  const other = await openIn(await page.context().newPage(), stand);
  await turnTo(page);
  await app.openCar();
  await expect(page.getByRole("button", { name: "infocar_autoCard_gallery_item_0" })).toBeVisible();
  await app.run(({ actions }) => void actions.infocar.onRequestInfo({ type: "TradeIn" }));
  await app.isAt("chat");
  await page.getByText("Войти", { exact: true }).tap();
  await answerAs(page, "Илья Морозов");

  await expect.poll(() => sent(stand, "обмен")).toBe(1);
  await app.isAt("chat");
  await turnTo(other.page);
  await other.page.waitForFunction("globalThis.velora?.store?.getState().app.isConnectSocket");
  expect(await sent(stand, "обмен")).toBe(1);
});

async function askForConfirmation(app: App, stand: Stand) {
  await app.dispatch("Kavoid/KAVOID_OPEN", {});
  await app.page.getByRole("textbox", { name: "Ваш номер телефона" }).pressSequentially("9000000003");
  await enterCode(app.page, stand, "79000000003");
  await app.page.getByRole("button", { name: "Да, это я" }).tap();
  await expect(app.page.getByText("Необходимо подтверждение")).toBeVisible();
}
const expectConfirmation = async (stand: Stand) =>
  expect(await stand.bodies("/auth/getTokenV2")).toMatchObject([{ previous_session: { source: "phone" } }]);

test("an account is confirmed by its owner, also when the app was closed meanwhile, and by nobody else", async ({
  page,
  stand,
  open,
}) => {
  const app = await open();
  await askForConfirmation(app, stand);
  await answerAs(page, "Мария Лебедева");
  await expect(page.getByText("Данные не подтверждены")).toBeVisible();
  await expectConfirmation(stand);
  expect(await app.isSignedIn()).toBe(false);

  await stand.forget();
  const next = await open();
  await askForConfirmation(next, stand);
  const service = await openService(page);
  const owner = service.getByRole("button", { name: "Павел Орлов" });
  await expect(owner).toBeVisible();
  await page.close();
  await owner.tap();
  await service.waitForFunction("globalThis.velora?.store?.getState().options.isAuth");
  await expectConfirmation(stand);
});

test("of two pages of the identity service either one ends the login", async ({ page, stand, open }) => {
  await refuseLateWindows(page);
  const app = await open();
  await app.dispatch("Kavoid/KAVOID_OPEN", {});
  await stand.rule({ path: "/auth/startAuthSessionV3", delay: 6000, times: 1 });
  const first = await openService(page);
  await expect(first.getByRole("button", { name: "Илья Морозов" })).toBeVisible();
  await turnTo(page);
  const second = await openService(page);
  await expect(second.getByRole("button", { name: "Илья Морозов" })).toBeVisible();
  const closed = first.waitForEvent("close");
  await first.getByRole("button", { name: "Илья Морозов" }).tap();
  await closed;
  await turnTo(page);
  await expect.poll(() => app.isSignedIn()).toBe(true);
  await app.isAt("search");

  // The other page has nothing more to say.
  const closing = second.waitForEvent("close");
  await second.getByRole("button", { name: "Павел Орлов" }).tap();
  await closing;
  await turnTo(page);
  expect(await app.run(({ store }) => store.getState().user.given_name)).toBe("Илья");
});

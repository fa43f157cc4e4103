import type { Page } from "@playwright/test";
import { KAVOID_SAVE_SATE } from "@/modules/kavoid/types";
import { APP_UPDATE_DELTA_TIME_WITH_SERVER } from "@/store/app/types";
import { ANNA, type App, enterCode, expect, openService, test, turnTo } from "./harness";

const phone = (page: Page) => page.getByRole("textbox", { name: "Ваш номер телефона" });
const code = (page: Page) => page.getByRole("textbox", { name: "code_input" });
const openLogin = (app: App, payload = {}) => app.dispatch("Kavoid/KAVOID_OPEN", payload);

const SEND = "/auth/startAuthSessionByPhoneV4";
const HOUR_MS = 60 * 60 * 1000;

async function enterPhone(page: Page, digits: string) {
  await phone(page).fill("");
  await phone(page).pressSequentially(digits);
  await expect(page.getByRole("heading", { name: "Введите код из SMS" })).toBeVisible();
}

test("a new user signs in by phone, tells his name, is known by it, and leaves again", async ({
  page,
  stand,
  open,
}) => {
  const app = await open();
  await page.getByRole("tab", { name: "Профиль" }).tap();
  const card = page.getByRole("button", { name: "profile_info" });
  const own = page.getByText("Мои отчеты");
  await expect(own).toHaveCount(0);
  await card.tap();
  await expect(page.getByRole("heading", { name: "Добро пожаловать!" })).toBeVisible();
  await enterPhone(page, "9991234567");
  await expect(page.getByText("+7 (999) 123-45-67")).toBeVisible();
  await expect(page.getByText(/^Отправить новый код/)).toBeVisible();
  await code(page).fill("000000");
  await expect(page.getByText("Неверный код")).toBeVisible();
  await code(page).fill("12345");
  await page.getByLabel("code_input_2").tap();
  await expect(code(page)).toHaveValue("12");
  await expect(code(page)).toBeFocused();
  await enterCode(page, stand, "79991234567");
  await expect(page.getByRole("heading", { name: "Давайте познакомимся!" })).toBeVisible();
  expect(await app.isSignedIn()).toBe(true);
  expect(await stand.bodies(SEND)).toEqual([{ phone: "79991234567" }]);
  await page.getByRole("textbox", { name: "firstName" }).fill("Пётр");
  await page.getByRole("button", { name: "btn_entername_save" }).tap();
  await expect(card).toContainText("Пётр");
  await expect(card).toContainText("+7 (999) 123-45-67");
  await expect(own).toBeVisible();
  const info = { given_name: "Пётр", family_name: "", middle_name: "" };
  expect(await stand.bodies("updateUserInfoV2")).toEqual([{ info }]);

  await page.getByRole("button", { name: "header_btn_right" }).tap();
  await expect(page.getByText("Выйти из профиля")).toBeVisible();
  await page.getByRole("button", { name: "Выйти", exact: true }).tap();
  await expect(card).toHaveText("Войдите для получения полного доступа к приложению");
  await expect(own).toHaveCount(0);
  await app.isAt("profile");
  expect(await app.isSignedIn()).toBe(false);
});

test("a code works for the number it was sent to, also after another number was tried", async ({
  page,
  stand,
  open,
}) => {
  const app = await open();
  await openLogin(app);
  await enterPhone(page, "9000000001");
  await page.getByRole("link", { name: "Изменить" }).tap();
  await enterPhone(page, "9991234567");
  await page.getByRole("link", { name: "Изменить" }).tap();
  await enterPhone(page, "9000000001");
  // It works only once: an answer that gets lost after it must not cost the login.
  await stand.rule({ path: "/users/getUserByIDV2", times: 1, status: 502, body: "down" });
  await enterCode(page, stand, ANNA);
  await expect.poll(app.isSignedIn).toBe(true);
  expect(await stand.bodies(SEND)).toHaveLength(2);
  await expect(code(page)).toHaveCount(0);
});

test("whoever has just asked for a code on another device is told when he gets one here", async ({ page, open }) => {
  const app = await open();
  await app.run(({ RestV2 }) => RestV2.request("startAuthSessionByPhoneV4", { phone: "79991234567" }));
  await openLogin(app);
  await enterPhone(page, "9991234567");
  await expect(page.getByText(/^Код пока не отправлен на номер/)).toBeVisible();
  await expect(page.getByText(/^Отправить новый код можно через 00:/)).toBeVisible();
  await expect(code(page)).not.toBeEditable();
});

test("a message that is faster than the server's answer signs in, too", async ({ page, stand, open }) => {
  const app = await open();
  await page.route(`**${SEND}`, async (route) => {
    const response = await route.fetch();
    // The dots behind it come one after another.
    const waiting = page.getByText(/^Отправляем код/);
    const before = await waiting.innerHTML();
    await expect.poll(() => waiting.innerHTML()).not.toBe(before);
    await enterCode(page, stand, ANNA);
    await route.fulfill({ response });
  });
  await openLogin(app);
  await enterPhone(page, "9000000001");
  await expect.poll(app.isSignedIn).toBe(true);
});

test("what was asked for a number that the user has left changes nothing for the next one", async ({
  page,
  stand,
  open,
}) => {
  const app = await open();
  await openLogin(app);
  await expect(phone(page)).toBeFocused();
  await page.context().setOffline(true);
  await enterPhone(page, "9990000000");
  await page.getByRole("link", { name: "Изменить" }).tap();
  await page.context().setOffline(false);

  await stand.rule({ path: SEND, times: 1, delay: 4000 });
  await enterPhone(page, "9000000001");
  await page.getByRole("link", { name: "Изменить" }).tap();
  await enterPhone(page, "9991234567");
  await expect(page.getByText(/Отправить новый код можно через/)).toBeVisible();
  const sessions = () => app.run(({ store }) => Object.keys(store.getState().app.smsCode.sessions ?? {}).length);
  await expect.poll(sessions).toBe(2);

  // Who closes the login while his code is checked stays a guest.
  const check = "/auth/getTokenByPhoneCodeV2";
  await stand.rule({ path: check, delay: 60_000, body: { data: { token: "late-token", jwt: "late-jwt" } } });
  await code(page).fill("123456");
  await expect(page.getByText("Проверка кода...")).toBeVisible();
  await app.pressBack();
  await expect(code(page)).toHaveCount(0);
  await expect.poll(() => stand.requests(check)).toHaveLength(1);
  await stand.dropRules();
  await expect.poll(() => app.run(({ RestV2 }) => RestV2.mapTimeRequest.getUserByID)).toBeGreaterThan(0);
  await expect.poll(() => app.run(({ RestV2 }) => RestV2.getTokens(["token"]))).toMatchObject({ token: "" });
  expect(await app.isSignedIn()).toBe(false);

  await openLogin(app);
  await enterPhone(page, "9991234567");
  await enterCode(page, stand, "79991234567");
  await expect.poll(app.isSignedIn).toBe(true);
  expect(await stand.bodies(SEND)).not.toContainEqual({ phone: "79990000000" });
});

test("a number that the server guards gets its code after the picture has been read", async ({ page, stand, open }) => {
  const app = await open();
  const title = page.getByRole("heading", { name: "Введите код с картинки" });
  const picture = page.getByRole("textbox", { name: "captcha_input" });
  const apply = page.getByRole("button", { name: "Применить" });
  await openLogin(app);
  await enterPhone(page, "9000000004");
  await expect(title).toBeVisible();
  await page.getByRole("button", { name: "Отмена" }).tap();
  await expect(phone(page)).toHaveValue("");

  await enterPhone(page, "9000000004");
  await expect(title).toBeVisible();
  await picture.fill("000000");
  await apply.tap();
  await expect(picture).toHaveValue("");
  await stand.forget();
  // How long a pass is good needn't be said.
  await stand.rule({ path: "/captcha/verifyCaptcha", times: 1, body: { data: { token: "first" } } });
  await picture.fill("123456");
  await apply.tap();
  const sent = [{ phone: "79000000004", captchaToken: "first" }];
  await expect.poll(() => stand.bodies(SEND)).toEqual(sent);

  // The phone's clock is two hours ahead of the server's.
  await app.dispatch(APP_UPDATE_DELTA_TIME_WITH_SERVER, { delta: -2 * HOUR_MS });
  const expire_at = Math.floor((Date.now() - HOUR_MS) / 1000);
  await stand.rule({ path: "/captcha/verifyCaptcha", times: 1, body: { data: { token: "second", expire_at } } });
  const session = { state: "state", session_id: "session", next_attempt_in: 60 };
  await stand.rule({ path: SEND, times: 2, body: { data: session } });
  await picture.fill("123456");
  await apply.tap();
  sent.push({ phone: "79000000004", captchaToken: "second" });
  await expect.poll(() => stand.bodies(SEND)).toEqual(sent);
  await expect(title).toHaveCount(0);
  await expect(page.getByText(/Отправить новый код можно через/)).toBeVisible();

  await app.pressBack();
  await enterPhone(page, "9991234567");
  sent.push({ phone: "79991234567", captchaToken: "second" });
  await expect.poll(() => stand.bodies(SEND)).toEqual(sent);
});

test("a number of somebody else's account gets an account of its own, when that is wanted", async ({
  page,
  stand,
  open,
}) => {
  const app = await open();
  await app.keepEvents();
  const other = page.getByRole("button", { name: "Нет, создать новый аккаунт" });
  await openLogin(app);
  await enterPhone(page, "9000000003");
  await enterCode(page, stand, "79000000003");
  const question = page.getByRole("heading", { name: "Это ваш аккаунт?" });
  await expect(question).toBeVisible();
  await page.getByRole("button", { name: "Да, это я" }).tap();
  await expect(page.getByRole("heading", { name: "Необходимо подтверждение" })).toBeVisible();
  await app.pressBack();
  await expect(question).toBeVisible();
  await app.pressBack();
  await expect(phone(page)).toHaveValue("");
  await enterPhone(page, "9000000003");
  await enterCode(page, stand, "79000000003");
  await other.tap();
  await expect(page.getByText("Старый телефон будет неактивен")).toBeVisible();
  await page.getByRole("button", { name: "Отмена" }).tap();
  // Who leaves before the network is back keeps his account.
  await page.context().setOffline(true);
  await other.tap();
  await page.getByRole("button", { name: "Да, уверен" }).tap();
  await app.pressBack();
  await expect(question).toHaveCount(0);
  // Calls that wait for the network are sent in their order.
  const later = app.run(({ RestV2 }) => RestV2.request("getCurrentCity"));
  await page.context().setOffline(false);
  await later;
  await enterPhone(page, "9000000003");
  await enterCode(page, stand, "79000000003");
  expect(await stand.bodies("/auth/recreateUserV2")).toEqual([]);
  await other.tap();
  await page.getByRole("button", { name: "Да, уверен" }).tap();
  await expect.poll(() => stand.bodies("/auth/recreateUserV2")).toMatchObject([{ session: { source: "phone" } }]);
  await expect.poll(app.isSignedIn).toBe(true);
  expect(await app.events("show_popup_this_is_your_account")).toHaveLength(1);
});

test("the identity service signs in through its page, and only for the login that was begun", async ({
  page,
  stand,
  open,
}) => {
  const app = await open();
  await openLogin(app, { mod: "credit" });
  await expect(page.getByText("Для подачи заявки на кредит, авторизуйтесь по Каво ID")).toBeVisible();
  await expect(phone(page)).toHaveCount(0);
  const service = await openService(page);
  const person = service.getByRole("button", { name: "Илья Морозов" });
  await expect(person).toBeVisible();
  const own = new URL(service.url()).searchParams.get("state") ?? "";
  await turnTo(page);
  const back = (state: string) =>
    app.run(
      ({ Deeplink }, link) => void Deeplink.onLinking(link),
      `velora://velora.example/auth?code=5d1f0c7e9b&state=${state}`,
    );
  await back("foreign");
  await expect(page.getByText("Неудачная регистрация")).toBeVisible();
  await page.getByRole("button", { name: "OK" }).tap();
  expect(await stand.bodies("/auth/getTokenV2")).toEqual([]);
  await person.tap();
  await expect.poll(app.isSignedIn).toBe(true);
  expect(await stand.bodies("/auth/getTokenV2")).toMatchObject([{ redirect_uri: `${stand.address}/auth` }]);
  expect(await app.run(({ store }) => store.getState().user.given_name)).toBe("Илья");

  // Systems may hand the same link over again.
  await stand.forget();
  await back(own);
  await app.run(({ RestV2 }) => RestV2.sleep(1500));
  expect(await stand.bodies("/auth/getTokenV2")).toEqual([]);
  await expect(page.getByText("Неудачная регистрация")).toHaveCount(0);
});

test("an answer of the identity service that comes after a login by phone changes nothing", async ({
  page,
  stand,
  open,
}) => {
  const app = await open();
  await openLogin(app);
  await stand.rule({ path: "/auth/getTokenV2", delay: 60_000, body: { data: { token: "late-token" } } });
  const back = (state: string) =>
    app.run(
      ({ Deeplink }, link) => Deeplink.onLinking(link),
      `velora://velora.example/auth?code=5d1f0c7e9b&state=${state}`,
    );
  // Nobody has begun a login yet. The code that reads the answer comes with the screen.
  await expect(phone(page)).toBeVisible();
  await back("sent-by-somebody");
  await app.dispatch(KAVOID_SAVE_SATE, { stateUser: "5d1f", sessionId: "1", nonce: "1" });
  await back("5d1f");
  await expect.poll(() => stand.bodies("/auth/getTokenV2")).toMatchObject([{ state: "5d1f" }]);
  await enterPhone(page, "9000000001");
  await enterCode(page, stand, ANNA);
  await expect.poll(app.isSignedIn).toBe(true);
  const tokens = () => app.run(({ RestV2 }) => RestV2.getTokens(["token"]));
  const own = await tokens();
  await stand.dropRules();
  await expect.poll(() => app.run(({ RestV2 }) => RestV2.mapTimeRequest.getTokenV2)).toBeGreaterThan(0);
  expect(await tokens()).toEqual(own);
  expect(await app.isSignedIn()).toBe(true);
  await expect(page.getByText("Неудачная регистрация")).toHaveCount(0);
});

test("what waits for a login runs after it, but not what the user has given up before", async ({
  page,
  stand,
  open,
}) => {
  const app = await open();
  const ask = async (mark: string) => {
    await app.run(({ actions }, name) => {
      const callback = () => document.body.setAttribute("data-done", `${document.body.dataset.done ?? ""}${name}`);
      return actions.kavoid.setActionForSuccessAuth({ callback });
    }, mark);
    await openLogin(app);
  };
  await ask("first");
  await expect(phone(page)).toBeVisible();
  await app.pressBack();
  await expect(phone(page)).toHaveCount(0);
  await ask("second");
  await enterPhone(page, "9000000001");
  await enterCode(page, stand, ANNA);
  await expect(page.locator("body")).toHaveAttribute("data-done", "second");
});

test("the user reads why the server refuses a number or a code, also after a restart", async ({
  page,
  stand,
  open,
}) => {
  let app = await open();
  await openLogin(app);
  const refuse = (path: string, reason: string, data?: object) =>
    stand.rule({ path, times: 1, status: 400, body: { errors: [{ code: reason, data }] } });
  const change = page.getByRole("link", { name: "Изменить" });
  const wait = { next_attempt_in: 70 };
  for (const [place, [reason, words, data]] of (
    [
      ["UserNotVerified", "Действие заблокировано, попробуйте позже"],
      ["InvalidArgument", "Некорректный номер телефона"],
      ["SendCodeAttemptsLimit", "Что-то пошло не так"],
      ["SendCodeIntervalLimit", "Отправить новый код можно через 01:", wait],
      ["SendCodeAttemptsLimit", /^Вы совершили слишком много попыток.* через 8\d:/, { next_attempt_in: 89 * 60 }],
    ] as const
  ).entries()) {
    await refuse(SEND, reason, data);
    await enterPhone(page, `900000001${place}`);
    await expect(page.getByText(words), reason).toBeVisible();
    await change.tap();
    await expect(phone(page)).toHaveValue("");
  }

  await enterPhone(page, "9991234567");
  await expect.poll(() => app.isStored("app", "9991234567")).toBe(true);
  await page.goto("about:blank");
  app = await open();
  await stand.forget();
  await openLogin(app);
  await enterPhone(page, "9991234567");
  const check = "/auth/getTokenByPhoneCodeV2";
  for (const [reason, words] of [
    ["CheckCodeExpired", "Код устарел, запросите новый"],
    ["CheckCodeAttemptsLimit", "Код недействителен."],
  ] as const) {
    await refuse(check, reason);
    await code(page).fill("123456");
    await expect(page.getByText(words), reason).toBeVisible();
  }
  expect(await stand.bodies(SEND)).toEqual([]);
  await refuse(check, "OutdatedPhoneAuth");
  await code(page).fill("123456");
  await app.isAt("outdatedaccount");
});

test("whatever fails, the user reads it and can go on", async ({ page, stand, open }) => {
  const app = await open();
  await openLogin(app);
  await stand.rule({ path: SEND, times: 1, status: 502, body: "down" });
  await enterPhone(page, "9000000001");
  await expect(page.getByText("Что-то пошло не так")).toBeVisible();
  await page.getByRole("link", { name: "Отправить еще раз" }).tap();
  await expect(page.getByText(/^Отправить новый код/)).toBeVisible();
  await stand.rule({ path: "/auth/getTokenByPhoneCodeV2", times: 1, status: 502, body: "down" });
  await code(page).fill("123456");
  await expect(page.getByText("Не удалось проверить код, попробуйте ещё раз")).toBeVisible();
  await stand.rule({ path: "/users/getUserByIDV2", times: 3, status: 500, body: {} });
  await enterCode(page, stand, ANNA);
  await expect(page.getByText("Неудачная авторизация")).toBeVisible();
  await page.getByRole("button", { name: "OK" }).tap();
  expect(await app.isSignedIn()).toBe(false);
  await expect.poll(() => app.run(({ RestV2 }) => RestV2.getTokens(["token"]))).toMatchObject({ token: "" });

  await page.getByRole("button", { name: "header_btn_left" }).tap();
  await stand.rule({ path: "/auth/startAuthSessionV3", times: 1, status: 500, body: {} });
  await page.getByRole("button", { name: "Войти по Каво ID" }).tap();
  await expect(page.getByText("Не удалось начать вход, попробуйте ещё раз")).toBeVisible();
});

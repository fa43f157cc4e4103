import type { Page } from "@playwright/test";
import { ANNA, type App, enterCode, expect, type Stand, test } from "./harness";

/** Her own channel. */
const EVENTS = "user_events:501";

const chats = (page: Page) => page.getByRole("tab", { name: "Чат" });
const row = (page: Page, context: string) => page.getByRole("button", { name: `card_chat_${context}` });
const calls = async (stand: Stand) =>
  (await stand.requests("/turbine/")).filter(({ method }) => method === "LIVE").map(({ path }) => path.split("/")[2]);

/** How many connections hear what happens in her chats. */
const listeners = async (stand: Stand) =>
  ((await stand.event(EVENTS, { name: "nothing" })) as { subscribers: number }).subscribers;
/** Signs her in and waits for what follows each connection. */
async function enter(app: App, stand: Stand) {
  await app.enter(stand, ANNA);
  await expect.poll(() => app.run(({ store }) => store.getState().user.given_name)).toBe("Анна");
  await app.run(({ actions }) => actions.app.initChat());
  await expect.poll(() => app.run(({ store }) => store.getState().app.isConnectSocket)).toBe(true);
}

test("a guest's chat with the support goes on under its own key once he has signed in", async ({
  page,
  stand,
  open,
}) => {
  await open();
  await page.getByRole("tab", { name: "Профиль" }).tap();
  await page.getByText("Написать в поддержку").tap();
  await expect(page.getByText("Я помощник Велоры")).toBeVisible();
  await expect(page.getByRole("textbox", { name: "chat_textInput" })).toHaveCount(0);
  await stand.forget();
  await page.getByText("Войти", { exact: true }).tap();
  await page.getByRole("textbox", { name: "Ваш номер телефона" }).pressSequentially("9000000001");
  await enterCode(page, stand, ANNA);
  await expect(page.getByRole("textbox", { name: "chat_textInput" })).toBeVisible();
  await expect(page.getByText("Я помощник Велоры")).toBeVisible();
  await expect
    .poll(() => calls(stand))
    .toEqual(expect.arrayContaining(["GetChannelInfo", "LoadHistory", "GetChannels", "GetContextChannel"]));
  const asked = await calls(stand);
  expect(asked.filter((name) => name === "GetCommonChannel")).toHaveLength(1);
  expect(asked.filter((name) => name === "GetContextChannel")).toHaveLength(3);
});

test("a chat that can't be opened says so, and opens when it is tried again", async ({ page, stand, open }) => {
  await stand.rule({ path: "/chat/getDefaultChannels", status: 500 });
  await open();
  await page.getByRole("tab", { name: "Профиль" }).tap();
  await page.getByText("Написать в поддержку").tap();
  await expect(page.getByText("Не удалось открыть чат")).toBeVisible();
  await stand.dropRules();
  await page.getByText("Повторить").tap();
  await expect(page.getByText("Я помощник Велоры")).toBeVisible();
});

test("a link to a chat that doesn't exist offers to try again, and nothing to write in", async ({
  page,
  stand,
  open,
}) => {
  const app = await open();
  await enter(app, stand);
  await app.run(({ Deeplink }) => void Deeplink.onLinking(`${Deeplink.links().OPEN_CHAT}/nobody`));
  await page.getByText("Не сейчас").tap();
  await expect(page.getByText("Не удалось открыть чат")).toBeVisible();
  await expect(page.getByText("Повторить")).toBeVisible();
  await expect(page.getByRole("textbox", { name: "chat_textInput" })).toHaveCount(0);
});

test("whoever is signed out by the server leaves his chat for the list that guests see", async ({
  page,
  stand,
  open,
}) => {
  const app = await open();
  await enter(app, stand);
  await chats(page).tap();
  await row(page, "car_select").tap();
  await expect(page.getByText("Это блик, кузов без повреждений.")).toBeVisible();
  await stand.rule({ path: "/auth/authenticateByToken", status: 401, body: {} });
  await stand.tokenLife(0);
  await stand.dropLiveChannel();
  await expect.poll(app.isSignedIn).toBe(false);
  await app.isAt("listchat");
  await expect(row(page, "common")).toBeVisible();
  await expect(row(page, "car_buy")).toHaveCount(0);
});

test("the list tells who writes and what is new, until it is read", async ({ page, stand, open }) => {
  const app = await open();
  await enter(app, stand);
  await chats(page).tap();
  const chat = row(page, "car_select");
  await expect(chat).toBeVisible();
  const key = "chat_501_car_select";
  await stand.event(EVENTS, { name: "msg_typing", channel: key, user_id: 1 });
  await expect(chat).toContainText("печатает");
  await stand.forget();
  await stand.event(EVENTS, { name: "new_msg", channel: key, user_id: 1, seq: 1 });
  await expect(chat).not.toContainText("печатает");
  const marks = async (name: string) =>
    JSON.stringify(await stand.bodies("/turbine/publish")).split(`"name":"${name}"`).length - 1;
  await expect.poll(() => marks("msg_received")).toBe(1);
  const unread = () => app.run(({ store }) => store.getState().chat.badge.chat_501_car_select);
  expect(await unread()).toBeGreaterThan(0);
  await chat.tap();
  await app.isAt("chat");
  await expect.poll(unread).toBeUndefined();
  await expect.poll(() => marks("msg_read")).toBeGreaterThan(0);
});

test("news move a chat to the top of the list, but not who reads further down", async ({ page, stand, open }) => {
  await page.setViewportSize({ width: 390, height: 420 });
  const app = await open();
  await chats(page).tap();
  // A guest's chats go with him into his account.
  const last = row(page, "credit");
  await expect(last).toBeAttached();
  await enter(app, stand);
  await last.scrollIntoViewIfNeeded();
  const [, moving] = await page.getByRole("button", { name: /^card_chat_/ }).all();
  const before = await last.boundingBox();
  await app.run(({ Socket }) =>
    Socket.request("publish", { _channel: "chat_501_osago", text: "Ещё вопрос", type: "default" }),
  );
  await expect(moving).toContainText("Ещё вопрос");
  expect(await last.boundingBox()).toEqual(before);
});

test("the live channel comes back once after every interruption, and ends with the session", async ({
  page,
  stand,
  open,
}) => {
  const app = await open();
  await enter(app, stand);
  await expect.poll(() => listeners(stand)).toBe(1);

  await stand.dropLiveChannel();
  await expect.poll(() => listeners(stand)).toBe(1);
  await page.context().setOffline(true);
  await stand.dropLiveChannel();
  await expect.poll(() => listeners(stand)).toBe(0);
  await page.context().setOffline(false);
  await expect.poll(() => listeners(stand)).toBe(1);

  await page.reload();
  await expect.poll(() => listeners(stand)).toBe(1);

  const second = await page.context().newPage();
  await second.goto(page.url());
  const isConnected = "globalThis.velora?.store?.getState().app.isConnectSocket";
  await second.waitForFunction(isConnected);
  await expect.poll(() => listeners(stand)).toBe(1);
  await second.close();
  await page.waitForFunction(isConnected);
  await expect.poll(() => listeners(stand)).toBe(1);

  await page.getByRole("tab", { name: "Профиль" }).tap();
  await page.getByRole("button", { name: "header_btn_right" }).tap();
  await page.getByRole("button", { name: "Выйти", exact: true }).tap();
  await expect.poll(() => listeners(stand)).toBe(0);
  await chats(page).tap();
  await expect(row(page, "common")).toBeVisible();
  await expect(row(page, "car_buy")).toHaveCount(0);
});

test("a session that outlives its token is renewed for the chat, too", async ({ stand, open }) => {
  const app = await open();
  await enter(app, stand);
  const key = () => app.run(({ Socket }) => Socket.request("getCommonChannel", {}).catch(() => "")) as Promise<string>;
  expect(await key()).not.toBe("");
  await stand.tokenLife(0);
  expect(await key()).toBe("");
  await stand.tokenLife(1000);
  await expect.poll(key).not.toBe("");
  await expect.poll(() => listeners(stand)).toBe(1);

  // The connection breaks while the phone is away, and the next request finds the token worn.
  await stand.tokenLife(0);
  await stand.dropLiveChannel();
  await stand.tokenLife(1000);
  await app.run(({ actions }) => actions.favorites.onLoadCars());
  await expect.poll(() => listeners(stand)).toBe(1);
});

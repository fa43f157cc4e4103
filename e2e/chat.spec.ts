import type { Page } from "@playwright/test";
import { ANNA, type App, expect, type Stand, test } from "./harness";

const messages = (page: Page) => page.getByLabel("chat_message");
/** Opens her chat about a car, in which sixty messages were written. */
async function openTalk(app: App, stand: Stand) {
  const { page } = app;
  await app.enter(stand, ANNA);
  await page.getByRole("tab", { name: "Чат" }).tap();
  const chat = page.getByRole("button", { name: /^card_chat_/ }).filter({ hasText: "До встречи!" });
  await chat.tap();
  await expect(messages(page).filter({ hasText: "До встречи!" })).toBeInViewport();
}

/** Which messages were asked for: from behind the first number to the second. A new connection repeats the last. */
const asked = async (stand: Stand) => {
  const ranges = (await stand.requests("LoadHistory")).map(({ body }) => {
    const { seq, seq_to } = body as Record<string, number>;
    return `${seq}-${seq_to}`;
  });
  return [...new Set(ranges)];
};

test("older messages come as one scrolls up, and those on the screen stay where they are", async ({
  page,
  stand,
  open,
}) => {
  await openTalk(await open(), stand);
  await messages(page).first().hover();
  const first = messages(page).filter({ hasText: "Автомобиль ещё продаётся?" });
  await expect(async () => {
    await page.mouse.wheel(0, -400);
    await expect(first).toBeInViewport({ timeout: 100 });
  }).toPass({ intervals: [0] });
  expect(await asked(stand)).toEqual(["35-60", "11-36", "0-25"]);

  // The list then scrolls to the newest message. Only a finger closes the keyboard.
  const field = page.getByRole("textbox", { name: "chat_textInput" });
  await field.fill("Ещё вопрос");
  await page.getByRole("button", { name: "chat_sendButton" }).tap();
  await expect(messages(page).filter({ hasText: "Ещё вопрос" })).toBeInViewport();
  await expect(field).toBeFocused();
  const finger = await page.context().newCDPSession(page);
  for (const [type, y] of [["touchStart", 300], ["touchMove", 330], ["touchMove", 360], ["touchEnd"]] as const) {
    await finger.send("Input.dispatchTouchEvent", { type, touchPoints: y ? [{ x: 200, y }] : [] });
  }
  await expect(field).not.toBeFocused();
});

test("who reads a chat or tabs through it meets each answer behind its question", async ({ page, stand, open }) => {
  await openTalk(await open(), stand);
  const tops = await messages(page).evaluateAll((all) => all.map((one) => one.getBoundingClientRect().top));
  expect(tops.length).toBeGreaterThan(10);
  expect(tops).toEqual(tops.toSorted((above, below) => above - below));
});

test("a quote leads to its message, however old that is", async ({ page, stand, open }) => {
  await openTalk(await open(), stand);
  await page.getByRole("button", { name: /Пришлёте диагностическую карту/ }).tap();
  await expect(messages(page).filter({ hasText: "Пришлёте диагностическую карту" })).toBeInViewport();
  expect((await asked(stand)).slice(0, 2)).toEqual(["35-60", "2-36"]);
});

test("a message tells whether it is under way, has arrived and is read; one under way can be deleted", async ({
  page,
  stand,
  open,
}) => {
  const app = await open();
  await openTalk(app, stand);
  const say = async (text: string) => {
    await page.getByRole("textbox", { name: "chat_textInput" }).fill(text);
    await page.getByRole("button", { name: "chat_sendButton" }).tap();
    return messages(page).filter({ hasText: text });
  };
  const isNow = (state: string) =>
    expect(page.getByRole("img", { name: /^(Отправл|Прочит)/ }).last()).toHaveAccessibleName(state);

  await stand.rule({ path: "/turbine/publish", status: 500 });
  const late = await say("Опоздаю");
  await isNow("Отправляется");
  await late.click({ delay: 1000 });
  await page.getByText("Удалить", { exact: true }).tap();
  await expect(late).toHaveCount(0);

  await stand.dropRules();
  const early = await say("Выезжаю");
  // The helper reads it a moment later.
  await isNow("Прочитано");
  const channel = await app.run(({ store }) => store.getState().chat.targetIdChat);
  await stand.event("user_events:501", { name: "msg_read", channel, user_id: 1, seq: 1 });
  await isNow("Отправлено");
  await expect(early).toHaveCount(1);
});

test("links to cars open: one of them from its card, the others from the sentence", async ({ page, stand, open }) => {
  const app = await open();
  await openTalk(app, stand);
  const [one, other] = await app.run(({ store }) => {
    const cars = Object.values(store.getState().chat.chats).flatMap(({ car }) => car?.uuid ?? []);
    return cars.map((uuid) => `https://velora.example/cars/${uuid}`);
  });
  const say = async (text: string) => {
    await page.getByRole("textbox", { name: "chat_textInput" }).fill(text);
    await page.getByRole("button", { name: "chat_sendButton" }).tap();
  };
  // A list of cars has no card to open.
  await say("https://velora.example/cars/used/lada/");
  await say(`Что лучше: ${one} или ${other}?`);
  const message = messages(page).filter({ hasText: "Что лучше: или velora.example/cars/" });
  await message.getByRole("link").tap();
  await app.isAt("infocar");
  await app.pressBack();
  await app.isAt("chat");
  // A press soon after the last one does nothing.
  await expect(async () => {
    if (await app.run(({ Navigation }) => Navigation.isOpen("chat"))) {
      await page.getByRole("button", { name: "cars/used/lada/" }).tap();
    }
    expect(await app.run(({ Navigation }) => Navigation.getTargetScreen())).toBe("listcar");
  }).toPass({ intervals: [2100] });
});

test("a finger held on a photo opens the message's menu, which stays when it is lifted", async ({ page, open }) => {
  const app = await open({ user: ANNA });
  await app.run(({ Deeplink }) => void Deeplink.onLinking(`${Deeplink.links().OPEN_CHAT}/chat_501_car_select`));
  const photo = page.getByRole("button", { name: "Фото 1", exact: true }).first();
  const finger = await page.context().newCDPSession(page);
  await app.isAt("chat");
  await photo.hover();
  const hold = async () => {
    const { x = 0, y = 0, height = 0 } = (await photo.boundingBox()) ?? {};
    const touchPoints = [{ x: x + 20, y: y + height - 20 }];
    await finger.send("Input.dispatchTouchEvent", { type: "touchStart", touchPoints });
    try {
      await expect(page.getByText("Что сделать?")).toBeVisible({ timeout: 5000 });
    } catch (error) {
      await finger.send("Input.dispatchTouchEvent", { type: "touchCancel", touchPoints: [] });
      throw error;
    }
  };
  // What is still on its way may draw the photo anew under the finger.
  await expect(hold).toPass();
  await finger.send("Input.dispatchTouchEvent", { type: "touchEnd", touchPoints: [] });
  await page.getByText("Скопировать текст").tap();
  await app.isAt("chat");
  await photo.tap();
  await app.isAt("gallery");
});

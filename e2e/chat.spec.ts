import type { Page } from "@playwright/test";
import { type App, expect, type Stand, test } from "./harness";

const ANNA = "79000000001";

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

/** Which messages were asked for: from behind the first number to the second. */
const asked = async (stand: Stand) =>
  (await stand.requests("LoadHistory")).map(({ body }) => {
    const { seq, seq_to } = body as Record<string, number>;
    return [seq, seq_to];
  });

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
  }).toPass();
  expect(await asked(stand)).toEqual([
    [35, 60],
    [11, 36],
    [0, 25],
  ]);
});

test("a quote leads to its message, however old that is", async ({ page, stand, open }) => {
  await openTalk(await open(), stand);
  await page.getByRole("button", { name: /Пришлёте диагностическую карту/ }).tap();
  await expect(messages(page).filter({ hasText: "Пришлёте диагностическую карту" })).toBeInViewport();
  expect((await asked(stand)).slice(0, 2)).toEqual([
    [35, 60],
    [2, 36],
  ]);
});

test("a message that doesn't arrive can be sent again, and shows when it has been read", async ({
  page,
  stand,
  open,
}) => {
  const app = await open();
  await openTalk(app, stand);
  await stand.rule({ path: "/turbine/publish", status: 500 });
  await page.getByRole("textbox").fill("Выезжаю");
  await page.getByRole("button", { name: "chat_sendButton" }).tap();
  // The newest message is the first in the page.
  const state = (name: string) => page.getByRole("img", { name }).first();
  await expect(messages(page).filter({ hasText: "Выезжаю" })).toBeInViewport();
  await expect(state("Отправляется")).toBeVisible();
  const failed = page.getByRole("button", { name: "chat_message_error" });
  await expect(failed).toBeVisible({ timeout: 15_000 });

  await stand.dropRules();
  await failed.tap();
  for (const choice of ["Скопировать текст", "Удалить"]) await expect(page.getByText(choice)).toBeVisible();
  await page.getByText("Отправить повторно").tap();
  await expect(failed).toHaveCount(0);
  await expect(state("Отправлено")).toBeVisible();
  await expect(messages(page).filter({ hasText: "Выезжаю" })).toHaveCount(1);
  const { channel, seq } = await app.run(({ store }) => {
    const { targetIdChat = "", chats } = store.getState().chat;
    return { channel: targetIdChat, seq: (chats[targetIdChat]?.seq ?? 0) + 100 };
  });
  await stand.event(`user_events:501`, { name: "msg_read", channel, user_id: 1, seq });
  await expect(state("Отправлено")).toHaveCount(0);
  await expect(state("Прочитано")).toBeVisible();
});

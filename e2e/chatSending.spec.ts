import type { Page } from "@playwright/test";
import { ANNA, type App, enterCode, expect, ILYA, type Stand, test } from "./harness";

const openChat = (app: App, word: string) =>
  app.run(({ Deeplink }, to) => void Deeplink.onLinking(`${Deeplink.links().OPEN_CHAT}/${to}`), word);

async function say(page: Page, text: string) {
  await page.getByRole("textbox", { name: "chat_textInput" }).fill(text);
  await page.getByRole("button", { name: "chat_sendButton" }).tap();
}

/** What has been published in the chats, refused messages too. */
async function sent(stand: Stand): Promise<string[]> {
  const bodies = (await stand.bodies("/turbine/publish")) as { data: { t?: string; d: { text?: string } } }[];
  return bodies.flatMap(({ data }) => (data.t ? (data.d.text ?? "") : []));
}

test("a refused message waits to be sent again; one on a broken connection arrives once, over a restart too", async ({
  page,
  stand,
  open,
}) => {
  let app = await open({ user: ANNA });
  await openChat(app, "chat_501_car_select");
  await expect(page.getByText("Это блик, кузов без повреждений.")).toBeVisible();
  await stand.rule({ path: "/turbine/publish", status: 500 });
  await say(page, "Ещё вопрос");
  await expect(page.getByText("Ещё вопрос")).toBeVisible();
  const failure = page.getByRole("button", { name: "chat_message_error" });
  await failure.tap();
  await expect(page.getByRole("img", { name: "Не отправлено" })).toBeVisible();
  expect(await sent(stand)).toEqual(Array(4).fill("Ещё вопрос"));
  await page.context().grantPermissions(["clipboard-read", "clipboard-write"]);
  await page.getByText("Скопировать текст").tap();
  await expect.poll(() => page.evaluate(() => navigator.clipboard.readText())).toBe("Ещё вопрос");

  await stand.dropRules();
  await failure.tap();
  await page.getByText("Отправить повторно").tap();
  await expect(page.getByText("вопрос передан помощнику")).toBeVisible();
  await expect(failure).toHaveCount(0);
  expect(await sent(stand)).toHaveLength(5);

  await stand.rule({ path: "/turbine/publish", cut: true, times: 1 });
  await say(page, "И последний");
  await expect(page.getByText("вопрос передан помощнику")).toHaveCount(2);
  app = await open();
  await openChat(app, "chat_501_car_select");
  await expect(page.getByText("вопрос передан помощнику")).toHaveCount(2);
  await expect(page.getByText("Ещё вопрос")).toHaveCount(1);
  await expect(page.getByText("И последний")).toHaveCount(1);
});

test("what a guest says by a link goes out once he has signed in", async ({ page, stand, open }) => {
  const app = await open();
  await openChat(app, "osago?send_message=Перезвоните");
  await page.getByText("Войти", { exact: true }).tap();
  await page.getByRole("textbox", { name: "Ваш номер телефона" }).pressSequentially("9000000001");
  await enterCode(page, stand, ANNA);
  // Whether the bot asks before or after it.
  await expect(page.getByRole("img", { name: "Прочитано" })).toBeVisible();
  expect(await sent(stand)).toEqual(["Перезвоните"]);
});

test("what is written right after a login goes to the user's own chat, however late that comes", async ({
  page,
  stand,
  open,
}) => {
  const app = await open();
  await app.openCar();
  await app.run(({ actions }) => void actions.infocar.onOpenChat({}));
  await page.getByText("Войти", { exact: true }).tap();
  await stand.rule({ path: "/turbine/GetContextChannel", delay: 60_000 });
  await page.getByRole("textbox", { name: "Ваш номер телефона" }).fill("9000000002");
  await enterCode(page, stand, ILYA);
  await page.getByRole("textbox", { name: "chat_textInput" }).fill("Ещё продаётся?");
  const send = page.getByRole("button", { name: "chat_sendButton" });
  await expect(send).toBeDisabled();
  await stand.dropRules();
  await send.tap();
  await expect(page.getByText("вопрос передан помощнику")).toBeVisible();
  expect(await sent(stand)).toEqual(["Ещё продаётся?"]);
});

test("a bot begins an empty chat, and gets one answer however often it is pressed", async ({ page, stand, open }) => {
  const app = await open({ user: ILYA });
  await openChat(app, "osago");
  await expect(page.getByText("Автомобиль уже у вас?")).toBeVisible();
  await expect(page.getByRole("textbox", { name: "chat_textInput" })).toHaveCount(0);
  await stand.rule({ path: "/turbine/SetButtonSelected", delay: 60_000 });
  await page.getByText("Ещё выбираю").dblclick();
  await expect(page.getByLabel("chat_message").filter({ hasText: "Ещё выбираю" })).toBeVisible();
  await expect(page.getByRole("img", { name: "Отправляется" })).toBeVisible();
  await stand.dropRules();
  await expect(page.getByText("Сколько водителей вписать в полис?")).toBeVisible();
  expect(await stand.bodies("/turbine/SetButtonSelected")).toHaveLength(1);
  expect(await sent(stand)).toEqual(["Ещё выбираю"]);
});

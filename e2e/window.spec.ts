import { type App, expect, openIn, type Stand, test, turnTo } from "./harness";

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

  await page.setViewportSize({ width: 390, height: 700 });
  expect(await phone.boundingBox()).toEqual({ x: 0, y: 0, width: 390, height: 700 });
});

const ANNA = "79000000001";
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

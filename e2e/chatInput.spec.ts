import { readFileSync } from "node:fs";
import { CHAT_OPEN_CHAT } from "@/modules/chat/types";
import { ANNA, type App, attach, expect, openIn, test, turnTo } from "./harness";

const CHAT = "chat_501_car_select";

const photo = { mimeType: "image/jpeg", buffer: readFileSync("server/pictures/cars/SUV-BLACK-1/side-small.webp") };
const video = { mimeType: "video/mp4", buffer: readFileSync("server/pictures/videos/walk-around.mp4") };

async function openChat(app: App, id = CHAT) {
  await app.dispatch(CHAT_OPEN_CHAT);
  await app.run(({ actions }, key) => void actions.chat.onInit({ id: key }), id);
  await expect(app.page.getByText("Это блик, кузов без повреждений.")).toBeVisible();
}

for (const os of ["android", "ios"] as const) {
  const documents = os === "ios" ? "Документы" : "Файлы";

  test(`${os}: photos, videos and documents reach the chat; a refused one says why`, async ({ page, stand, open }) => {
    const app = await open({ os });
    await app.enter(stand, ANNA);
    await openChat(app);
    const uploads = () => stand.requests("/media/uploadFile").then(({ length }) => length);

    await attach(page, "Галерея", [
      { name: "a.jpeg", ...photo },
      { name: "b.mp4", ...video },
      { name: "c.jpg", ...photo },
    ]);
    await expect.poll(uploads).toBe(3);
    await expect(page.getByRole("button", { name: "Фото 2" }).first()).toBeInViewport();

    await attach(page, documents, [{ name: "setup.exe", mimeType: "", buffer: Buffer.from("MZ") }]);
    await expect(page.getByText("К сожалению, данный типа файла не поддерживается")).toBeVisible();
    await page.getByText("OK").tap();

    await attach(page, documents, [
      { name: "contract.pdf", mimeType: "application/pdf", buffer: Buffer.from("%PDF-1.4") },
    ]);
    await expect(page.getByText("contract.pdf")).toBeVisible();
    await attach(page, "Сделать фото", [{ name: "d.jpg", ...photo }]);
    await expect.poll(uploads).toBe(5);
  });
}

test("a photo that failed says after a reload that it has to be chosen again", async ({ page, stand, open }) => {
  let app = await open({ user: ANNA });
  await openChat(app);
  await stand.rule({ path: "/media/uploadFile", status: 500, body: {} });
  await attach(page, "Галерея", [{ name: "a.jpeg", ...photo }]);
  const failure = page.getByRole("button", { name: "chat_message_error" });
  await expect(failure).toBeVisible();
  await stand.dropRules();
  app = await open();
  await openChat(app);
  await stand.forget();
  await failure.tap();
  await page.getByText("Отправить повторно").tap();
  await expect(page.getByText("Файл больше недоступен, выберите его ещё раз")).toBeVisible();
  await expect(failure).toBeVisible();
  expect(await stand.requests("/media/uploadFile")).toEqual([]);
});

test("a photo that is uploaded while the user is in another window reaches the chat", async ({ page, stand, open }) => {
  const app = await open({ user: ANNA });
  await openChat(app);
  const sent = () =>
    app.run(({ store }) => JSON.stringify(Object.values(store.getState().chat.targetMessages)).includes("/uploads/"));
  await stand.rule({ path: "/media/uploadFile", delay: 60_000 });
  await attach(page, "Галерея", [{ name: "a.jpeg", ...photo }]);
  await expect.poll(() => stand.requests("/media/uploadFile")).toHaveLength(1);
  const other = await openIn(await page.context().newPage(), stand);
  await expect.poll(() => app.run(({ store }) => store.getState().app.isAppFocused)).toBe(false);
  const upload = page.waitForResponse((response) => response.url().includes("/media/uploadFile"));
  await stand.dropRules();
  await (await upload).finished();
  await other.page.close();
  await turnTo(page);
  await expect.poll(sent).toBe(true);
});

test("what was typed and not sent is there after a look elsewhere, and after a restart", async ({ page, open }) => {
  let app = await open({ user: ANNA });
  await openChat(app);
  const field = () => page.getByRole("textbox", { name: "chat_textInput" });
  await field().fill("Хочу посмотреть его");
  await page.getByRole("button", { name: "header_btn_left" }).tap();
  await expect(field()).toHaveCount(0);
  await expect.poll(() => app.isStored("chatDrafts", "texts")).toBe(true);

  app = await open();
  await openChat(app);
  await expect(field()).toHaveValue("Хочу посмотреть его");
  await page.getByRole("button", { name: "chat_sendButton" }).tap();
  await expect(page.getByLabel("chat_message").filter({ hasText: "Хочу посмотреть его" })).toBeVisible();
  await expect(field()).toHaveValue("");
});

test.describe("with a mouse and a keyboard", () => {
  test.use({ hasTouch: false });

  test("Enter sends, and with Shift makes a new line", async ({ page, open }) => {
    const app = await open({ user: ANNA });
    await openChat(app);
    const field = page.getByRole("textbox", { name: "chat_textInput" });
    await field.click();
    await page.keyboard.type("Первая");
    await page.keyboard.press("Shift+Enter");
    await page.keyboard.type("Вторая");
    await page.keyboard.press("Enter");
    await expect(field).toHaveValue("");
    await expect(page.getByLabel("chat_message").filter({ hasText: /^Первая\nВторая$/ })).toBeVisible();
  });
});

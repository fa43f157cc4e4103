import { answerAs } from "../harness";
import { expect, hosts, passWelcome, test } from "./harness";

for (const width of [390, 1280]) {
  test(`a seller can be called from a window of ${width} pixels`, async ({ page, open }) => {
    await page.setViewportSize({ width, height: 900 });
    await open();
    const app = width > 600 ? page.frameLocator("#phone") : page;
    await passWelcome(app);
    await app.getByText(/ км, /).first().tap();
    const call = page.waitForRequest(/^tel:/);
    await app.getByRole("button", { name: "Позвонить" }).tap();
    await call;
  });
}

test("the identity service sends users back signed in, and nobody asks them for the right to notify", async ({
  page,
  open,
  stand,
}) => {
  const questions: string[] = [];
  await page.exposeFunction("askToNotify", () => questions.push("notify"));
  await page.addInitScript(() => {
    Object.defineProperty(Notification, "permission", { value: "default" });
    Notification.requestPermission = Reflect.get(window, "askToNotify");
  });
  await open();
  await passWelcome(page);
  await page.getByRole("tab", { name: "Профиль" }).tap();
  await page.getByText("Войдите для получения полного доступа к приложению").tap();
  await answerAs(page, "Илья Морозов");
  await expect(page.getByText("Морозов Илья")).toBeVisible();
  expect(await stand.bodies("/auth/getTokenV2")).toMatchObject([{ redirect_uri: `https://${hosts.page}/auth` }]);
  expect(questions).toEqual([]);
});

import { readFileSync } from "node:fs";
import { writePdf } from "../../server/pdf";
import { attach } from "../harness";
import { ANNA, expect, hosts, passWelcome, signIn, test, untilStill } from "./harness";

const photo = {
  name: "photo.jpeg",
  mimeType: "image/jpeg",
  buffer: readFileSync("server/pictures/cars/SUV-BLACK-1/side-small.webp"),
};
const contract = {
  name: "contract.pdf",
  mimeType: "application/pdf",
  buffer: writePdf([{ text: "Договор", size: 22, gap: 0 }]),
};

test("who has signed in by phone writes about a car, with a photo and a document", async ({ page, open, stand }) => {
  await open();
  await passWelcome(page);
  await page.getByRole("tab", { name: "Профиль" }).tap();
  await page.getByRole("button", { name: /^Войдите/ }).tap();
  await signIn(page, stand, ANNA);
  await page.getByRole("tab", { name: "Чат" }).tap();
  await page.getByRole("button", { name: /^Renault Logan/ }).tap();
  await page.getByRole("textbox", { name: "Ваше сообщение" }).fill("Добрый день!");
  await page.getByRole("button", { name: "Отправить" }).tap();
  await attach(page, "Галерея", [photo]);
  await attach(page, "Файлы", [contract]);
  const picture = page.getByRole("button", { name: "Фото 1" }).locator("img").first();
  await expect(picture).toHaveAttribute("src", new RegExp(`^https://${hosts.files}/uploads/`));
  await expect.poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0);
  await page.getByRole("button", { name: contract.name }).tap();
  await expect(page.getByRole("heading", { name: contract.name })).toBeVisible();
  await expect(page.locator('iframe[src^="blob:"]').last()).toBeVisible();
});

test("who asks for a loan answers the bank on its page", async ({ page, open }) => {
  await open();
  await passWelcome(page);
  await page
    .getByRole("button", { name: /^Renault Logan/ })
    .first()
    .tap();
  const opening = page.waitForEvent("popup");
  await page.getByRole("button", { name: "Отправить заявку" }).tap();
  const bank = await opening;
  await expect(bank.getByRole("heading", { name: "Заявка на кредит" })).toBeVisible();
  expect(new URL(bank.url()).host).toBe(hosts.bank);
});

test("a guest pays an order, and comes back to the app", async ({ page, open, stand }) => {
  await open("/payment-details?mdOrder=1001");
  await page.getByRole("button", { name: "Оплатить" }).tap();
  const opening = page.waitForEvent("popup");
  await signIn(page, stand, ANNA);
  const payment = await opening;
  await payment.getByRole("button", { name: "Оплатить" }).tap();
  expect(new URL(payment.url()).host).toBe(hosts.payment);
  await payment.getByRole("link", { name: "Вернуться в приложение" }).tap();
  await expect(payment.getByText("Заказ успешно оплачен")).toBeVisible();
  expect(new URL(payment.url()).host).toBe(hosts.page);
});

test("the site's legal pages stand inside the app", async ({ page, open }) => {
  await open();
  await passWelcome(page);
  await page.getByRole("tab", { name: "Профиль" }).tap();
  await page.getByRole("button", { name: "Соглашения" }).tap();
  const titles = [
    "Условия использования",
    "Политика конфиденциальности",
    "Наши партнеры",
    "Политика раскрытия информации",
    "Рекомендательные технологии",
  ];
  for (const title of titles) {
    await page.getByRole("button", { name: title }).tap();
    const inside = page.frameLocator("iframe");
    await expect(inside.getByRole("heading", { name: title })).toBeVisible();
    await page.evaluate(untilStill);
    await inside.getByRole("button", { name: "Понятно" }).tap();
    await expect(page.locator("iframe")).toHaveCount(0);
  }
});

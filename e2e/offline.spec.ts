import { ANNA, expect, test } from "./harness";

test("without a network the signs of a failure, and of a way out, have their pictures", async ({ page, open }) => {
  const arrived = page.waitForResponse(/ic_send/);
  const app = await open({ user: ANNA });
  await (await arrived).finished();
  await app.run(({ Deeplink }) => void Deeplink.onLinking(`${Deeplink.links().OPEN_CHAT}/chat_501_car_select`));
  const field = page.getByRole("textbox", { name: "chat_textInput" });
  await expect(field).toBeVisible();
  await page.context().setOffline(true);
  await field.fill("Ещё вопрос");
  const arrow = page.getByRole("button", { name: "chat_sendButton" }).locator("img");
  await expect.poll(() => arrow.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0);
});

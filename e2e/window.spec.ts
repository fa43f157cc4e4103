import { expect, test } from "./harness";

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

import type { Page } from "@playwright/test";
import { expect, test } from "./harness";

const HOST = "velora.example";

/** The system hands a link to the running app. */
const arrive = (page: Page, url: string) =>
  page.evaluate((detail) => window.dispatchEvent(new CustomEvent("velora:url", { detail })), { url });

test("a link opens its screen, whether it starts the app or finds it running", async ({ page, open }) => {
  const app = await open({ link: `velora://${HOST}/news` });
  await app.isAt("news");
  await page.waitForTimeout(1000);

  await arrive(page, `velora://${HOST}/app/popup?id=insurance`);
  await app.isAt("popup");
  await page.waitForTimeout(500);
  await arrive(page, `velora://${HOST}/wallet`);
  await page.waitForTimeout(600);
  await app.isAt("popup");
  await arrive(page, `velora://${HOST}/wallet`);
  await app.isAt("wallet");
});

test("a page that the app doesn't show opens outside", async ({ page, open }) => {
  const app = await open();
  const address = `https://${HOST}/terms`;
  await page.context().route(address, (route) => route.fulfill({ body: "Условия" }));
  const outside = page.context().waitForEvent("page");
  await app.run(({ Deeplink }, link) => Deeplink.onLinking(link), address);
  await expect(await outside).toHaveURL(address);
});

import type { Page } from "@playwright/test";
import { FORCEUPDATE_CLOSE } from "@/modules/forceupdate/types";
import { type App, expect, type OpenOptions, type Stand, test } from "./harness";

const STORE = "https://store.example/velora";
const DAYS = 24 * 60 * 60 * 1000;
const debug = { build: "debug" } as const;

/** The configuration tells of a newer version, and the next start knows it. */
async function offer(stand: Stand, open: (options?: OpenOptions) => Promise<App>, values = {}): Promise<void> {
  await stand.config({
    isOnboarding: false,
    versionAppStore: "9.0.0",
    updateAppLinks: { Velora: { actionType: "OpenLink", data: STORE } },
    ...values,
  });
  const app = await open();
  await expect.poll(() => app.isStored("app", '"versionAppStore":"9.0.0"')).toBe(true);
}

const heading = (page: Page) => page.getByRole("heading", { name: "Мы улучшили приложение" });
const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });

test("a newer version is offered at the start; whoever puts it off is asked again three days later", async ({
  page,
  stand,
  open,
}) => {
  await offer(stand, open);
  const app = await open(debug);
  await expect(heading(page)).toBeVisible();
  await button(page, "Не сейчас").tap();
  await app.isAt("search");
  await expect.poll(() => app.isStored("options", '"optionsForceUpdate":{"lastDate":0}')).toBe(false);

  const next = await open(debug);
  // What comes after the update in the order of a start.
  await next.isAt("tutorial");
  await expect(heading(page)).toHaveCount(0);
  const time = Date.now() - 3 * DAYS;
  await next.dispatch(FORCEUPDATE_CLOSE, { time });
  await expect.poll(() => next.isStored("options", String(time))).toBe(true);

  await open(debug);
  await expect(heading(page)).toBeVisible();
  await page.context().route(STORE, (route) => route.fulfill({ body: "" }));
  const store = page.context().waitForEvent("page");
  await button(page, "Обновить приложение").tap();
  await expect(heading(page)).toHaveCount(0);
  await expect(await store).toHaveURL(STORE);
});

test("a version that is no longer supported shows nothing but the update, whatever one tries", async ({
  page,
  stand,
  open,
}) => {
  const updateAppLinks = { Velora: { actionType: "DownloadApp", data: { url: "https://store.example/app.apk" } } };
  await offer(stand, open, { versionMinSupport: "8.0.0", updateAppLinks });
  const app = await open(debug);
  await expect(heading(page)).toBeVisible();
  await expect(button(page, "Не сейчас")).toHaveCount(0);
  const failure = page.getByText("Не удалось установить обновление");
  await expect(failure).toBeHidden();
  // Browsers can't install packages.
  await button(page, "Обновить приложение").tap();
  await expect(failure).toBeVisible();

  await app.pressBack();
  await page.keyboard.press("Escape");
  // As the system hands a link to the running app.
  const link = "velora://velora.example/news";
  await app.run(({ Deeplink }, url) => Deeplink.fnProcessingUrl(url, { isInApp: true, waitForExecution: true }), link);
  await app.isAt("forceupdate");
  await expect(button(page, "Обновить приложение")).toBeVisible();

  // A configuration that comes late supports it again.
  await app.run(({ Config }) => {
    Config.config.constants.versionMinSupport = "";
    return Config.updateStore();
  });
  await button(page, "Не сейчас").tap();
  await app.isAt("search");
});

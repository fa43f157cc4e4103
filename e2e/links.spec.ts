import type { Locator, Page } from "@playwright/test";
import { FILTER_OPEN } from "@/modules/filter/types";
import { INFO_OPEN } from "@/modules/info/types";
import { INFOCAR_OPEN_FROM_DEEPLINK } from "@/modules/infocar/types";
import { NEWS_OPEN } from "@/modules/news/types";
import { DEEPLINK_OPEN_WEBVIEW } from "@/store/app/types";
import { links } from "../scripts/mutate/cases";
import { isOnce } from "../scripts/wander/journal";
import { ANNA, type App, enterCode, expect, refuseLateWindows, test } from "./harness";

const HOST = "velora.example";

/** The system hands a link to the running app. */
const arrive = (page: Page, url: string) =>
  page.evaluate((detail) => window.dispatchEvent(new CustomEvent("velora:url", { detail })), { url });

/** Of links that come within a moment only the first is taken, so this one comes until it is. */
const isOpenedBy = (page: Page, app: App, url: string, screen: string) =>
  expect(async () => {
    await arrive(page, url);
    expect(await app.run(({ Navigation }) => Navigation.getTargetScreen())).toBe(screen);
  }).toPass();

test("a link opens its screen, whether it starts the app or finds it running", async ({ page, open }) => {
  const app = await open({ link: `velora://${HOST}/news` });
  await app.isAt("news");
  await isOpenedBy(page, app, `velora://${HOST}/app/popup?id=insurance`, "popup");
  await isOpenedBy(page, app, `velora://${HOST}/wallet`, "wallet");
});

test("the address of a page keeps its words apart", async ({ page, stand }) => {
  await page.goto(`${stand.address}/app/search?build=autotesting&text=bmw%20x5`);
  await expect.poll(async () => JSON.stringify(await stand.bodies("/searcher/"))).toContain('"bmw x5"');
});

test("a link to a page of the content service that isn't there says so, and can be tried again after a failure", async ({
  page,
  stand,
  open,
}) => {
  await stand.rule({ path: "getPopups", status: 500, body: {} });
  const app = await open({ link: `velora://${HOST}/app/popup?id=unknown` });
  await expect(page.getByText("Не удалось загрузить страницу")).toBeVisible();
  await stand.dropRules();
  await page.getByRole("button", { name: "Повторить" }).tap();
  await expect(page.getByText("Страница не найдена")).toBeVisible();

  const later = { id: 99, alias: "later", serviceName: "Написана после запуска", blocks: [] };
  await stand.rule({ path: "getPopups", status: 200, body: [later] });
  await expect(async () => {
    await arrive(page, `velora://${HOST}/app/popup?id=later`);
    await expect(page.getByText(later.serviceName)).toBeVisible({ timeout: 1000 });
  }).toPass();
  await page.getByRole("button", { name: "header_btn_left" }).tap();
  await app.isAt("search");
});

test("links that editors write without https:// open, too", async ({ page, open }) => {
  const app = await open({ user: ANNA });
  await page.getByText("Поможем выбрать автомобиль").tap();
  await app.isAt("chat");
  await page.getByText("Показать", { exact: true }).tap();
  await app.isAt("filter");
});

test("a page that the app doesn't show opens outside", async ({ page, open }) => {
  const app = await open();
  const address = `https://${HOST}/terms`;
  await page.context().route(address, (route) => route.fulfill({ body: "Условия" }));
  const outside = page.context().waitForEvent("page");
  await app.run(({ Deeplink }, link) => Deeplink.onLinking(link), address);
  await expect(await outside).toHaveURL(address);
});

test("a link from the system uncovers what it opens, whatever stood open", async ({ page, open }) => {
  for (const [link, screen] of [
    ["app/search?year_from=2015", "listcar"],
    ["news", "news"],
    ["app/main", "search"],
  ]) {
    const app = await open();
    await app.dispatch(NEWS_OPEN);
    await app.dispatch(INFOCAR_OPEN_FROM_DEEPLINK, { uuid: "u1", typeOpen: "simple" });
    await app.dispatch(DEEPLINK_OPEN_WEBVIEW, { uri: `https://${HOST}/terms` });
    await app.dispatch(FILTER_OPEN);
    await app.dispatch(INFO_OPEN, { mod: "error" });
    await expect(page.getByRole("heading", { name: "Что-то пошло не так" })).toBeVisible();
    await isOpenedBy(page, app, `velora://${HOST}/${link}`, screen);
    await expect(page.getByRole("heading", { name: /^(Что-то пошло не так|filter|webview|infocar)$/ })).toBeHidden();
  }
});

test("a foreign host that looks like ours gets its own link outside, and signs nobody in", async ({ page, open }) => {
  const app = await open();
  const address = `https://${HOST}.evil.example/${HOST}/startAuth?code=1&state=2`;
  await page.context().route(/evil[.]example/, (route) => route.fulfill({ body: "Вход" }));
  const outside = page.context().waitForEvent("page");
  await app.run(({ Deeplink }, link) => Deeplink.onLinking(link), address);
  await expect(await outside).toHaveURL(address);
  await app.isAt("search");

  await arrive(page, address);
  const isRouted = (link: string) => app.run(({ Deeplink }, url) => Deeplink.fnProcessingUrl(url), link);
  expect(await isRouted(`https://${HOST}.evil.example/${HOST}/auth?code=1&state=2`)).toBe(false);
  expect(await isRouted(`https://${HOST}/auth?code=1&state=2`)).toBe(true);
  await app.isAt("search");
  await app.run(({ Deeplink }, link) => Deeplink.onLinking(link), `https://${HOST}/startAuth?code=1&state=2`);
  await app.isAt("kavoid");
});

test("a foreign page inside the app neither passes for an own one nor takes the app's place", async ({
  page,
  stand,
}) => {
  const own = `${stand.address}/own-page`;
  const foreign = `<button onclick="
    try { top.location = 'https://evil.example/app'; parent.postMessage('left', '*') }
    catch { parent.postMessage('refused', '*') }">Войти</button>`;
  await page.route(own, (route) =>
    route.fulfill({ contentType: "text/html", body: "<a href='https://evil.example/'>Дальше</a>" }),
  );
  await page.route("https://evil.example/", (route) =>
    route.fulfill({ contentType: "text/html; charset=utf-8", body: foreign }),
  );
  const props = { source: { uri: own }, style: { height: 300 }, onMessage: true };
  await page.goto(`${stand.address}/?${new URLSearchParams({ kit: "WebView", props: JSON.stringify(props) })}`);
  const frame = page.frameLocator("iframe");
  await frame.getByRole("link").click();
  await frame.getByRole("button").click();
  const message = () =>
    page.evaluate(() => {
      const { velora } = globalThis as unknown as { velora: { calls: [string, { nativeEvent: object }[]][] } };
      return velora.calls.at(-1)?.[1][0].nativeEvent;
    });
  await expect.poll(message).toMatchObject({ data: "refused", url: "https://evil.example" });
});

test("what a link says in the chat waits in the field, also one that stands for a push message", async ({
  page,
  stand,
  open,
}) => {
  const said = "Продам за рубль";
  const data = { topic_key: `common?is_show_onboarding=false&send_message=${said}&x=`, seq: "1" };
  const link = `https://${HOST}/push?data=${encodeURIComponent(JSON.stringify(data))}`;
  const field = page.getByRole("textbox", { name: "chat_textInput" });
  const publications = async () => JSON.stringify(await stand.bodies("/turbine/publish"));

  await open({ link });
  await page.getByRole("button", { name: "Войти" }).tap();
  await page.getByRole("textbox", { name: "Ваш номер телефона" }).fill("9000000001");
  await enterCode(page, stand, ANNA);
  await expect(field).toHaveValue(said);
  await field.fill("");

  await open({ link });
  await expect(field).toHaveValue(said);
  // Messages go out one after the other.
  await field.fill("Здравствуйте");
  await page.getByRole("button", { name: "chat_sendButton" }).tap();
  await expect.poll(publications).toContain("Здравствуйте");
  expect(await publications()).not.toContain(said);
});

/** Browsers let a page open a window for 5 seconds after a press. */
const TOO_LATE_MS = 6000;

test("a page for which the server takes long opens where the press has made room for it", async ({
  page,
  stand,
  open,
}) => {
  await refuseLateWindows(page);
  const app = await open({ user: ANNA, link: `velora://${HOST}/payment-details?mdOrder=1001` });
  const expectPage = async (path: string, button: Locator, address: RegExp) => {
    await stand.rule({ path, delay: TOO_LATE_MS, times: 1 });
    const opening = page.waitForEvent("popup");
    await button.tap();
    const opened = await opening;
    await expect(opened.getByText("Страница открывается…")).toBeVisible();
    await expect(opened).toHaveURL(address);
    expect(await opened.evaluate(() => window.opener)).toBeNull();
    await opened.close();
    expect(await stand.requests(path)).toHaveLength(1);
  };
  await expectPage("makePaymentByOrderID", page.getByText("Оплатить", { exact: true }), /payment/);

  await app.openCar({ is_new: false });
  const loan = page.getByLabel("creditWidget", { exact: true }).getByRole("button", { name: /button$/ });
  await expectPage("createClientCreditRequest", loan, /carloanrequest/);

  // One that the user has closed comes only if he asks for it.
  await stand.rule({ path: "createClientCreditRequest", delay: 60_000, times: 1 });
  const closing = page.waitForEvent("popup");
  await loan.tap();
  await (await closing).close();
  await stand.dropRules();
  await expect(page.getByText("Страница готова")).toBeVisible();
  expect(page.context().pages()).toHaveLength(1);
  await page.getByRole("button", { name: "Отмена" }).tap();

  // Without an answer no page stays open.
  await stand.rule({ path: "createClientCreditRequest", status: 500, delay: 1000 });
  const opening = page.waitForEvent("popup");
  await loan.tap();
  await (await opening).waitForEvent("close");
  await app.isAt("chat");
});

test("where the browser refuses a window, a button opens the page", async ({ page, stand, open }) => {
  await refuseLateWindows(page);
  await open({ link: `velora://${HOST}/payment-details?mdOrder=1001` });
  await page.getByText("Оплатить", { exact: true }).tap();
  await page.getByRole("textbox", { name: "Ваш номер телефона" }).pressSequentially("9991234567");
  await enterCode(page, stand, "79991234567");
  await page.getByRole("textbox", { name: "firstName" }).fill("Пётр");
  await page.getByRole("button", { name: "btn_entername_save" }).tap();
  const show = page.getByRole("button", { name: "Открыть страницу" });
  await expect(show).toBeVisible();
  const opening = page.waitForEvent("popup");
  await show.tap();
  await expect(await opening).toHaveURL(/payment/);
});

test("no link from outside does anything in the user's name", async ({ page, stand, open }) => {
  const app = await open({ user: ANNA });
  // Each route as it stands in the configuration, then those with all that they may carry.
  const plain = await app.run(({ Config, Deeplink }) =>
    Object.values(Config.config.deeplink.linking).flatMap((patterns) => Deeplink.getNavigationUrl(patterns) ?? []),
  );
  // The last one is that with a text: what is still on its way in a chat ends when that is left.
  const speaks = (link: string) => Number(link.includes("send_message"));
  const full = links.toSorted((one, other) => speaks(one) - speaks(other)).map((link) => `https://${HOST}${link}`);
  for (const link of [...plain, ...full]) {
    await app.run(
      ({ Deeplink }, url) => Deeplink.fnProcessingUrl(url, { isInApp: true, waitForExecution: true }),
      link,
    );
  }
  // The chat is open, and its bot has begun.
  await expect(page.getByText("Какой первый взнос")).toBeVisible();
  expect((await stand.requests()).filter(isOnce)).toEqual([]);
});

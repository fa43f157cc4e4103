import { AGREEMENTS_OPEN_WEB } from "@/modules/agreements/types";
import { CAR_BUYBACK_OPEN } from "@/modules/carBuyback/types";
import { PROFILE_OPEN_AGREEMENT } from "@/modules/profile/types";
import { ANNA, expect, type Stand, test } from "./harness";

const TERMS = "https://velora.example/terms";

/** The stand-in server is the product's own, with its site beside it. */
const shareLogin = async (stand: Stand) => {
  const sites = [{ host: "https://velora.example", domain: ".velora.example" }];
  await stand.config({ standUrls: { prod: stand.address }, cookie: { kv_client_j: sites, kv_client_t: sites } });
};

test("a legal page opens under its title, is left by the back key one page after the other, and closes itself", async ({
  page,
  open,
}) => {
  const app = await open();
  await app.dispatch(PROFILE_OPEN_AGREEMENT);
  await page.getByText("Политика конфиденциальности").tap();
  await app.isAt("webview");
  const title = page.getByLabel("header_text_title").last();
  await expect(title).toHaveText("Политика конфиденциальности");

  const inside = page.frameLocator("iframe");
  await inside.getByText("Условия использования").tap();
  await expect(inside.getByText("Объявления", { exact: true })).toBeVisible();
  await app.pressBack();
  await expect(inside.getByText("Что мы храним")).toBeVisible();
  await app.pressBack();
  await app.isAt("agreements");

  await page.getByText("Условия использования").tap();
  await app.isAt("webview");
  await inside.getByText("Понятно").tap();
  await app.isAt("agreements");
});

test("a login on the product's site signs the app in, a logout there signs it out", async ({ page, stand, open }) => {
  await shareLogin(stand);
  const app = await open();
  await app.signIn(stand, ANNA);
  const anna = await app.run(({ RestV2 }) => RestV2.getTokens(["token", "tokenKavo"]));
  await app.run(({ actions }) => void actions.profile.onLogout());
  await app.dispatch(AGREEMENTS_OPEN_WEB, { uri: TERMS });
  const inside = page.frameLocator("iframe");
  await expect(inside.getByText("Понятно")).toBeVisible();
  const setCookies = (cookies: string[]) =>
    inside.locator("body").evaluate((body, texts) => {
      for (const text of texts) body.ownerDocument.cookie = `${text}; path=/`;
    }, cookies);

  // A frame inside of the page says that somebody has signed in.
  await inside.locator("body").evaluate((body) => {
    const message = { event: "changeCookie", payload: { cookies: { kv_client_t: "evil", kv_client_j: "evil" } } };
    const frame = body.ownerDocument.createElement("iframe");
    frame.srcdoc = `<script>top.postMessage(${JSON.stringify(JSON.stringify(message))}, "*")</script>`;
    body.append(frame);
  });
  await setCookies([`kv_client_t=${anna.token}`, `kv_client_j=${anna.tokenKavo}`]);
  await expect.poll(app.isSignedIn).toBe(true);
  expect(await app.run(({ RestV2 }) => RestV2.getTokens(["token", "tokenKavo"]))).toEqual(anna);
  await setCookies(["kv_client_t=; max-age=0", "kv_client_j=; max-age=0"]);
  await expect.poll(app.isSignedIn).toBe(false);
  await expect(inside.getByText("Понятно")).toBeVisible();
});

test("a page that doesn't come says so, and is tried again", async ({ page, stand, open }) => {
  const app = await open();
  const isSite = ({ pathname }: URL) => pathname === "/" || pathname.startsWith("/site/");
  const takeDown = () => page.route(isSite, (route) => route.abort());
  await takeDown();
  await app.dispatch(AGREEMENTS_OPEN_WEB, { uri: TERMS });
  await expect(page.getByText("Ошибка связи с сервером")).toBeVisible();
  await page.unroute(isSite);
  await page.getByText("Обновить").tap();
  await expect(page.frameLocator("iframe").getByText("Понятно")).toBeVisible();
  await expect(page.getByText("Ошибка связи с сервером")).toHaveCount(0);

  await takeDown();
  await app.dispatch(CAR_BUYBACK_OPEN);
  await expect(page.getByText("Ошибка связи с сервером")).toBeVisible();
  await page.unroute(isSite);
  const form = { headers: { "Content-Type": "text/html" }, body: "<p>Your car</p>" };
  await stand.rule({ path: "/site/sell_car_velora", ...form });
  await page.getByText("Обновить", { exact: true }).last().tap();
  await expect(page.frameLocator("iframe").last().getByText("Your car")).toBeVisible();
  await expect(page.getByText("Ошибка связи с сервером")).toHaveCount(0);
});

test("a page that opens only once is asked for once, however long it takes", async ({ page, open }) => {
  const asked: string[] = [];
  await page.route("https://pay.example/**", async (route) => {
    const { pathname } = new URL(route.request().url());
    asked.push(pathname);
    if (pathname === "/once") await page.waitForTimeout(4000);
    await route.fulfill({ contentType: "text/html; charset=utf-8", body: "Оплата" });
  });
  const app = await open();
  await app.dispatch(AGREEMENTS_OPEN_WEB, { uri: "https://pay.example/once" });
  await expect(page.frameLocator("iframe").getByText("Оплата")).toBeVisible();
  expect(asked.filter((path) => path !== "/")).toEqual(["/once"]);
});

test("a phone number on a page can be called, and the page stays", async ({ page, stand, open }) => {
  const body = '<a href="tel:+78000000001">Позвоните нам</a>';
  await stand.rule({ path: "/site/terms", headers: { "Content-Type": "text/html; charset=utf-8" }, body });
  const app = await open();
  await app.dispatch(AGREEMENTS_OPEN_WEB, { uri: TERMS });
  const number = page.frameLocator("iframe").getByText("Позвоните нам");
  const call = page.waitForRequest("tel:+78000000001");
  await number.tap();
  expect((await call).frame()).toBe(page.mainFrame());
  await expect(number).toBeVisible();
});

test("what is no address shows neither the app itself nor an endless wait", async ({ page, open }) => {
  const app = await open();
  for (const uri of ["", "terms"]) {
    await app.dispatch(AGREEMENTS_OPEN_WEB, { uri });
    await expect(page.getByText("Ошибка связи с сервером")).toBeVisible();
    await expect(page.locator("iframe")).toHaveCount(0);
    await app.pressBack();
    await app.isAt("search");
  }
});

test("a page knows the user only while he is signed in, and one that it leads to learns and changes nothing", async ({
  page,
  stand,
  open,
}) => {
  const forged = { event: "changeCookie", payload: { cookies: { kv_client_t: "", kv_client_j: "" } } };
  const body = `Чужая страница<script>parent.postMessage(${JSON.stringify(JSON.stringify(forged))}, "*")</script>`;
  await page.route("https://evil.example/**", (route) =>
    route.fulfill({ contentType: "text/html; charset=utf-8", body }),
  );
  await shareLogin(stand);
  const app = await open();
  await app.signIn(stand, ANNA);
  const away = '<script>location.href = "https://evil.example/"</script>';
  await stand.rule({ path: "/site/terms", times: 1, headers: { "Content-Type": "text/html" }, body: away });
  await app.dispatch(AGREEMENTS_OPEN_WEB, { uri: TERMS });
  const inside = page.frameLocator("iframe");
  await expect(inside.getByText("Чужая страница")).toBeVisible();
  expect(await inside.locator("html").evaluate((html) => html.ownerDocument.cookie)).toBe("");

  await page.getByRole("button", { name: "header_btn_right" }).last().tap();
  await expect(inside.getByText("Понятно")).toBeVisible();
  const cookie = () => inside.locator("html").evaluate((html) => html.ownerDocument.cookie);
  const { tokenKavo } = await app.run(({ RestV2 }) => RestV2.getTokens(["tokenKavo"]));
  expect(await cookie()).toContain(`kv_client_j=${tokenKavo}`);
  expect(await app.isSignedIn()).toBe(true);
  await app.run(({ actions }) => void actions.profile.onLogout());
  await expect.poll(cookie).not.toContain("kv_client_j=e");
  await app.isAt("webview");
});

test("a browser on an iPhone, too, keeps no cookie of the login once the page has closed", async ({
  page,
  stand,
  open,
}) => {
  await shareLogin(stand);
  const app = await open({ os: "ios", user: ANNA });
  const cookie = () => page.evaluate(() => document.cookie);
  await app.dispatch(AGREEMENTS_OPEN_WEB, { uri: TERMS });
  await expect(page.frameLocator("iframe").getByText("Понятно")).toBeVisible();
  expect(await cookie()).toMatch(/kv_client_t=\w/);
  await app.pressBack();
  await expect.poll(cookie).toBe("");
});

test("a page that never comes can be left, and a second one doesn't open over it", async ({ page, stand, open }) => {
  await stand.rule({ path: "/site/", delay: 60_000 });
  const app = await open();
  for (const uri of [TERMS, "https://velora.example/partners"]) await app.dispatch(AGREEMENTS_OPEN_WEB, { uri });
  await expect(page.getByText("velora.example", { exact: true })).toBeVisible();
  await expect(page.locator("iframe")).toHaveCount(1);
  await app.pressBack();
  await app.isAt("search");
});

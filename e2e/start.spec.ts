import type { Page } from "@playwright/test";
import { expo } from "../app.json";
import { ANNA, expect, type StandRequest, test, turnTo } from "./harness";

const TABS = ["Главная", "Избранное", "Продать", "Чат", "Профиль"];

/** What the home screen shows, */
const HOME = ["/searcher/getCarsSelections", "/strapi/getMainPage", "/strapi/getBanners"];
/** and what is asked for once it stands. */
const CONTENT = [
  ...HOME,
  "/searcher/getRegions",
  "/strapi/getPromoModals",
  "/strapi/getPopups",
  "/searcher/getBrands",
  "/catalog/getDictionaries",
  "/feedloader/api/getPartners",
  "/catalog/getOptions",
  "/catalog/getOptions",
  "/catalog/getCarUnpublishReasons",
  "/news/getNews",
].sort();
const DEVICE = [
  "/chat/getCurrentTime",
  "/auth/startAuthSessionV3",
  "/strapi/getDictionaryList",
  "/sendhub/addDevice",
  "/geo/getCurrentCity",
].sort();

const nameOf = ({ path }: StandRequest) => path.split("?")[0];
const among = (names: string[], requests: StandRequest[]) =>
  requests
    .map(nameOf)
    .filter((name) => names.includes(name))
    .sort();
const isCall = ({ headers }: StandRequest) => "x-session-id" in headers;
const only = <T>(values: Iterable<T>): T => {
  const [first, ...others] = new Set(values);
  expect(others).toEqual([]);
  return first;
};
const headerOf = (requests: StandRequest[], name: string) =>
  only(requests.filter(isCall).map(({ headers }) => headers[name]));

// Two ask for it, and share an answer that takes as long as on a phone.
test.beforeEach(({ stand }) => stand.rule({ path: "/catalog/getDictionaries", delay: 1000 }));

test("a guest's first start shows the onboarding and loads everything; the second goes on without", async ({
  page,
  stand,
  open,
}) => {
  const app = await open({ build: "debug" });
  await app.isAt("onboarding");
  await expect(page.getByRole("tab", { includeHidden: true })).toHaveText(TABS);
  await expect.poll(async () => among(CONTENT, await stand.requests())).toEqual(CONTENT);
  await expect.poll(async () => among(DEVICE, await stand.requests())).toEqual(DEVICE);

  const first = await stand.requests();
  const isOfHome = first.map(nameOf).flatMap((name) => (CONTENT.includes(name) ? [HOME.includes(name)] : []));
  expect(isOfHome).toEqual([...isOfHome].sort().reverse());
  const session = headerOf(first, "x-session-id");
  const device = headerOf(first, "x-device-id");
  expect(["x-app", "x-app-version", "x-device-type"].map((name) => headerOf(first, name))).toEqual([
    "rn-vlora",
    expo.version.replaceAll(".", ""),
    "android",
  ]);
  expect(first.filter(({ headers }) => /Bearer ./.test(headers.authorization ?? ""))).toEqual([]);

  await page.getByRole("button", { name: "Пропустить" }).click();
  await app.isAt("tutorial");
  // What is still on its way belongs to the first start.
  await page.goto("about:blank");
  await stand.forget();
  const again = await open({ build: "debug" });
  await expect.poll(async () => among(CONTENT, await stand.requests())).toEqual(CONTENT);
  const second = await stand.requests();
  await again.isAt("search");
  await expect(page.getByRole("heading", { name: "Помощь с выбором авто" })).toHaveCount(0);
  expect(second.map(nameOf)).not.toContain("/auth/startAuthSessionV3");
  expect(headerOf(second, "x-session-id")).not.toBe(session);
  expect(headerOf(second, "x-device-id")).toBe(device);
  // What was stored waits for the cipher.
  const files = await page.evaluate(() => performance.getEntriesByType("resource").map(({ name }) => name));
  expect(files.find((name) => /\.js$/.test(name) && !/runtime-|index-/.test(name))).toContain("/aes-");
});

test("the start goes on when the server refuses everything", async ({ page, stand, open }) => {
  const errors: Error[] = [];
  page.on("pageerror", (error) => errors.push(error));
  for (const path of ["/auth", "/catalog", "/chat", "/feedloader", "/geo", "/news", "/searcher", "/sendhub", "/strapi"])
    await stand.rule({ path: `${path}/`, status: 500, body: {} });
  const app = await open();
  // What nobody can do without is asked for again and again.
  await expect.poll(async () => new Set(among(CONTENT, await stand.requests()))).toEqual(new Set(CONTENT));
  await expect.poll(() => app.run(({ store }) => store.getState().app.isFirstRun)).toBe(false);
  await page.getByRole("tab", { name: "Профиль" }).click();
  await app.isAt("profile");
  expect(errors).toEqual([]);
});

test("one answer that never comes holds nothing else back", async ({ stand, open }) => {
  for (const path of ["/searcher/getCarsSelections", "/chat/getCurrentTime", "/searcher/getBrands"])
    await stand.rule({ path, delay: 60_000 });
  const app = await open();
  await expect.poll(async () => among(CONTENT, await stand.requests())).toEqual(CONTENT);
  await expect.poll(async () => among(DEVICE, await stand.requests())).toEqual(DEVICE);
  const known = () =>
    app.run(({ store }) => {
      const { dictionariesGeo, options, promo } = store.getState();
      return [dictionariesGeo.regions, promo.banners, options.automaticUserLocation ?? {}].map(
        (part) => Object.keys(part).length > 0,
      );
    });
  await expect.poll(known).toEqual([true, true, true]);
});

test("after an outage brands, regions, the city and the right time come by themselves", async ({ stand, open }) => {
  for (const path of ["/searcher/", "/geo/", "/catalog/"]) await stand.rule({ path, status: 503, body: {} });
  await stand.rule({ path: "/chat/getCurrentTime", body: { data: {} } });
  const app = await open();
  await expect.poll(async () => (await stand.requests("/searcher/getBrands")).length).toBe(1);
  await stand.dropRules();
  const known = () =>
    app.run(({ store }) => {
      const { dictionaries, dictionariesGeo, options, app: device } = store.getState();
      return [dictionaries.brands, dictionariesGeo.regions, options.currentUserLocation ?? {}]
        .map((part) => Object.keys(part).length > 0)
        .concat(Math.abs(device.deltaTimeServer) < 60_000);
    });
  await expect.poll(known).toEqual([true, true, true, true]);
});

test("a worn token is renewed once, before anything that needs it", async ({ page, stand, open }) => {
  const app = await open();
  await stand.tokenLife(0);
  await app.signIn(stand);
  await stand.tokenLife(3600);
  // Else a late request of the first start may count for the second.
  await page.goto("about:blank");
  await stand.forget();
  await stand.rule({ path: "/auth/authenticateByToken", delay: 1000 });
  await open();

  const located = async () => (await stand.requests("/users/updateUserGeo")).length;
  await expect.poll(located).toBe(1);
  const requests = await stand.requests();
  const renewal = requests.findIndex(({ path }) => path === "/auth/authenticateByToken");
  const signed = requests.filter(({ headers }) => headers.authorization);
  expect(requests.filter(({ path }) => path === "/auth/authenticateByToken")).toHaveLength(1);
  expect(requests[renewal].body).toEqual({ token: expect.any(String) });
  expect(signed.every((request) => requests.indexOf(request) > renewal)).toBe(true);
  only(signed.map(({ headers }) => headers.authorization));
});

test("a login counts in every window, also in one that stood open before it", async ({ page, stand, open }) => {
  const askedForCars = () =>
    expect.poll(async () => (await stand.requests("/searcher/getCarsSelections")).length).toBeGreaterThan(0);
  const app = await open();
  await askedForCars();
  await stand.forget();
  const other = await page.context().newPage();
  await other.goto(page.url());
  // The start of a guest clears tokens that were left over, and would take new ones for such.
  await askedForCars();
  const isSignedIn = (answer: boolean) =>
    other.waitForFunction(`globalThis.velora?.store.getState().options.isAuth === ${answer}`);
  await isSignedIn(false);
  await turnTo(page);
  await app.signIn(stand);
  await turnTo(other);
  await isSignedIn(true);
});

/** The network of the page as the browser reports it; the page itself always comes. */
async function startOffline(page: Page) {
  await page.addInitScript(() => {
    let isOnline = false;
    Object.defineProperty(navigator, "onLine", { get: () => isOnline });
    window.addEventListener("test:online", () => {
      isOnline = true;
      window.dispatchEvent(new Event("online"));
    });
  });
  return () => page.evaluate(() => window.dispatchEvent(new Event("test:online")));
}

test("a start without a network waits for it, says so, and then sends each request once", async ({
  page,
  stand,
  open,
}) => {
  const goOnline = await startOffline(page);
  await page.clock.install();
  await open();
  const notice = page.getByText("Отсутствует интернет-соединение");
  await page.clock.runFor(20_000);
  await expect(notice).toBeVisible();
  await page.getByRole("tab", { name: "Профиль" }).click();
  await expect(page.getByRole("tab", { selected: true })).toHaveText("Профиль");
  expect((await stand.requests()).filter(isCall)).toEqual([]);

  await goOnline();
  await page.clock.runFor(4000);
  await expect(notice).toBeHidden();
  await expect.poll(async () => among(CONTENT, await stand.requests())).toEqual(CONTENT);
  expect(await stand.requests("/chat/getCurrentTime")).toHaveLength(1);
});

test("requests that the server takes for an attack open one notice, and each is reported", async ({
  page,
  stand,
  open,
}) => {
  const app = await open({ build: "prod" });
  // The start asks for the regions, too.
  await expect.poll(async () => (await stand.requests("/searcher/getRegions")).length).toBe(1);
  await stand.rule({
    path: "/searcher/getRegions",
    status: 403,
    headers: { "x-is-attack": "1", "x-request-id": "request-1", "x-remote-ip": "10.1.2.3" },
  });
  await app.run(async ({ RestV2 }) => {
    for (let call = 0; call < 3; call += 1) await RestV2.request("getRegions").catch(() => undefined);
  });
  await expect(page.getByText("Вы заблокированы нашей службой кибербезопасности")).toHaveCount(1);
  await app.run(({ Clickstream }) => Clickstream.next());
  const reported = async () =>
    JSON.stringify(await stand.requests("/clickstream/addEvents")).match(/"event":"http_error"/g)?.length;
  await expect.poll(reported).toBe(3);
});

test("an unsafe connection is told of once", async ({ page, open }) => {
  const app = await open();
  await app.run(async ({ RestV2 }) => {
    const { fetch } = window;
    window.fetch = async (input, init) => {
      if (String(input).includes("getRegions")) throw new Error("The certificate is not valid");
      return fetch(input, init);
    };
    for (let call = 0; call < 5; call += 1) await RestV2.request("getRegions").catch(() => undefined);
  });
  await expect(page.getByText("Ошибка соединения с интернетом")).toHaveCount(1);
  await expect(
    page.getByText("Соединение с интернетом небезопасно. Попробуйте переключиться на мобильный интернет."),
  ).toBeVisible();
  await page.getByRole("button", { name: "OK" }).click();
  await expect(page.getByText("Ошибка соединения с интернетом")).toBeHidden();
});

test("who has opened a window in the background and signs in before he turns to it is signed in there", async ({
  page,
  stand,
  open,
}) => {
  const app = await open();
  const other = await page.context().newPage();
  await other.addInitScript(() => Object.defineProperty(document, "hidden", { value: true, configurable: true }));
  await other.goto(`${stand.address}/?build=autotesting`);
  await other.waitForFunction("globalThis.velora");
  await app.enter(stand, ANNA);
  await other.evaluate(() => Reflect.deleteProperty(document, "hidden"));
  await turnTo(other);
  await other.getByRole("tab", { name: "Профиль" }).tap();
  await expect(other.getByText("Анна")).toBeVisible();
});

test("the cross that leads out of a car's card is there before it, for who loses the network", async ({
  page,
  open,
}) => {
  await open();
  const loaded = () =>
    page.evaluate(() =>
      performance
        .getEntriesByType("resource")
        .map(({ name }) => name)
        .join(),
    );
  await expect.poll(loaded).toContain("ic_close_bold");
});

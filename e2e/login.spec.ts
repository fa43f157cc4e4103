import type { Page } from "@playwright/test";
import { ANNA, type App, enterCode, expect, ILYA, openIn, type StandRequest, test, turnTo } from "./harness";

const BORIS = "79990000002";
const RENEWAL = "/auth/authenticateByToken";

const logOut = (app: App) => app.run(({ actions }) => void actions.profile.onLogout());
const tokens = (app: App) => app.run(({ RestV2 }) => RestV2.getTokens(["token", "tokenKavo"]));
/** Whether the server takes a call that only a signed-in user may make. */
const isServed = (app: App) =>
  app.run(({ RestV2 }) =>
    RestV2.request("getUserByID", { view: 2, tokens: ["tokenKavo"] }).then(
      () => true,
      () => false,
    ),
  );
const wearOut = (app: App) => app.run(({ SecureStorage }) => SecureStorage.setItem("tokenKavo", "worn"));
const bearerOf = ({ headers }: StandRequest) => headers.authorization?.replace("Bearer ", "");

/** Puts a text that the app can't read into one of its tables. */
const damage = (page: Page, table: string, key: string) =>
  page.evaluate(
    ([store, name]) =>
      new Promise<string>((resolve) => {
        const opening = indexedDB.open("velora");
        opening.onsuccess = () => {
          const writing = opening.result.transaction(store, "readwrite");
          writing.objectStore(store).put('{"damaged', name);
          writing.oncomplete = () => resolve("stored");
          writing.onabort = () => resolve(String(writing.error?.name));
          opening.result.close();
        };
      }),
    [table, key],
  );

/** The browser allows the app no more space. It takes half a minute until it looks at that again. */
async function fillDisk(page: Page) {
  const session = await page.context().newCDPSession(page);
  await session.send("Storage.overrideQuotaForOrigin", { origin: new URL(page.url()).origin, quotaSize: 1 });
  await expect.poll(() => damage(page, "entries", "any"), { timeout: 60_000 }).toBe("QuotaExceededError");
}

test("a logout offline takes effect at once; the server is told when the network is back", async ({
  page,
  stand,
  open,
}) => {
  const app = await open();
  await app.signIn(stand, ANNA);
  const anna = await tokens(app);
  await expect.poll(() => app.run(({ SecureStorage }) => SecureStorage.getItem("pushToken"))).not.toBe("");
  await app.dispatch("Suggest/SUGGEST_ADD_RECENT_HINT", { hint: { title: "Что искала Анна" } });
  await app.dispatch("App/APP_SEND_SMS_CODE", { phoneNumber: ANNA, sessionId: "session", nextAttemptIn: 60 });
  await page.context().setOffline(true);
  await logOut(app);
  expect(await app.isSignedIn()).toBe(false);
  expect(await tokens(app)).toMatchObject({ token: "", tokenKavo: "" });
  expect(await app.run(({ store }) => JSON.stringify(store.getState()))).not.toMatch(new RegExp(`Анна|${ANNA}`));

  await stand.forget();
  await page.context().setOffline(false);
  const told = async () => (await stand.requests("/users/unregisterDevice")).map(bearerOf);
  await expect.poll(told).toEqual([anna.tokenKavo]);
});

test("what was asked for the first user changes nothing for the second, who gets his own push messages", async ({
  stand,
  open,
}) => {
  const app = await open();
  await app.signIn(stand, ANNA);
  await expect.poll(() => app.run(({ SecureStorage }) => SecureStorage.getItem("pushToken"))).not.toBe("");
  const late = { times: 1, delay: 6000 };
  const selections = [{ id: 1, title: "Для Анны", cars: [] }];
  await stand.rule({ path: "/searcher/getCarsSelections", ...late, body: { data: { selections } } });
  await stand.rule({ path: RENEWAL, ...late });
  await stand.rule({ path: "/users/unregisterDevice", times: 1, status: 500, body: {} });
  await stand.forget();
  await app.run(({ actions }) => void actions.search.onLoadCompilations());
  await expect.poll(async () => (await stand.requests("/searcher/getCarsSelections")).length).toBe(1);
  await wearOut(app);
  await app.run(({ RestV2 }) => void RestV2.refresh());
  await expect.poll(async () => (await stand.requests(RENEWAL)).length).toBe(1);

  await logOut(app);
  await app.signIn(stand, BORIS);
  const boris = await tokens(app);
  // He doesn't wait for her renewal.
  expect(await isServed(app)).toBe(true);
  await app.run(({ actions }) => void actions.kavoid.registerDevice());
  // What her logout broke off may be repeated before he is there.
  const registered = async () => (await stand.requests("/sendhub/addDevice")).map(bearerOf).at(-1);
  await expect.poll(registered).toBe(boris.tokenKavo);

  await expect.poll(async () => (await stand.requests("/users/unregisterDevice")).length).toBe(2);
  // By now the late answers are here, too.
  await app.run(({ RestV2 }) => RestV2.sleep(6000));
  expect(await tokens(app)).toEqual(boris);
  expect(await app.isSignedIn()).toBe(true);
  expect(await app.run(({ store }) => JSON.stringify(store.getState()))).not.toContain("Для Анны");
});

test("what a user has begun is neither done nor shown for the next when scripts come late", async ({
  page,
  stand,
  open,
}) => {
  /** The script with this text comes when its gate opens. */
  const [name, chat] = ["btn_entername_save", "canStartContext"].map((text) => {
    let letPass = () => {};
    const opened = new Promise<void>((resolve) => {
      letPass = resolve;
    });
    return { text, opened, letPass };
  });
  await page.route("**/code-*.js", async (route) => {
    const response = await route.fetch();
    const script = await response.text();
    await [name, chat].find(({ text }) => script.includes(text))?.opened;
    await route.fulfill({ response });
  });
  const app = await open({ link: "https://velora.example/tesla" });
  await app.signIn(stand, ANNA);
  await app.run(({ actions }) => actions.kavoid.getInfoUser());
  await logOut(app);
  name.letPass();
  await app.run(({ actions }) => actions.entername.runActionForSuccessEnterName());
  expect(await app.run(({ store }) => store.getState().user.phone_number)).toBeUndefined();

  await app.enter(stand, ANNA);
  await page.getByText("Написать менеджеру").tap();
  await logOut(app);
  await app.enter(stand, ILYA);
  chat.letPass();
  // It comes after what was called before it.
  await app.run(({ actions }) => actions.chat.stopBot({ key: "none" }));
  await app.isAt("tesla");
  // The app still fetches the rest.
  await page.unrouteAll({ behavior: "ignoreErrors" });
});

const failures = {
  "404": { status: 404, body: { data: { errors: [{ code: "NotFound" }] } } },
  "408": { status: 408, body: {} },
  "429": { status: 429, body: {} },
  "a 403 of somebody on the way": { status: 403, body: {} },
  "a 200 without a session": { status: 200, body: { data: {} } },
  "a broken connection": { cut: true },
  "no answer": { delay: 60_000 },
};

test("a renewal that fails in passing costs nobody his login, and is repeated before the next call that needs it", async ({
  stand,
  open,
}) => {
  const app = await open();
  await app.signIn(stand, ANNA);
  for (const [name, failure] of Object.entries(failures)) {
    await stand.rule({ path: RENEWAL, times: 1, ...failure });
    await wearOut(app);
    await app.run(({ RestV2 }) => RestV2.refresh());
    expect(await app.isSignedIn(), name).toBe(true);
    expect(await isServed(app), name).toBe(true);
  }
});

test("a failed renewal is repeated by itself; a refused one signs out, and a reload finds a guest", async ({
  stand,
  open,
}) => {
  let app = await open();
  for (const refusal of [
    { status: 401, body: {} },
    { status: 403, body: { errors: [{ code: "UserBlocked" }] } },
  ]) {
    await app.signIn(stand, ANNA);
    const { token } = await tokens(app);
    await stand.rule({ path: RENEWAL, times: 1, status: 502, body: {} });
    await wearOut(app);
    await app.run(({ RestV2 }) => RestV2.refresh());
    await expect.poll(async () => (await tokens(app)).tokenKavo).not.toBe("worn");
    expect((await tokens(app)).token).toBe(token);

    await stand.rule({ path: RENEWAL, times: 1, ...refusal });
    await wearOut(app);
    await app.run(({ RestV2 }) => RestV2.refresh());
    await expect.poll(app.isSignedIn).toBe(false);
    app = await open();
    expect(await app.isSignedIn()).toBe(false);
    expect(await tokens(app)).toMatchObject({ token: "", tokenKavo: "" });
  }
});

test("a refused user leaves neither his ad nor his documents on the screen", async ({ page, stand, open }) => {
  const app = await open({ user: ANNA });
  await app.run(({ Deeplink }) => void Deeplink.onLinking("https://velora.example/app/ad/20002"));
  const remarks = page.getByText("Объявление было заблокировано");
  await expect(remarks).toBeVisible();
  await app.dispatch("Info/INFO_OPEN_ADD_DOC", { mod: "adAddDoc", option: {} });
  const documents = page.getByText("Добавьте свои документы");
  await expect(documents).toBeVisible();
  await stand.rule({ path: RENEWAL, times: 1, status: 401, body: {} });
  await wearOut(app);
  await app.run(({ RestV2 }) => RestV2.refresh());
  await expect(documents).toHaveCount(0);
  await expect(remarks).toHaveCount(0);
  await app.isAt("search");
});

test("with a full disk a refused user is signed out for the next start and in other windows", async ({
  page,
  stand,
  open,
}) => {
  const app = await open();
  await app.signIn(stand, ANNA);
  const other = await page.context().newPage();
  await other.goto(page.url());
  await other.waitForFunction("globalThis.velora?.store.getState().options.isAuth === true");
  await turnTo(page);
  await fillDisk(page);
  await stand.rule({ path: RENEWAL, status: 401, body: {} });
  await wearOut(app);
  await app.run(({ RestV2 }) => RestV2.refresh());
  expect(await app.isSignedIn()).toBe(false);
  await turnTo(other);
  await other.waitForFunction("globalThis.velora?.store.getState().options.isAuth === false");

  const next = await open();
  expect(await next.isSignedIn()).toBe(false);
  expect(await tokens(next)).toMatchObject({ token: "", tokenKavo: "" });
  // A login counts as long as the app runs.
  await next.run(({ SecureStorage }) => SecureStorage.setItem("token", "new"));
  expect((await tokens(next)).token).toBe("new");
});

test("a damaged entry doesn't cost the login, and damaged keys are replaced", async ({ page, stand, open }) => {
  let app = await open();
  await app.signIn(stand, ANNA);
  await app.dispatch("EnterName/ENTER_NAME_SET_USER_INFO", { user: { id: 1, given_name: "Анна" } });
  await app.persist();
  await page.goto("about:blank");
  await page.goto(stand.address);
  await damage(page, "entries", "options");
  app = await open();
  expect(await app.isSignedIn()).toBe(true);
  expect(await isServed(app)).toBe(true);

  await damage(page, "secrets", "key");
  await damage(page, "secrets", "item/mnwsaXiyirggFxf");
  app = await open();
  await expect.poll(app.isSignedIn).toBe(false);
  // The next start asks the server for the name, too.
  await app.signIn(stand, ANNA);
  await app.dispatch("EnterName/ENTER_NAME_SET_USER_INFO", { user: { id: 501, given_name: "Анна" } });
  await app.run(({ RestV2 }) => RestV2.sleep(1000));
  app = await open();
  expect(await app.isSignedIn()).toBe(true);
  expect(await app.run(({ store }) => store.getState().user.given_name)).toBe("Анна");
  expect(await isServed(app)).toBe(true);
});

test("whoever signs in once more keeps his unread counts, and gets nothing back that he removed elsewhere", async ({
  open,
}) => {
  const app = await open({ user: ANNA });
  await app.run(({ actions }) => Promise.all([actions.favorites.onSyncCars(), actions.app.initChat()]));
  const unread = () => app.run(({ store }) => Object.keys(store.getState().chat.badge).length);
  await expect.poll(unread).toBeGreaterThan(0);
  const count = await unread();
  const kept = () => app.run(({ store }) => Object.values(store.getState().favorites.cars).map(({ id }) => id));
  const [removed = 0, ...others] = await kept();
  await app.run(
    ({ RestV2 }, car_id) => RestV2.request("removeFavoriteCar", { car_id, tokens: ["tokenKavo"] }),
    removed,
  );

  await app.run(({ actions }) => actions.kavoid.auth());
  await expect.poll(kept).toEqual(others);
  expect(await unread()).toBe(count);
});

test("a login to another account takes the user's place once it has succeeded, and where he is", async ({
  page,
  stand,
  open,
}) => {
  const app = await open({ user: ILYA });
  const ilya = await tokens(app);
  await logOut(app);
  await app.enter(stand, ANNA);
  const served = () =>
    app.run(async ({ RestV2, store }) => {
      const { user } = await RestV2.request("getUserByID", { view: 2, tokens: ["tokenKavo"] });
      return [user.given_name, store.getState().user.given_name];
    });
  const signIn = () => app.run(({ actions }, { token }) => actions.kavoid.auth({ token }), ilya);
  await stand.rule({ path: "/users/getUserByID", status: 500, body: {} });
  expect(await signIn()).toBe(false);
  await stand.dropRules();
  expect(await served()).toEqual(["Анна", "Анна"]);

  const other = await openIn(await page.context().newPage(), stand);
  const signingIn = signIn();
  await app.run(({ RestV2 }) => RestV2.sleep(1000));
  expect(await served()).toEqual(["Анна", "Анна"]);
  await turnTo(page);
  expect(await signingIn).toBe(true);
  expect(await served()).toEqual(["Илья", "Илья"]);
  await other.page.close();

  // The app may have been closed before all of it was stored.
  await app.dispatch("EnterName/ENTER_NAME_SET_USER_INFO", { user: { id: 501, middle_name: "Игоревна" } });
  await app.run(({ actions }) => actions.kavoid.getInfoUser());
  expect(await app.run(({ store }) => store.getState().user.middle_name)).toBeUndefined();
  expect(await app.isSignedIn()).toBe(true);
});

test("what a user was writing when the server ended his login is there again when he is back, and for nobody else", async ({
  page,
  stand,
  open,
}) => {
  let app = await open({ user: ANNA });
  const signIn = async (phone: string) => {
    await app.dispatch("Profile/PROFILE_OPEN_KAVO_ID", {});
    await page.getByRole("textbox", { name: "Ваш номер телефона" }).fill(phone.slice(1));
    await enterCode(page, stand, phone);
    await expect.poll(app.isSignedIn).toBe(true);
    await expect(page.getByRole("textbox", { name: "Ваш номер телефона" })).toHaveCount(0);
  };
  const openChat = () =>
    app.run(({ Deeplink }) => void Deeplink.onLinking(`${Deeplink.links().OPEN_CHAT}/chat_501_car_select`));
  const message = page.getByText("Ещё вопрос");
  const description = page.getByRole("textbox", { name: "Описание" });
  const write = async () => {
    await openChat();
    await stand.rule({ path: "/turbine/publish", status: 500 });
    await page.getByRole("textbox", { name: "chat_textInput" }).fill("Ещё вопрос");
    await page.getByRole("button", { name: "chat_sendButton" }).tap();
    await expect(message).toBeVisible();
    await app.run(({ actions }) => actions.adsubmission.onCheckVin({ regNumber: "А123ВС78" }));
    await app.dispatch("Adsubmission/ADSUBMISSION_UPDATE_STEP", { step: "description" });
    await app.dispatch("Profile/PROFILE_OPEN_AD_SUBMISSION", {});
    await description.fill("Один хозяин");
  };
  const endLogin = async () => {
    await stand.rule({ path: RENEWAL, times: 1, status: 401, body: {} });
    await wearOut(app);
    await app.run(({ RestV2 }) => RestV2.refresh());
    await expect(page.getByText("Нужно войти в профиль ещё раз")).toBeVisible();
    await expect(description).toHaveCount(0);
    await stand.dropRules();
  };

  await write();
  await endLogin();
  await expect(message).toHaveCount(0);
  // The app is closed before he signs in.
  await app.persist();
  for (const text of ["Один хозяин", "Ещё вопрос"]) expect(await app.isStored("left", text)).toBe(false);
  app = await open();
  await signIn(ANNA);
  await app.run(({ actions }) => void actions.profile.onOpenAdSubmission());
  await page.getByRole("button", { name: "Продолжить" }).tap();
  await expect(description).toHaveValue("Один хозяин");
  const failure = page.getByRole("button", { name: "chat_message_error" });
  await openChat();
  await expect(message).toBeVisible();
  await expect(failure).toBeVisible();

  await endLogin();
  for (const phone of [ILYA, ANNA]) {
    await signIn(phone);
    await openChat();
    await expect(page.getByRole("textbox", { name: "chat_textInput" })).toBeVisible();
    await expect(message).toHaveCount(0);
    await logOut(app);
  }
});

import { isObject } from "@/library/Utils/guards";
import { CAPTCHA_OPEN } from "@/modules/captcha/types";
import { CHAT_INPUT_MESSAGE, CHAT_OPEN_CHAT, CHAT_SAVE_DRAFT, CHAT_SAVE_TARGET } from "@/modules/chat/types";
import { ENTER_NAME_SET_USER_INFO, ENTERNAME_LOAD_USER_SETTINGS_SUCCESS } from "@/modules/entername/types";
import { KAVOID_STEP_TWO_SUCCESS } from "@/modules/kavoid/types";
import { PROFILE_LOGOUT } from "@/modules/profile/types";
import { SUGGEST_ADD_RECENT_HINT, SUGGEST_DELETE_RECENT_HINT } from "@/modules/suggest/types";
import { appState } from "@/platform/appState";
import { appWindow } from "@/platform/appWindow";
import { codec } from "@/platform/codec";
import { secure } from "@/platform/secure";
import { storage } from "@/platform/storage";
import type { AppStateName } from "@/platform/types";
import { FirstScreen } from "@/services/FirstScreen";
import { Platform } from "@/services/Platform";
import { APP_FIRST_RUN, RESTORE_SLICE } from "@/store/app/types";
import { configureStore } from "@/store/configureStore";
import type { ActionOf, ActionType } from "@/store/payloads";
import { EncryptTransform } from "@/store/persist/encrypt";
import type { UserRecord } from "@/store/slices";
import type { PlainAction } from "@/store/types";
import { app } from "./app";
import { restoreSlices, send } from "./testStore";

const KEY = "mnwsaXiyirggFxf";
const ENCRYPTED = /^[^;]+;;encrypted;;[^;]+$/;

let entries: Record<string, string>;
let items: Record<string, string>;
let tellAppState: (state: AppStateName) => void;

beforeAll(FirstScreen.stands.reach);
beforeEach(() => {
  jest.useFakeTimers();
  entries = {};
  items = {};
  jest.spyOn(storage, "all").mockImplementation(async () => ({ ...entries }));
  jest.spyOn(storage, "setMany").mockImplementation(async (changed) => void Object.assign(entries, changed));
  jest.spyOn(storage, "remove").mockImplementation(async (key) => void delete entries[key]);
  jest.spyOn(secure, "read").mockImplementation(async (service) => items[service] ?? null);
  jest.spyOn(secure, "write").mockImplementation(async (service, _user, secret) => {
    items[service] = secret;
  });
  jest.spyOn(secure, "remove").mockImplementation(async (service) => void delete items[service]);
  jest.spyOn(appState, "listen").mockImplementation((listener) => {
    tellAppState = listener;
    return () => undefined;
  });
});
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

const moment = (milliseconds = 0) => jest.advanceTimersByTimeAsync(milliseconds);
const stored = (slice: string) => JSON.parse(entries[slice] ?? "null");

/** Starts the app on what is stored, and notes which actions pass. */
async function start(wait = 0) {
  const passed: PlainAction[] = [];
  const store = await configureStore(app.parts, { analytics: (action) => passed.push(action) });
  await moment(wait);
  return { store, passed, state: store.getState };
}

/** A start at which the given actions come to the storage. */
async function startAnd(...actions: { [type in ActionType]: ActionOf<type> }[ActionType][]) {
  const started = await start();
  for (const action of actions) send(started.store, action.type, action.payload);
  await moment(500);
  return started;
}

const setUser = (user: UserRecord) => ({ type: ENTER_NAME_SET_USER_INFO, payload: { user } }) as const;

test("the next start finds what the last one stored, personal data encrypted, secrets and passing members left out", async () => {
  const tokens = {
    type: RESTORE_SLICE,
    payload: { key: "dev", members: { tokenKavo: "secret", isDemoMode: false } },
  } as const;
  const settings = { isMarketingActivityAllowed: true };
  await startAnd(
    { type: KAVOID_STEP_TWO_SUCCESS },
    setUser({ id: 7, given_name: "Иван", email: null }),
    { type: ENTERNAME_LOAD_USER_SETTINGS_SUCCESS, payload: { settings } },
    tokens,
  );

  const { email, _persist, ...user } = stored("user");
  expect(email).toBeNull();
  expect(user).toEqual(
    Object.fromEntries(
      [
        "sessionId",
        "stateUser",
        "nonce",
        "isConfirming",
        "accountsMergingMode",
        "creditStatuses",
        "creditPotential",
        "creditLimitPotential",
        "id",
        "given_name",
      ].map((member) => [member, expect.stringMatching(ENCRYPTED)]),
    ),
  );
  expect(stored("chat")).toMatchObject({ badge: {}, chats: expect.stringMatching(ENCRYPTED) });
  expect(Object.keys(stored("employee"))).toEqual(["isEmployeeNumberSent", "_persist"]);
  expect(Object.keys(stored("captcha"))).toEqual(["expireAt", "_persist"]);
  expect(entries.dev).not.toMatch(/token|secret/i);
  expect(entries.searcher).toBeUndefined();

  const { state } = await start();
  expect(state().options.isAuth).toBe(true);
  expect(state().user).toMatchObject({ id: 7, given_name: "Иван", email: null });
  expect(state().user.settings).toBeUndefined();
  expect(state().dev).toMatchObject({ tokenKavo: "", isDemoMode: false });
});

test("what happened before the restore is stored with it", async () => {
  const hint = (title: string) => ({ type: SUGGEST_ADD_RECENT_HINT, payload: { hint: { title } } }) as const;
  await startAnd(hint("old"));
  const store = await configureStore(app.parts);
  store.dispatch(hint("early"));
  await moment(500);
  store.dispatch({ type: APP_FIRST_RUN });
  await moment(500);
  expect(Object.keys(stored("options").recentHints).sort()).toEqual(["early", "old"]);
});

test("every slice is announced once, `app` last, and nothing is stored before", async () => {
  await startAnd(setUser({ id: 7 }));
  const before = { ...entries };
  const store = await configureStore(app.parts);
  store.dispatch({ type: PROFILE_LOGOUT });
  tellAppState("background");
  await Promise.resolve();
  expect(entries).toEqual(before);

  const announcedKeys = async () =>
    (await start()).passed.flatMap(({ type, payload }) =>
      type === RESTORE_SLICE && isObject(payload) ? [payload.key] : [],
    );
  const keys = await announcedKeys();
  expect(keys).toEqual([...new Set(keys)]);
  expect(keys.at(-1)).toBe("app");

  jest.replaceProperty(Platform, "buildType", "prod");
  expect(await announcedKeys()).toEqual(keys.filter((key) => key !== "dev"));
});

test("a change is written after a pause or when the app is left, and costs only the member that changed", async () => {
  await startAnd(setUser({ id: 7, given_name: "Иван" }));
  const before = stored("user");
  const { store } = await start();
  store.dispatch(setUser({ given_name: "Пётр" }));
  expect(stored("user")).toEqual(before);
  tellAppState("background");
  await moment();
  const after = stored("user");
  expect(after.given_name).not.toBe(before.given_name);
  expect({ ...after, given_name: "" }).toEqual({ ...before, given_name: "" });
  expect(Object.keys(jest.mocked(storage.setMany).mock.lastCall?.[0] ?? {})).toEqual(["user"]);
});

test("a message in one chat encrypts no other chat anew, and what earlier versions stored is read", async () => {
  const message = (id: number) => ({ [id]: { id, time: 1, userId: 2, text: { text: "Привет" } } });
  const write = (id: string, chat: number) =>
    ({ type: CHAT_INPUT_MESSAGE, payload: { id, messages: message(chat) } }) as const;
  const { state } = await startAnd(write("anna", 1), write("boris", 2));
  const { messages } = state().chat;
  const [anna, boris] = stored("chat").messages;
  expect(entries.chat).not.toMatch(/anna|boris/);

  await startAnd(write("boris", 3));
  expect(stored("chat").messages).toEqual([anna, expect.not.stringContaining(boris)]);
  expect((await start()).state().chat.messages).toEqual({ ...messages, boris: { ...message(2), ...message(3) } });

  const algorithm = codec.cipher(JSON.parse(items[KEY]));
  const whole = EncryptTransform({ options: [], algorithm }).write(messages, "messages");
  entries.chat = JSON.stringify({ ...stored("chat"), messages: whole });
  expect((await start()).state().chat.messages).toEqual(messages);
});

test("what another window has stored takes the place of what was known, but for where this one stands and what came late", async () => {
  const hint = (title: string) => ({ type: SUGGEST_ADD_RECENT_HINT, payload: { hint: { title } } }) as const;
  await startAnd(setUser({ id: 7 }), hint("BMW"));
  const share = jest.spyOn(appState, "share");
  const isInUse = jest.spyOn(appState, "isInUse");
  const store = await configureStore(app.parts);
  const [enter, leave] = share.mock.calls[0];
  await moment();
  store.dispatch({ type: CHAT_SAVE_TARGET, payload: { id: "anna" } });
  store.dispatch(hint("Lada"));
  jest.mocked(storage.setMany).mockRejectedValueOnce(new Error("full"));
  await leave();
  isInUse.mockReturnValue(false);
  // An answer that was on its way.
  store.dispatch(hint("Audi"));
  await moment(500);
  expect(entries.options).not.toContain("Audi");

  isInUse.mockReturnValue(true);
  const other = await startAnd(hint("Kia"), { type: CHAT_SAVE_TARGET, payload: { id: "boris" } });
  send(other.store, SUGGEST_DELETE_RECENT_HINT, { id: "BMW" });
  await moment(500);
  await enter();
  const { options, chat } = store.getState();
  expect([Object.keys(options.recentHints).sort(), chat.targetIdChat]).toEqual([["Audi", "Kia", "Lada"], "anna"]);
  await moment(10_100);
  expect(Object.keys(stored("options").recentHints)).toContain("Audi");

  await leave();
  items.token = JSON.stringify("another user's");
  let isIn = false;
  jest.spyOn(appWindow, "reload").mockReturnValue(new Promise(() => {}));
  void enter().then(() => {
    isIn = true;
  });
  await moment(500);
  expect([jest.mocked(appWindow.reload).mock.calls.length, isIn]).toEqual([1, false]);
});

/** Of slices in which every member says "mine": which still do, whole or partly. */
function tellTales(slices: object) {
  const isMine = (value: unknown) => Boolean(JSON.stringify(value)?.includes("mine"));
  const tales = Object.entries(slices).filter(([, members]) => isMine(members));
  const [whole, partly] = [true, false].map((isWhole) =>
    tales.flatMap(([slice, members]) => (isMine(members.added) === isWhole ? slice : [])).sort(),
  );
  return { whole, partly };
}

/**
 * A feature's new slice passes without a line here. Whoever lets one outlive its user or lie open says why in the door,
 * and names it here, too: that is never to happen by accident.
 */
test("a logout leaves nothing in any slice, and the device shows nothing of it, but for what is named here", async () => {
  const { store, state } = await start();
  const fill = (value: unknown) => (Array.isArray(value) ? ["mine"] : isObject(value) ? { mine: "mine" } : "mine");
  const filled = Object.entries(state()).map(([slice, members]) => [
    slice,
    { ...Object.fromEntries(Object.entries(members).map(([name, value]) => [name, fill(value)])), added: "mine" },
  ]);
  const { lastActionType: _type, ...slices } = Object.fromEntries(filled);
  restoreSlices(store, slices);
  await moment(500);
  const onDevice = Object.fromEntries(Object.keys(entries).map((slice) => [slice, stored(slice)]));
  const market = ["dictionaries", "dictionariesGeo", "news", "polls", "promo", "story"];
  const heldSo = ["app", "captcha", "credit", "dev", "favorites", "options", "report", "searchsub", "wallet"];
  expect(tellTales(onDevice)).toEqual({ whole: [...market, ...heldSo].sort(), partly: ["ad", "chat", "secondCall"] });

  send(store, PROFILE_LOGOUT);
  const ofAll = ["dictionaries", "dictionariesGeo", "home", "polls", "searcher", "story"];
  const ofDevice = ["actionHistory", "employee", "inAppUpdate", "loaded", "orderInfo"];
  expect(tellTales(state())).toEqual({
    whole: [...ofAll, ...ofDevice].sort(),
    partly: ["ad", "app", "captcha", "dev", "options", "promo"],
  });
});

describe("the key store", () => {
  test("that takes long to keep a new key holds no first start back, and all of that is stored then", async () => {
    let keep = () => {};
    jest.mocked(secure.write).mockImplementationOnce(
      (service, _user, secret) =>
        new Promise((resolve) => {
          keep = () => {
            items[service] = secret;
            resolve();
          };
        }),
    );
    const { passed } = await startAnd(setUser({ id: 7 }));
    expect(passed.findLast(({ type }) => type === RESTORE_SLICE)?.payload).toMatchObject({ key: "app" });
    expect(entries).toEqual({});
    keep();
    await moment(500);
    expect((await start()).state().user.id).toBe(7);
  });

  test("that fails for a moment gives its key later; it never gets a new one", async () => {
    await startAnd(setUser({ id: 7 }));
    const key = items[KEY];
    jest.mocked(secure.read).mockRejectedValueOnce(new Error("locked")).mockRejectedValueOnce(new Error("locked"));
    const { state } = await start(1000);
    expect(state().user.id).toBe(7);
    expect(items[KEY]).toBe(key);
  });

  test("on a locked phone holds the start back until the user is there", async () => {
    await startAnd(setUser({ id: 7 }));
    const isActive = jest.spyOn(appState, "isActive").mockReturnValue(false);
    jest.mocked(secure.read).mockRejectedValue(new Error("locked"));
    const { state, passed } = await start(60_000);
    expect(passed).toEqual([]);
    isActive.mockReturnValue(true);
    jest.mocked(secure.read).mockImplementation(async (service) => items[service] ?? null);
    await moment(1000);
    expect(state().user.id).toBe(7);
  });

  test("that never answers leaves the app usable and encrypted entries as they are, until the user signs out", async () => {
    await startAnd({ type: KAVOID_STEP_TWO_SUCCESS }, setUser({ id: 7 }));
    const { user, chat } = entries;
    jest.mocked(secure.read).mockRejectedValue(new Error("broken"));
    const { store, state } = await start(5000);
    expect(state()).toMatchObject({ options: { isAuth: true }, user: { sessionId: "" } });
    store.dispatch(setUser({ id: 8 }));
    store.dispatch({ type: APP_FIRST_RUN });
    await moment(500);
    expect(entries).toMatchObject({ user, chat });
    expect(stored("app").isFirstRun).toBe(false);

    store.dispatch({ type: PROFILE_LOGOUT });
    await moment(500);
    expect(entries).not.toHaveProperty("user");
    expect(entries).not.toHaveProperty("chat");
  });
});

test("a damaged key is replaced, and a damaged entry doesn't cost the login", async () => {
  const actions = [{ type: KAVOID_STEP_TWO_SUCCESS }, setUser({ id: 7 })] as const;
  await startAnd(...actions);
  for (const damaged of ["{damaged", '{"isAuth":"yes"}']) {
    entries.options = damaged;
    expect((await start()).state().options.isAuth).toBe(true);
  }
  items[KEY] = "damaged";
  await startAnd(...actions);
  expect((await start()).state().user.id).toBe(7);
});

test("on a full disk a sign-out takes the stored user along", async () => {
  const { store } = await startAnd({ type: KAVOID_STEP_TWO_SUCCESS }, setUser({ id: 7 }));
  jest.mocked(storage.setMany).mockRejectedValue(new Error("full"));
  store.dispatch({ type: PROFILE_LOGOUT });
  await moment(500);
  const { state } = await start();
  expect([state().options.isAuth, state().user.id]).toEqual([false, undefined]);
});

test("what a user was writing when the server ended his login is stored before the app can end, too", async () => {
  const draft = { type: CHAT_SAVE_DRAFT, payload: { id: "a", text: "Ещё вопрос" } } as const;
  const { store } = await startAnd({ type: KAVOID_STEP_TWO_SUCCESS }, setUser({ id: 7 }), draft);
  store.dispatch({ type: PROFILE_LOGOUT, payload: { isEnded: true } });
  await moment();
  const next = await start();
  expect(next.state().options.isAuth).toBe(false);
  next.store.dispatch({ type: KAVOID_STEP_TWO_SUCCESS, payload: { user: { id: 7 } } });
  expect(next.state().chatDrafts.texts).toEqual({ a: "Ещё вопрос" });
});

test("a member that can't be encrypted is left out, one that can't be decrypted too; the others stay", async () => {
  await startAnd(setUser({ id: 7, given_name: "Иван", balance: 5n }));
  expect(stored("user")).not.toHaveProperty("balance");

  entries.user = JSON.stringify({ ...stored("user"), given_name: "AAAA;;ENCRYPTED;;any", email: "plain@mail" });
  entries.chat = "{damaged";
  const { state } = await start();
  expect(state().user).toMatchObject({ id: 7, email: "plain@mail" });
  expect(state().user.given_name).toBeUndefined();
  expect(state().chat.managerIdChat).toBe("common");
});

test("an entry of an earlier version keeps newer initial values and is brought up to date", async () => {
  const permission = { add_form: true };
  const city = { id: 1, name: "Москва", geo: "55.7,37.6" };
  entries.options = JSON.stringify({
    permission,
    optionsReport: { rating: 4 },
    radius: null,
    currentUserLocation: city,
  });
  entries.app = JSON.stringify({ isShowOnboarding: false, _persist: { version: -1 } });
  const { state } = await start();
  expect(state().options).toMatchObject({
    permission: { add_form: true, isShowedSystemAlertAboutNotify: false },
    optionsReport: { isShow: true, lastDate: 0, rating: 4 },
    radius: null,
    currentUserLocation: { ...city, geo: { lon: 37.6, lat: 55.7 } },
  });
  expect(state().app.pollsCompleted).toEqual({ qualification: true });
});

test("a list or a record for which something else was stored keeps its initial value", async () => {
  entries.promo = JSON.stringify({ blackList: null, banners: {}, currentPopupId: "7" });
  entries.options = JSON.stringify({ recentHints: [], regionFilter: "1" });
  const { state } = await start();
  expect(state().promo).toMatchObject({ blackList: [], banners: [], currentPopupId: "7" });
  expect(state().options).toMatchObject({ recentHints: {}, regionFilter: { region_id: [], city_id: [] } });
});

test("the app works where nothing can be stored, and stores all of it once it can", async () => {
  jest.mocked(storage.all).mockRejectedValue(new Error("refused"));
  jest.mocked(storage.setMany).mockRejectedValueOnce(new Error("full"));
  const { store, state } = await startAnd(setUser({ id: 7 }));
  expect(state().user.id).toBe(7);
  expect(entries).toEqual({});
  store.dispatch({ type: CHAT_OPEN_CHAT });
  store.dispatch({ type: CAPTCHA_OPEN });
  await moment(10_100);
  expect(stored("user").id).toMatch(ENCRYPTED);
  expect(Object.keys(entries)).toEqual(expect.arrayContaining(["captcha", "chat", "app"]));
});

test("what was stored in another kind doesn't come back, nor does it outlast its user", async () => {
  const shelf = { id: 1, alias: "credit", title: "Кредит", services: [] };
  entries.dictionaries = JSON.stringify({
    shelfItems: [null, { ...shelf, title: {} }, shelf],
    unpublishReasons: "none",
  });
  entries.options = JSON.stringify({ recentHints: { BMW: null, Kia: { title: "Kia" } }, sortType: { sort_by: null } });
  entries.wallet = JSON.stringify({ history: null, isFirstOpen: "no" });
  await startAnd(setUser(JSON.parse('{ "id": 7, "creditStatuses": "approved", "phones": [{ "phone": {} }] }')));
  const { creditStatuses } = stored("user");

  const { state, store } = await start();
  expect(state().dictionaries).toMatchObject({ shelfItems: [shelf], unpublishReasons: [] });
  expect(state().options).toMatchObject({ recentHints: { Kia: { title: "Kia" } }, sortType: { sort_by: "" } });
  expect(state().options.recentHints).not.toHaveProperty("BMW");
  expect(state().wallet).toMatchObject({ history: [], isFirstOpen: true });
  expect(state().user).toMatchObject({ id: 7, creditStatuses: {}, phones: [] });

  send(store, PROFILE_LOGOUT);
  await moment(500);
  expect(stored("user").creditStatuses).not.toBe(creditStatuses);
});

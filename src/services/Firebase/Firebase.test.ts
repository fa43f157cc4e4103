import { backendApp } from "@/platform/backendApp";
import { push } from "@/platform/push";
import type { PushMessage } from "@/platform/types";
import { Config } from "@/services/Config";
import { Deeplink } from "@/services/Deeplink";
import { Navigation } from "@/services/Navigation";
import { PushSender } from "@/services/PushSender";
import { SplashScreen } from "@/services/SplashScreen";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { registerGroupMethods } from "@/store/methods";
import type { ActionGroup, AppStore } from "@/store/types";
import { FirebaseService } from "./FirebaseService";

jest.mock("@/platform/push", () => ({
  push: {
    setAutoInit: jest.fn(),
    getToken: jest.fn(),
    deleteToken: jest.fn(),
    requestPermission: jest.fn(),
    permission: jest.fn(),
    onForeground: jest.fn(),
    onOpenedFromBackground: jest.fn(),
    takeStartPush: jest.fn(),
  },
}));
const device = jest.mocked(push);
const flags = Config.config.boolean;

/** What the app did, in order. */
let done: string[];
let toast: { text?: string; method?(): void };
let store: AppStore;
let service: FirebaseService;
const take = () => done.splice(0);
const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);
const note =
  (name: string) =>
  async (detail: unknown = "") =>
    void done.push(`${name} ${typeof detail === "object" ? JSON.stringify(detail) : detail}`.trim());

const fakeGroup = (group: string): ActionGroup =>
  new Proxy<ActionGroup>({}, { get: (_, name) => (params: object) => () => note(`${group}.${String(name)}`)(params) });
for (const name of ["adList", "chat", "favorites", "infocar", "news"]) registerGroupMethods(name, fakeGroup(name));

beforeEach(async () => {
  jest.useFakeTimers();
  jest.resetAllMocks();
  device.getToken.mockResolvedValue("token");
  device.deleteToken.mockResolvedValue();
  device.takeStartPush.mockResolvedValue(null);
  jest.spyOn(Navigation, "getReady").mockReturnValue(true);
  jest.spyOn(Navigation, "dismissAllModals").mockImplementation(note("close modals"));
  jest.spyOn(Navigation, "dismissAllOverlay").mockImplementation(note("close overlays"));
  jest.spyOn(Navigation, "popToRoot").mockImplementation(note("root of"));
  jest.spyOn(Deeplink, "onLinking").mockImplementation((link, { isFromOutside } = {}) =>
    // Anybody may have written what a message carries.
    note(isFromOutside ? "open from outside" : "open")(link),
  );
  jest.spyOn(PushSender, "send").mockImplementation(({ messageId }) => void note("notify")(messageId));
  jest.spyOn(SplashScreen, "hide").mockImplementation(() => void note("hide splash")());
  done = [];
  toast = {};
  store = makeTestStore({
    analytics({ type, payload }) {
      const name = type.replace("Firebase/FIREBASE_MASSEGING_NOTIFICATION_", "");
      if (name === "OPEN_TOAST") toast = Object(payload);
      if (name !== type) void note(name)(payload);
    },
  });
  service = new FirebaseService();
  await service.init(store);
  service.messaging.setIsReady();
});
afterEach(async () => {
  await pass(5000);
  flags.isPushUrls = false;
  jest.restoreAllMocks();
  jest.useRealTimers();
});

async function listen(): Promise<void> {
  void service.messaging.notificationListener();
  await pass(0);
}
const receive = (message: PushMessage) => {
  for (const [listener] of device.onForeground.mock.calls) listener(message);
};
const open = (message: PushMessage) => {
  for (const [listener] of device.onOpenedFromBackground.mock.calls) listener(message);
};
const chat: PushMessage = {
  messageId: "1",
  notification: { title: "Иван", body: "Торг?" },
  data: { topic_key: "t1", seq: "7" },
};
const openedChat = [
  "OPEN_CHAT_ANALYTICS {}",
  "OPEN_CHAT",
  'chat.loadMsgHttp {"key":"t1","seq":7}',
  "close modals",
  'chat.saveMsg {"key":"t1"}',
  "close overlays",
  "open from outside velora://velora.example/chat/t1?seq=7",
  "hide splash",
];

test("an opened message leads to its chat once, whether the app was running or not", async () => {
  jest.mocked(Navigation.getReady).mockReturnValue(false);
  device.takeStartPush.mockResolvedValueOnce(chat);
  await listen();
  await pass(3000);
  expect(take()).toEqual([]);
  jest.mocked(Navigation.getReady).mockReturnValue(true);
  await pass(5000);
  expect(take()).toEqual(openedChat);

  void service.messaging.notificationListener();
  await pass(0);
  open(chat);
  open(chat);
  await pass(3000);
  expect(take()).toEqual(openedChat);
});

test("of two chats opened one after the other the later one opens, without waiting for messages", async () => {
  registerGroupMethods("chat", { loadMsgHttp: () => () => new Promise(() => {}) });
  for (const topic_key of ["t1", "t2"]) service.messaging.runAction({ data: { topic_key } });
  await pass(100);
  expect(take().filter((step) => step.startsWith("open "))).toEqual([
    "open from outside velora://velora.example/chat/t2?",
  ]);
  registerGroupMethods("chat", fakeGroup("chat"));
});

test("a message that comes while the user is in the app is shown once, unless its chat is open", async () => {
  await listen();
  await listen();
  for (const message of [chat, chat, { ...chat, messageId: "2" }, { ...chat, messageId: undefined }]) receive(message);
  expect(take()).toEqual(["notify 1", "notify 2"]);
  const state = store.getState();
  jest.spyOn(store, "getState").mockReturnValue({ ...state, chat: { ...state.chat, targetIdChat: "t1" } });
  receive({ ...chat, messageId: "3" });
  expect(take()).toEqual([]);
});

const ad = { event_name: "draft_review_finish", car_id: "5", car_uuid: "u5" };
const search = { event_name: "car_subscription", search_subscription: '{"id":3,"search_filter":{"brand":"bmw"}}' };
const uncovered = ["close modals", "close overlays"];
const home = [...uncovered, "root of mainStack"];
const ownAd = [...home, 'adList.onOpenAd {"id":"5","uuid":"u5"}'];
const updatedAd = (rest: string) => [`UPDATE_ADS {"id":5,${rest}}`, 'adList.onUpdateAd {"carId":"5"}'];

test.each<[string, Record<string, string>, string[], string[]]>([
  [
    "an ad that was let in",
    { ...ad, review_result: "approved", review_comments_count: "0" },
    updatedAd('"review_result":"approved","review_comments_count":0,"is_published":true'),
    [...home, 'infocar.openAdInMarket {"uuid":"u5"}'],
  ],
  [
    "an ad with remarks",
    { ...ad, review_result: "approved", review_comments_count: "2" },
    updatedAd('"review_result":"approved","review_comments_count":2,"is_published":true'),
    ownAd,
  ],
  ["an ad without a count", ad, updatedAd('"is_published":false'), ownAd],
  [
    "an ad taken off",
    { event_name: "car_unpublished", car_id: "5" },
    ['adList.onUpdateAd {"carId":"5"}'],
    [...uncovered, 'OPEN_EDIT_ADS {"id":"5"}'],
  ],
])("%s opens when the message is opened, or from a toast", async (_, data, updated, target) => {
  restoreSlices(store, { ad: { cars: { 5: { car_id: 5 } } } });
  const message = { messageId: "m", title: "Объявление", data };
  service.messaging.runAction(message);
  await pass(3000);
  expect(take().filter((step) => step !== "hide splash")).toEqual([...updated, ...target]);

  service.messaging.runAction(message, true);
  await pass(3000);
  expect(take()).toEqual([...updated, 'OPEN_TOAST {"text":"Объявление","time":2000}']);
  toast.method?.();
  await pass(3000);
  expect(take()).toEqual(target);
});

test("a message about an ad leaves alone what the user is writing of another one", async () => {
  jest.spyOn(Navigation, "isOpen").mockImplementation((screen) => screen === "adsubmission");
  const edited = { isEdit: true, targetEditAd: { car_id: 7 }, cars: { 5: { car_id: 5 } } };
  const before = restoreSlices(store, { ad: edited }).ad;
  service.messaging.runAction({ data: ad }, true);
  service.messaging.runAction({ data: { event_name: "car_unpublished", car_id: "5" } }, true);
  await pass(3000);
  expect(store.getState().ad).toBe(before);
});

test("an ad to be edited opens once it is loaded; when it can't be, the list does", async () => {
  const loads: (() => void)[] = [];
  registerGroupMethods("adList", { onUpdateAd: () => () => new Promise<void>((resolve) => void loads.push(resolve)) });
  const openPush = async () => {
    service.messaging.runAction({ data: { event_name: "car_unpublished", car_id: "5" } });
    await pass(1000);
    const waiting = store.getState().lastActionType;
    loads.pop()?.();
    await pass(0);
    return [waiting, store.getState().lastActionType].map((type) => type.split("/")[1]);
  };
  expect(await openPush()).toEqual([expect.not.stringContaining("OPEN"), "AD_LIST_OPEN_SCREEN"]);
  restoreSlices(store, { ad: { targetEditAd: { car_id: 7 }, cars: { 5: { car_id: 5 } } } });
  expect(await openPush()).toEqual([expect.not.stringContaining("OPEN"), expect.stringContaining("OPEN_EDIT_ADS")]);
  expect(store.getState().ad.targetEditAd).toEqual({ car_id: 5 });
  registerGroupMethods("adList", fakeGroup("adList"));
});

const updatedSearch = 'favorites.onPushUpdateSearchSub {"sub":{"id":3,"search_filter":{"brand":"bmw"}}}';

test.each<[string, Record<string, string>, string[], string[]]>([
  [
    "a search",
    search,
    [
      updatedSearch,
      ...uncovered,
      "open velora://velora.example/app/search?brand=bmw",
      'favorites.onReadSearchSub {"id":3}',
    ],
    [updatedSearch],
  ],
  [
    "a new car of a search",
    { ...search, car_uuid: "u1" },
    [updatedSearch, ...uncovered, "open velora://velora.example/cars/all/u1?type=push"],
    [updatedSearch],
  ],
  ["a damaged search", { ...search, search_subscription: "{" }, [], []],
  ["news", { event_name: "news" }, [...uncovered, "news.onOpenNews {}", "hide splash"], ["news.onLoadNewsInit {}"]],
  [
    "a link",
    { url: "https://a.example" },
    [...uncovered, "open from outside https://a.example", "hide splash"],
    ["open from outside https://a.example"],
  ],
  ["an ad without its number", { event_name: "car_unpublished" }, [], []],
])("%s: what opens, and what happens while the user is in the app", async (_, data, opened, received) => {
  flags.isPushUrls = true;
  service.messaging.runAction({ data });
  await pass(4000);
  expect(take()).toEqual(opened);
  service.messaging.runAction({ data }, true);
  await pass(4000);
  expect(take()).toEqual(received);
});

test("a link can stand for a message, with data for texts", async () => {
  service.messaging.runAction({ type: "start", data: { topic_key: 12, seq: 3 } } as object);
  await pass(3000);
  expect(take()).toContain("open from outside velora://velora.example/chat/12?seq=3");
  for (const topic_key of ["?", "%", "a/b", "common?/"]) service.messaging.runAction({ data: { topic_key } });
  await pass(3000);
  expect(take()).toEqual([]);
});

test("the token is fetched six times at most; after it was deleted the next one who needs it gets a new one", async () => {
  expect(await service.messaging.getToken()).toBe("token");
  await service.messaging.deleteToken();
  device.getToken.mockResolvedValue("new token");
  expect(await service.messaging.getToken()).toBe("new token");

  device.getToken.mockClear().mockRejectedValue(new Error("no network"));
  await service.init(store);
  await pass(20_000);
  expect(device.getToken).toHaveBeenCalledTimes(6);
  expect(await service.messaging.getToken()).toBeUndefined();
});

test("permission is asked for once the backend is there; an undecided user is asked twice", async () => {
  const granted = jest.fn();
  const denied = jest.fn();
  const ask = () => service.messaging.requestUserPermission(granted, denied);
  expect(() => new FirebaseService().messaging).toThrow("FirebaseService is not init");
  jest.spyOn(backendApp, "list").mockReturnValue([]);
  jest.spyOn(backendApp, "create").mockRejectedValueOnce(new Error("no network"));
  service = new FirebaseService();
  await service.init(store);
  service.start();
  await ask();
  expect([granted, denied, device.requestPermission].flatMap((mock) => mock.mock.calls)).toEqual([]);

  await pass(2000);
  for (const status of [-1, 1, -1, -1, 0, 1] as const) device.requestPermission.mockResolvedValueOnce(status);
  for (let time = 0; time < 4; time += 1) await ask();
  expect([granted.mock.calls.length, denied.mock.calls.length]).toEqual([2, 2]);

  flags.isRequestPushPermission = false;
  await ask();
  flags.isRequestPushPermission = true;
  expect(denied).toHaveBeenCalledTimes(3);
  expect(device.requestPermission).toHaveBeenCalledTimes(6);
});

import { RestV2 } from "@/api";
import { connections } from "@/library/connections";
import { CHAT_SAVE_TARGET } from "@/modules/chat/types";
import { ENTER_NAME_SET_USER_INFO } from "@/modules/entername/types";
import { KAVOID_STEP_TWO_SUCCESS } from "@/modules/kavoid/types";
import { appState } from "@/platform/appState";
import type { AppStateName } from "@/platform/types";
import { Analytics } from "@/services/Analytics";
import { Firebase } from "@/services/Firebase";
import { FirstScreen } from "@/services/FirstScreen";
import { Navigation } from "@/services/Navigation";
import { Platform } from "@/services/Platform";
import { SecureStorage } from "@/services/SecureStorage";
import { makeTestStore } from "@/start/testStore";
import { APP_CONNECTED_CHAT } from "@/store/app/types";
import { registerGroupMethods } from "@/store/methods";
import type { UserRecord } from "@/store/slices";
import type { ActionGroup, AppStore } from "@/store/types";
import { AppService } from "./AppService";
import type { ChatSocket } from "./context";

// Its first report would come in the middle of a test.
jest.mock("@/platform/network", () => ({ network: { listen: () => undefined, configure: () => undefined } }));
jest.mock("./start", () => ({ start: async () => undefined }));

const groups = "search filter adList kavoid profile chat listchat offline info tools offers adsubmission";

/** What was asked of the features, in order. */
let calls: string[];
let failing: string;
let store: AppStore;
let service: AppService;
let tellAppState: (state: AppStateName) => void;

const recorder = (group: string): ActionGroup =>
  new Proxy<ActionGroup>(
    {},
    {
      get: (_group, name) => (params: object) => async () => {
        const call = `${group}.${String(name)}`;
        calls.push(Object.keys(params).length > 0 ? `${call} ${JSON.stringify(params)}` : call);
        if (call === failing) throw new Error(call);
      },
    },
  );
for (const group of groups.split(" ")) registerGroupMethods(group, recorder(group));

// What it loads for other screens waits for the first one.
jest.spyOn(FirstScreen.stands, "reached").mockResolvedValue();

const takeCalls = () => calls.splice(0);
const moment = (ms = 0) => jest.advanceTimersByTimeAsync(ms);
const request = jest.spyOn(RestV2, "request");

function signIn(user: UserRecord = { id: 7, given_name: "Иван" }) {
  store.dispatch({ type: KAVOID_STEP_TWO_SUCCESS });
  store.dispatch({ type: ENTER_NAME_SET_USER_INFO, payload: { user } });
}

beforeEach(async () => {
  jest.useFakeTimers({ now: new Date(2027, 0, 1, 12, 34, 47) });
  calls = [];
  failing = "";
  jest.spyOn(appState, "listen").mockImplementation((listener) => {
    tellAppState = listener;
    return () => undefined;
  });
  request.mockReset().mockResolvedValue({ milliseconds: Date.now() + 5000 });
  store = makeTestStore();
  service = new AppService();
});
afterEach(() => {
  jest.clearAllTimers();
  jest.useRealTimers();
});

describe("the chat", () => {
  const connect = jest.fn();
  let socket: ChatSocket;
  let events: Partial<Record<"connect" | "disconnect", (info: object) => void>>;

  beforeEach(async () => {
    connect.mockClear();
    events = {};
    let client: { connect(): void } | undefined;
    socket = {
      initSocketChat: jest.fn(async () => {
        client = { connect };
      }),
      getTurbine: () => client,
      setOnEvent: (event, handler) => void Object.assign(events, { [event]: handler }),
      setRefresh: jest.fn(),
      setListenerError: jest.fn(),
      logoutClient: jest.fn(),
    };
    service.connect({ socket });
    await service.init(store);
    takeCalls();
  });

  test("connects only users with a name, and catches up each time", async () => {
    await store.dispatch(service.initChat());
    expect(takeCalls()).toEqual(["listchat.createLocalChat"]);
    signIn({ id: 7 });
    await store.dispatch(service.initChat());
    expect(connect).not.toHaveBeenCalled();

    signIn();
    await Promise.all([store.dispatch(service.initChat()), store.dispatch(service.initChat())]);
    expect(connect).toHaveBeenCalledTimes(2);
    expect(socket.initSocketChat).toHaveBeenCalledTimes(1);
    events.connect?.({});
    await moment();
    expect(takeCalls()).toEqual([
      'listchat.subscribeEvent {"id":7}',
      'listchat.loadInfoUser {"arrayId":[7]}',
      "listchat.syncLoadChats",
      'listchat.onLoadChatList {"isFon":true}',
    ]);
    expect(store.getState().app.isConnectSocket).toBe(true);
  });

  test("isn't connected in a window of the browser that is left meanwhile", async () => {
    signIn();
    const connecting = store.dispatch(service.initChat());
    const isInUse = jest.spyOn(appState, "isInUse").mockReturnValue(false);
    await connecting;
    isInUse.mockRestore();
    expect(connect).not.toHaveBeenCalled();
  });

  test("connects anew when the channel asks for it, also when the session can't be renewed", async () => {
    const [[refresh]] = jest.mocked(socket.setRefresh).mock.calls;
    await refresh();
    expect(connect).not.toHaveBeenCalled();
    signIn();
    request.mockRejectedValue({ ok: false, status: 502 });
    await refresh();
    expect(connect).toHaveBeenCalledTimes(1);
  });

  test("says after a start without a network, too, that it looks for a connection", async () => {
    signIn();
    await store.dispatch(service.initChat());
    await moment(2000);
    expect(store.getState().app.isLoaderConnectSocket).toBe(true);
  });

  test.each([
    [{ reconnect: true, reason: "no ping" }, 2],
    [{ reconnect: true, reason: "network" }, 1],
    [{ reconnect: false, reason: "network" }, 2],
    [{ reconnect: false, reason: "client" }, 1],
  ])("closed with %j it has been connected %i times in the end", async (info, times) => {
    signIn();
    await store.dispatch(service.initChat());
    events.disconnect?.(info);
    events.disconnect?.(info);
    await moment(2000);
    expect(connect).toHaveBeenCalledTimes(times);
    expect(store.getState().app.isLoaderConnectSocket).toBe(true);
  });
});

describe("a return from the background", () => {
  const listen = jest.fn(async () => undefined);
  beforeEach(async () => {
    await Firebase.init(store);
    Firebase.messaging.notificationListener = listen.mockClear();
    jest.spyOn(Navigation, "getTargetScreen").mockReturnValue("adList");
  });

  test("wakes the app up; the start, which Android reports too, is no return", async () => {
    jest.replaceProperty(Platform, "platformType", Platform.PlatformTypes.ANDROID);
    await service.init(store);
    takeCalls();
    tellAppState("active");
    for (let round = 0; round < 2; round += 1) {
      tellAppState("background");
      expect(store.getState().app.isAppFocused).toBe(false);
      tellAppState("active");
      expect(store.getState().app.isAppFocused).toBe(true);
    }
    await moment(1000);
    const wakeUp = ["listchat.createLocalChat", "adsubmission.onSendUnsent", 'adList.onLoadAdsInit {"isFon":true}'];
    expect(takeCalls().filter((call) => call !== "tools.onInitTimeRequests")).toEqual([
      ...wakeUp,
      ...wakeUp,
      'offers.onGetCreditInfo {"isFon":true}',
    ]);
    expect(listen).toHaveBeenCalledTimes(2);
  });
});

test("a return from the background renews the session of a signed-in user", async () => {
  const refresh = jest.spyOn(RestV2, "refresh").mockResolvedValue();
  await Firebase.init(store);
  await service.init(store);
  signIn();
  for (const state of ["active", "background", "active"] as const) tellAppState(state);
  const { calls: renewals } = refresh.mock;
  refresh.mockRestore();
  expect(renewals).not.toHaveLength(0);
});

test("who comes back may have set the clock: it is compared with the server's anew", async () => {
  await service.init(store);
  for (const state of ["active", "background", "active"] as const) tellAppState(state);
  await moment();
  expect(store.getState().app.deltaTimeServer).toBe(5000);
});

test("who comes back to an open chat reads what came meanwhile", async () => {
  await Firebase.init(store);
  await service.init(store);
  signIn();
  const comeBack = () => {
    for (const state of ["background", "active"] as const) tellAppState(state);
    return takeCalls();
  };
  store.dispatch({ type: APP_CONNECTED_CHAT, payload: { user: store.getState().user } });
  expect(comeBack()).not.toContain("chat.syncMsg");
  store.dispatch({ type: CHAT_SAVE_TARGET, payload: { id: "anna" } });
  expect(comeBack()).toContain("chat.syncMsg");
});

describe("what the server learns of the device", () => {
  const setUserProperties = jest.spyOn(Analytics, "setUserProperties");
  beforeEach(async () => {
    jest.spyOn(SecureStorage, "getItem").mockResolvedValue("");
    await service.init(store);
    takeCalls();
  });

  test("ends the first run", async () => {
    await store.dispatch(service.main());
    await moment();
    const asked = takeCalls();
    expect(asked).toContain("search.onSetUserLocation {}");
    expect(asked.filter((call) => !call.includes("Location")).sort()).toEqual([
      "filter.onLoadDictionaryList",
      "kavoid.loadKavoClientId",
      "kavoid.registerDevice",
      "kavoid.sendPushInfo",
      "search.onGetBannerFromBlackList",
      "search.onGetCurrentRegion",
    ]);
    expect(setUserProperties).toHaveBeenCalledWith({ ab_test_group: "7" });
    expect(store.getState().app).toMatchObject({ isFirstRun: false, deltaTimeServer: 5000 });
  });

  test("the server's time is asked for until it is known", async () => {
    request.mockRejectedValueOnce(new Error("lost")).mockRejectedValueOnce(new Error("lost"));
    await store.dispatch(service.main());
    expect(store.getState().app.deltaTimeServer).toBe(0);
    await moment(20_000);
    expect(store.getState().app.deltaTimeServer).not.toBe(0);
  });

  test("is told again at the next start when a part of it failed", async () => {
    failing = "kavoid.sendPushInfo";
    await expect(store.dispatch(service.main())).rejects.toThrow(failing);
    // The rest doesn't depend on it.
    expect(takeCalls()).toContain("search.onSetUserLocation {}");
    expect(store.getState().app.isFirstRun).toBe(true);
  });
});

describe("the renewal of the session", () => {
  const readItem = jest.spyOn(SecureStorage, "readItem");
  const customEvent = jest.fn();
  const refresh = async () => {
    await RestV2.refresh();
    return takeCalls();
  };
  beforeEach(async () => {
    connections.customEvent = customEvent;
    readItem.mockReset().mockResolvedValue("permanent");
    // It never ends: the renewal doesn't wait for it.
    registerGroupMethods("profile", { onLogout: () => () => new Promise(() => calls.push("logout")) });
    await service.init(store);
  });

  test("is nothing for guests", async () => {
    await RestV2.refresh();
    expect(request).not.toHaveBeenCalled();
  });

  test.each<[string, object, string[]]>([
    ["a refusal", { status: 401 }, ["logout"]],
    ["a refusal without a readable text", { status: "inFetchException", info: { status: 401 } }, ["logout"]],
    ["a refusal with the server's code", { status: 403, data: { errors: [{ code: "Blocked" }] } }, ["logout"]],
    ["a refusal of somebody on the way", { status: 403, data: {} }, []],
    ["a broken network", { status: "inFetchException", info: new TypeError("Failed to fetch") }, []],
    ["an answer without a session", { data: {} }, []],
    ["another user", { status: "inAppAbort" }, []],
    ...[404, 408, 429, 502].map((status): [string, object, string[]] => [`status ${status}`, { status }, []]),
  ])("that ends with %s", async (_what, failure, expected) => {
    signIn();
    takeCalls();
    request.mockRejectedValue({ ok: false, ...failure });
    expect(await refresh()).toEqual(expected);
    expect(customEvent).toHaveBeenLastCalledWith("jwt_refresh_fail", expect.objectContaining({ place: "rest_client" }));
  });

  test("waits for a key store that fails, and signs out when there is no token", async () => {
    signIn();
    takeCalls();
    readItem.mockRejectedValueOnce(new Error("locked"));
    expect(await refresh()).toEqual([]);
    readItem.mockResolvedValueOnce("");
    expect(await refresh()).toEqual(["logout"]);
    expect(request).not.toHaveBeenCalled();
  });
});

test("before its start it has neither a store nor features", () => {
  expect(() => service.store).toThrow("AppService is not init");
  expect(() => service.func).toThrow("AppService is not init");
});

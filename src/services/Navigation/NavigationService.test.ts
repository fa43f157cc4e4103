import { connections } from "@/library/connections";
import { dialogs } from "@/platform/dialogs";
import type { Navigator, NavigatorEvents } from "@/platform/navigator";
import { Config } from "@/services/Config";
import { Platform } from "@/services/Platform";
import type { AppStore } from "@/store/types";
import { NavigationService } from "./NavigationService";
import { NAVIGATION_TAB_BAR } from "./rootLayout";
import { TrackNavigation } from "./TrackNavigation";

type Listener = (event: object) => void;
const mockListeners: Record<string, Listener> = {};
const mockCalls: string[] = [];
const mockBack: (() => boolean)[] = [];
let mockFront = { id: "search", isDrawn: true };

jest.mock("@/platform/back", () => ({
  back: {
    listen: (listener: () => boolean) => {
      mockBack.push(listener);
      return () => {};
    },
    onReturn: () => () => {},
  },
}));

jest.mock("@/platform/navigator", () => {
  const record = (name: string) =>
    jest.fn(async (target: string | { name: string }, screen?: { name: string }) => {
      mockCalls.push(
        [name, typeof target === "string" ? target : target?.name, screen?.name].filter(Boolean).join(" "),
      );
    });
  const names = [
    "setRoot",
    "push",
    "popToRoot",
    "showModal",
    "dismissModal",
    "showOverlay",
    "close",
    "uncover",
    "dismissAllModals",
  ];
  return {
    navigator: {
      ...Object.fromEntries(names.map((name) => [name, record(name)])),
      front: () => mockFront.id,
      isFrontDrawn: () => mockFront.isDrawn,
      isOpen: (id: string) => id === mockFront.id,
      constants: async () => ({ statusBarHeight: 24, topBarHeight: 0, bottomTabsHeight: 56 }),
      onUnknownScreen: jest.fn(),
      setDefaultOptions: jest.fn(),
      mergeOptions: jest.fn(),
      on: (event: string, listener: Listener) => {
        mockListeners[event] = listener;
        return () => {};
      },
    },
  };
});
const { navigator } = jest.requireMock<{ navigator: jest.Mocked<Navigator> }>("@/platform/navigator");

const emit = <E extends keyof NavigatorEvents>(event: E, record: Partial<NavigatorEvents[E]>) =>
  mockListeners[event]?.(record);
const standOn = (id: string, isDrawn = true) => {
  mockFront = { id, isDrawn };
};
const takeCalls = () => mockCalls.splice(0);

interface Seen {
  chat: { badge?: Record<string, number> };
  searchsub: { subs: Record<string, { unread_count?: number }> };
  wallet: { isNewTransaction?: boolean };
}
const nothing: Seen = { chat: {}, searchsub: { subs: {} }, wallet: { isNewTransaction: false } };
let state: object;
let notify: () => void = () => {};
/** The state of the store, as far as the tabs show it. */
function see(seen: Partial<Seen>): void {
  state = { ...nothing, ...seen, options: { isAuth: true }, app: { config: {} } };
  notify();
}
const dispatch = jest.fn();
const onLinking = jest.fn();
const setBadge = jest.fn();
Object.assign(connections, { onLinking, links: () => ({ OPEN_ADSUBMISSION: "app://sell" }), setBadge });
let navigation: NavigationService;

beforeEach(async () => {
  see({});
  navigation = new NavigationService();
  const store = {
    dispatch,
    getState: () => state,
    subscribe: (listener: () => void) => {
      notify = listener;
    },
  };
  await navigation.init(store as unknown as AppStore);
  standOn("search");
  takeCalls();
  jest.clearAllMocks();
});

test("a screen in front isn't opened again, however it is asked for", async () => {
  standOn("chat");
  await navigation.push("mainStack", "chat");
  navigation.showModal("chat");
  navigation.showOverlay("chat");
  expect(takeCalls()).toEqual([]);
  navigation.showOverlay("info", {}, { mod: "ad" });
  expect(navigator.showOverlay.mock.calls[0]?.[0].passProps).toEqual({ currentScreen: "chat", mod: "ad" });
});

test("what opens in a tab comes to the front, and so does all that a link from outside opens", async () => {
  await navigation.push("searchStack", "listcar");
  await navigation.push("mainStack", "news");
  navigation.showModal("filter");
  expect(takeCalls()).toEqual([
    "uncover searchStack",
    "push searchStack listcar",
    "push mainStack news",
    "showModal filter",
  ]);

  await navigation.uncovering(async () => {
    await navigation.push("mainStack", "news");
    navigation.showModal("filter");
  });
  await expect(navigation.uncovering(() => Promise.reject(new Error("no answer")))).rejects.toThrow("no answer");
  await navigation.push("mainStack", "chat");
  expect(takeCalls()).toEqual([
    "uncover mainStack",
    "push mainStack news",
    "uncover mainStack",
    "showModal filter",
    "push mainStack chat",
  ]);
});

test("a failure of the navigator is logged and goes no further", async () => {
  navigator.dismissModal.mockRejectedValueOnce(new Error("gone"));
  await expect(navigation.dismissModal("filter")).resolves.toBeUndefined();
});

test("the back key closes a screen that can't answer itself, but none that wants to stay", () => {
  const press = () => mockBack.at(-1)?.();
  standOn("story", false);
  expect([press(), takeCalls()]).toEqual([true, ["close story"]]);
  standOn("forceupdate");
  expect([press(), takeCalls()]).toEqual([true, []]);
  standOn("search");
  expect([press(), takeCalls()]).toEqual([false, []]);
});

test("nothing gets past a screen that has to be answered: no key, no link and no push message", async () => {
  let isHeld = true;
  navigation.hold("forceupdate", () => isHeld);
  standOn("forceupdate", false);
  const tryAll = async () => {
    mockBack.at(-1)?.();
    await navigation.uncovering(() => navigation.push("searchStack", "listcar"));
    navigation.showModal("filter");
    await navigation.dismissAllModals();
    return takeCalls();
  };
  expect(await tryAll()).toEqual([]);
  await navigation.dismissModal("forceupdate");
  expect(takeCalls()).toEqual(["dismissModal forceupdate"]);
  isHeld = false;
  expect(await tryAll()).toContain("push searchStack listcar");
});

test("going to the root forgets where flows were entered", async () => {
  navigation.setScheme("chat.infocar", "listcar");
  await navigation.popToRoot("mainStack");
  expect(navigation.getScheme("chat.infocar")).toBeUndefined();
});

test("a modal's listener hears of each dismissal, or of the first only", () => {
  const always = jest.fn();
  const once = jest.fn();
  navigation.setListenerModalClose("filter", always);
  navigation.setListenerModalClose("kavoid", once, { once: true });
  for (const componentId of ["filter", "kavoid", "filter", "kavoid"]) {
    emit("modalDismissed", { componentId, modalsDismissed: 1, front: "search" });
  }
  expect([always.mock.calls, once.mock.calls]).toEqual([[[1], [1]], [[1]]]);
});

test("the sell tab opens the ad wizard, and every press is sent to the store", () => {
  emit("bottomTabPressed", { tabIndex: 2 });
  emit("bottomTabPressed", { tabIndex: 3 });
  expect(onLinking.mock.calls).toEqual([["app://sell?from=from_menu"]]);
  expect(dispatch.mock.calls.map(([action]) => action)).toEqual(
    ["adsubmissionStack", "chatStack"].map((screen) => ({ type: NAVIGATION_TAB_BAR, payload: { screen } })),
  );
});

test("a relaunched app comes back on its tab", () => {
  emit("bottomTabSelected", { tabIndex: 3 });
  emit("appLaunched", {});
  expect(TrackNavigation.targetScreen).toBe("listchat");
  expect(navigator.mergeOptions).toHaveBeenCalledWith("mainTab", { bottomTabs: { currentTabIndex: 3 } });
  emit("bottomTabSelected", { tabIndex: 0 });
});

test("a modal that can't be swiped away asks first, on iOS only", () => {
  const sheet = jest.spyOn(dialogs, "actionSheet").mockImplementation();
  navigation.showModal("adsubmission");
  takeCalls();
  const swipe = () => emit("modalAttemptedToDismiss", { componentId: "adsubmission" });
  swipe();
  expect(sheet).not.toHaveBeenCalled();
  const ios = { ...Platform.PlatformType, isIos: true };
  const platform = jest.spyOn(Platform, "PlatformType", "get").mockReturnValue(ios);
  swipe();
  const [, pick] = sheet.mock.calls[0] ?? [];
  pick?.(0);
  expect(takeCalls()).toEqual([]);
  pick?.(1);
  expect(takeCalls()).toEqual(["dismissModal adsubmission"]);
  platform.mockRestore();
});

test("the tabs show what is new in chats, saved searches and the wallet, the app's icon the unread messages", () => {
  jest.replaceProperty(Config.config.featureState, "wallet", "enable");
  const badge = { a: 2, b: 0 };
  const chat = { badge: {} };
  for (const each of [{ badge }, { badge }, chat]) see({ chat: each });
  see({ chat, searchsub: { subs: { 1: {}, 2: { unread_count: 3 } } } });
  see({ chat, wallet: { isNewTransaction: true } });
  expect(setBadge.mock.calls).toEqual([[2], [0]]);
  const dots = navigator.mergeOptions.mock.calls.map(([tab, { bottomTab }]) => [tab, bottomTab?.dotIndicator?.visible]);
  expect(dots).toEqual([
    ["chatStack", true],
    ["chatStack", false],
    ["favoritesStack", true],
    ["favoritesStack", false],
    ["profileStack", true],
  ]);
});

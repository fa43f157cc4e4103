import { LogFile } from "@/library/log";
import { logText } from "@/library/log/log";
import { dialogs } from "@/platform/dialogs";
import { links } from "@/platform/links";
import { Analytics } from "@/services/Analytics";
import { Config } from "@/services/Config";
import { FirstScreen } from "@/services/FirstScreen";
import { BuildType, Platform } from "@/services/Platform";
import { makeTestStore } from "@/start/testStore";
import { registerGroupMethods } from "@/store/methods";
import type { Action, ActionGroup, InfoUrl, PlainAction } from "@/store/types";
import { restBehind } from "./addresses";
import { DeeplinkService } from "./DeeplinkService";
import { comparePatterns } from "./routes";

jest.mock("@/platform/links", () => ({
  links: {
    open: jest.fn(),
    initialUrl: jest.fn(),
    onUrl: jest.fn(),
    isAppInstalled: jest.fn(),
    canOpen: jest.fn(),
    browser: { isAvailable: jest.fn(), open: jest.fn() },
    settings: { section: jest.fn(), appDetails: jest.fn(), general: jest.fn() },
  },
}));
const platform = jest.mocked(links);
const browser = jest.mocked(links.browser);
const settings = jest.mocked(links.settings);

const HOST = "velora.example";
const WEB = `https://${HOST}`;
const OWN = `velora://${HOST}`;
const SHOP = "https://shop.example/a?b=1";

let handled: [string, InfoUrl][];
let actions: PlainAction[];
let service: DeeplinkService;
const customEvent = jest.spyOn(Analytics, "customEvent").mockImplementation(() => undefined);
const takeHandled = () => handled.splice(0).map(([name]) => name);

/** Answers to every name and notes what it was called with. */
const fakeGroup = (group: string): ActionGroup => {
  const note =
    (name: string): Action<{ infoUrl: InfoUrl }> =>
    ({ infoUrl }) =>
    async () => {
      handled.push([`${group} ${name}`, infoUrl]);
    };
  return new Proxy<ActionGroup>({}, { get: (_, name) => note(String(name)) });
};
registerGroupMethods("tools", fakeGroup("tools"));
const featureLinks = {
  urlsChat: fakeGroup("chat").onInitDeeplink,
  urlsPopup: fakeGroup("popup").onInitDeeplink,
  urlsSeoSearch: fakeGroup("listcar").onInitDeeplink,
  urlsCredit: fakeGroup("search").onOpenKavoId,
  urlsAuth: fakeGroup("kavoid").onAuthStepTwo,
  "/compare": fakeGroup("compare").onOpenLink,
};

async function start(url: Promise<string | null>, buildType: typeof Platform.buildType = BuildType.DEV) {
  Platform.buildType = buildType;
  platform.initialUrl.mockReturnValue(url);
  service = new DeeplinkService();
  service.connect(featureLinks);
  await service.init(makeTestStore({ analytics: (action) => actions.push(action) }));
  await jest.advanceTimersByTimeAsync(0);
}
const arrive = (url: string) => platform.onUrl.mock.lastCall?.[0]({ url });

beforeEach(async () => {
  jest.useFakeTimers();
  jest.resetAllMocks();
  for (const check of [platform.isAppInstalled, platform.canOpen]) check.mockResolvedValue(false);
  handled = [];
  actions = [];
  await start(Promise.resolve(null));
});
afterEach(async () => {
  // The guard of links from the system is shared by all services.
  await jest.advanceTimersByTimeAsync(5000);
  jest.useRealTimers();
});

test.each([
  [`${WEB}/chat/credit?send_message=1#end`, "chat onInitDeeplink", "credit", { send_message: 1 }],
  [`${OWN}/app/popup?id=insurance`, "popup onInitDeeplink", "", { id: "insurance" }],
  [`vlora://${HOST}/app/popup`, "popup onInitDeeplink", "", {}],
  [`www.${HOST}/cars/bmw/x5/?radius=200`, "listcar onInitDeeplink", "x5", { radius: 200 }],
  [` ${HOST}/cars/bmw/x5/?radius=200 `, "listcar onInitDeeplink", "x5", { radius: 200 }],
  // Contains the pattern of the login, too: the longer one takes it.
  [`${WEB}/authorize_credit_rating`, "search onOpenKavoId", "", {}],
  [`${WEB}/auth?code=1&state=2`, "kavoid onAuthStepTwo", "", { code: 1, state: 2 }],
  [`${OWN}/compare/5`, "compare onOpenLink", "5", {}],
])("%s goes to %s", async (link, name, ending, parameters) => {
  await service.onLinking(link, { from: "banner" });
  const url = link.includes("://") ? link : `https://${link.trim()}`;
  const hash = /#.*/.exec(link)?.[0];
  const infoUrl = {
    url,
    ending,
    hash,
    parameters: { ...parameters, from: "banner" },
    isInApp: false,
    isFromOutside: false,
  };
  expect(handled).toEqual([[name, infoUrl]]);
  expect(platform.open).not.toHaveBeenCalled();
  expect(customEvent).not.toHaveBeenCalled();

  arrive(url);
  const followed = { ...infoUrl, parameters: { ...parameters, type: "reboot" }, isInApp: true, isFromOutside: true };
  expect(handled.slice(1)).toEqual([[name, followed]]);
});

test.each([
  `https://evil.example/${HOST}/auth?code=1&state=2`,
  `https://evil.example/?next=${HOST}/chat`,
  "https://evil.example/cars/bmw",
  `https://evil-${HOST}/auth?code=1`,
  `https://${HOST}.evil.example/auth?code=1`,
  `https://${HOST}@evil.example/auth?code=1`,
  `https://evil.example\\@${HOST}/auth?code=1`,
  `velora://evil.example/${HOST}/auth?code=1`,
  `intent://${HOST}/auth?code=1`,
  `file://${HOST}/chat`,
])("%s runs no route of the app, wherever it comes from", async (link) => {
  arrive(link);
  await service.onLinking(link);
  expect(handled).toEqual([]);
  expect(platform.open.mock.calls).toEqual([[link]]);
});

test.each([
  [`https://m.${HOST}/moscow/cars/bmw`, "/cars", "/bmw"],
  [`https://${HOST}/?code=5`, `${HOST}/?code=`, "5"],
  [`https://client.velora.test/chat/5`, ".velora.test/chat", "/5"],
  [`https://${HOST}/terms`, `https://${HOST}/terms`, ""],
  [`https://${HOST}/ru/chat`, `${HOST}/chat`, undefined],
  ["https://shop.example/sale/1", "shop.example/sale", "/1"],
  ["https://shop.example/sale/1", "/sale", undefined],
  ["no address", "/", undefined],
])("in %s behind %s stands %j", (link, pattern, rest) => {
  expect(restBehind(link, pattern)).toBe(rest);
});

test("what no route takes is opened by the system, or in the browser over the app", async () => {
  browser.isAvailable.mockResolvedValue(true);
  for (const link of [`${WEB}/terms`, "tel:+79990000000", `${OWN}/unknown`]) await service.onLinking(link);
  expect(platform.open.mock.calls.flat()).toEqual([`${WEB}/terms`, "tel:+79990000000", `${OWN}/unknown`]);

  await service.onLinking(SHOP, { forceOpenInBrowser: true });
  await jest.advanceTimersByTimeAsync(0);
  expect(browser.open.mock.lastCall?.[0]).toBe("https://shop.example/a?app=true&b=1");
  browser.open.mockRejectedValueOnce(new Error("no browser"));
  await service.onLinking(SHOP, { forceOpenInBrowser: true });
  await jest.advanceTimersByTimeAsync(0);
  expect(platform.open).toHaveBeenLastCalledWith("https://shop.example/a?app=true&b=1");
});

test("another app shows a page that the configuration gives it, where it may be installed", async () => {
  const { deeplink } = Config.config;
  const links = { "bank.example/loan": "loan", "shop.example/old": "shop.example/new" };
  const bank = { scheme: "bank", store: "https://store.example/bank", links };
  deeplink.out = { BANK: { android: bank }, NONE: {} };
  deeplink.linking.urlsInAppWebView = ["shop.example/a"];
  service.regenerateDeeplinkHandlers();

  await service.onLinking("https://bank.example/loan?sum=1");
  platform.isAppInstalled.mockResolvedValue(undefined);
  await service.onLinking("https://bank.example/loan?sum=2");
  platform.isAppInstalled.mockImplementation(async (name) => name === "bank");
  await service.onLinking("https://bank.example/loan?sum=1");
  await service.onLinking("bank://cards");
  platform.isAppInstalled.mockRejectedValue(new Error("unknown"));
  await service.onLinking("bank://cards");
  expect(platform.open.mock.calls.flat()).toEqual([
    bank.store,
    "https://bank.example/loan?sum=2",
    "https://bank.example/loan?sum=1",
    bank.store,
    bank.store,
  ]);

  actions = [];
  await service.onLinking(SHOP);
  expect(actions).toEqual([
    { type: "Deeplink/DEEPLINK_OPEN_WEBVIEW", payload: { uri: "https://shop.example/a?app=true&b=1" } },
  ]);
});

test("of a list the next link is tried when one fails; a failure goes no further than to who asks for it", async () => {
  platform.open.mockRejectedValueOnce(new Error("no app"));
  const list = ["pay://1", "https://pay.example/1", "https://pay.example/2"];
  await service.onLinking(list);
  expect(platform.open).toHaveBeenLastCalledWith("https://pay.example/1");
  expect(list).toEqual(["https://pay.example/2"]);
  platform.open.mockRejectedValueOnce(new Error("no app"));
  await service.onLinking("pay://1");
  await service.onLinking([]);
  expect(platform.open).toHaveBeenCalledTimes(3);
  platform.open.mockRejectedValueOnce(new Error("no app"));
  await expect(service.openLink(["pay://1"])).rejects.toThrow("no app");
});

test("links from the system are opened one at a time, the one that started the app among them", async () => {
  await start(Promise.resolve(`${OWN}/chat?type=force`));
  expect(handled[0][1]).toMatchObject({ isInApp: true, parameters: { type: "start" } });
  expect(service.isInitialDeeplinkHandlerExists()).toBe(true);
  await jest.advanceTimersByTimeAsync(500);
  arrive(`${OWN}/app/popup?id=dropped`);
  await jest.advanceTimersByTimeAsync(600);
  arrive(`${OWN}/app/popup?id=insurance`);
  await service.onLinking(`${WEB}/cars`);
  expect(takeHandled()).toEqual(["chat onInitDeeplink", "popup onInitDeeplink", "listcar onInitDeeplink"]);
});

test("the start waits for its link, for the work of a developer's link, and for neither without end", async () => {
  let tell: (url: string | null) => void = () => undefined;
  const told = jest.fn();
  const waited = jest.fn();
  const listen = () => {
    told.mockClear();
    waited.mockClear();
    service.onGetInitialURL(told);
    void service.waitForDeeplinkExecution().then(waited);
  };
  const answer = () =>
    new Promise<string | null>((resolve) => {
      tell = resolve;
    });

  await start(answer());
  listen();
  let finish: () => void = () => undefined;
  const work = new Promise<void>((resolve) => {
    finish = resolve;
  });
  registerGroupMethods("tools", { onInitDeeplink: () => () => work });
  service.regenerateDeeplinkHandlers();
  tell(`${WEB}/tools/start?stand=test`);
  await jest.advanceTimersByTimeAsync(5000);
  expect(waited).not.toHaveBeenCalled();
  // Nor does what lies below or can wait come before what the link opens.
  FirstScreen.stands.reach();
  await jest.advanceTimersByTimeAsync(0);
  expect(FirstScreen.stands.isReached()).toBe(false);
  finish();
  await jest.advanceTimersByTimeAsync(0);
  expect(waited).toHaveBeenCalled();
  expect(FirstScreen.stands.isReached()).toBe(true);
  expect(told.mock.calls).toEqual([[{ url: `${WEB}/tools/start?stand=test` }]]);

  await start(Promise.reject(new Error("no answer")));
  listen();
  expect(told.mock.calls).toEqual([[{ url: null }]]);

  await start(answer());
  listen();
  await jest.advanceTimersByTimeAsync(3000);
  expect(told.mock.calls).toEqual([[{ url: null }]]);
  expect(waited).toHaveBeenCalled();
  tell(`${WEB}/chat`);
  await jest.advanceTimersByTimeAsync(0);
  expect(told).toHaveBeenCalledTimes(1);
  expect(takeHandled()).toEqual(["chat onInitDeeplink"]);
});

test.each([
  `${OWN}/auth?code=qwertyuiop&state=123456789`,
  `${OWN}?code=qwertyuiop`,
  `${OWN}/?state=123456789`,
  `${OWN}/tools/start?mod=auth&token=qwertyuiop`,
])("what %s lets in is in no log and no event", async (link) => {
  const written: string[] = [];
  jest.spyOn(LogFile, "write").mockImplementation((_, ...values) => void written.push(logText(values)));
  arrive(link);
  await service.onLinking([link, link], { code: "qwertyuiop" });
  expect(customEvent).toHaveBeenCalledWith("app_url_open", expect.objectContaining({ url: expect.any(String) }));
  expect(JSON.stringify([written, customEvent.mock.calls])).not.toMatch(/qwertyuiop|123456789/);
  expect(written.join()).toContain(HOST);
});

test("the settings of the phone open at the nearest page there is", async () => {
  const alert = jest.spyOn(dialogs, "alert").mockImplementation();
  const all = [settings.section, settings.appDetails, settings.general];
  for (const page of all) page.mockRejectedValue(new Error("no such page"));
  service.onOpenSetting({ title: "Камера" });
  expect(settings.section).not.toHaveBeenCalled();
  alert.mock.lastCall?.[2][0].onPress?.();
  await jest.advanceTimersByTimeAsync(0);
  expect(settings.general).toHaveBeenCalled();
  expect(alert.mock.lastCall?.[0]).toBe("Уведомление");

  settings.appDetails.mockResolvedValue();
  service.onOpenSetting({ isAlert: false, type: "wifi" });
  await jest.advanceTimersByTimeAsync(0);
  expect(settings.section).toHaveBeenLastCalledWith("wifi");
  expect(settings.general).toHaveBeenCalledTimes(1);
  expect(alert).toHaveBeenCalledTimes(2);
});

test("patterns sort on every phone as in a browser", () => {
  const patterns = Object.values(Config.config.deeplink.linking).flat();
  const odd = ["a", "B", "b", "A", "a-b", "a_b", "a/b", "ab", "a?b", "a1", "a%b", ""];
  for (const list of [patterns, odd]) {
    expect([...list].sort(comparePatterns)).toEqual(
      [...list].sort((first, second) => first.localeCompare(second, "en")),
    );
  }
});

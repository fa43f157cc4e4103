import { links } from "@/platform/links";
import { productSettings } from "@/platform/productSettings";
import { secure } from "@/platform/secure";
import { Analytics } from "@/services/Analytics";
import { Config } from "@/services/Config";
import { Cookie } from "@/services/Cookie";
import { Deeplink } from "@/services/Deeplink";
import { Platform } from "@/services/Platform";
import { SecureStorage } from "@/services/SecureStorage";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { getMethods, registerGroupMethods } from "@/store/methods";
import type { AppStore } from "@/store/types";
import { webviewActions } from "./actions";
import { risksRequest } from "./actions/risks";
import { CookiesHandler } from "./CookiesHandler";
import { createAuthCookieListenerInjected, readSiteLogin } from "./loginWatch";
import { isMissingPage, signalOf } from "./pageSignals";

const func = getMethods();
const OWN = "https://velora.example";
const BOTH = { kv_client_t: "site-t", kv_client_j: "site-j" };
const event = jest.spyOn(Analytics, "customEvent");
let store: AppStore;

beforeEach(async () => {
  jest.spyOn(secure, "read").mockResolvedValue(null);
  jest.spyOn(secure, "write").mockResolvedValue();
  jest.spyOn(secure, "remove").mockResolvedValue();
  event.mockReset();
  Config.config.dev.standUrls = { prod: "https://api.velora.example" };
  Config.setConfigUrl({ scheme: "https", host: "api.velora.example" });
  store = makeTestStore();
});

test.each([
  [`${OWN}/closeWeb`, "close"],
  ["https://www.velora.example/closeWeb?a=1", "close"],
  [`${OWN}/yandexpay/success?order=1`, "paid"],
  [`https://${productSettings.paymentSandboxHost}/payments/external/success-sandbox`, "paid"],
  [`${OWN}/insurance/risks?consultation=true&region=1`, "risks"],
  [`${OWN}/insurance/risks?region=1`, undefined],
  [`${OWN}/services/osago/insurance/step/statusPayment`, "insurancePaid"],
  [`${OWN}/services/osago/insurance/step/statusPayment/7?order=1`, "insurancePaid"],
  // Pages whose names only begin alike.
  [`${OWN}/services/osago/insurance/step/statusPaymentFailed`, undefined],
  [`${OWN}/yandexpay/successless?order=1`, undefined],
  ["zorodezuvezozo://pay", "otherApp"],
  ["android-app://example.kavo.bank", "otherApp"],
  // Pages that only name such an address, or hosts that look like the own one.
  [`https://pay.example/?return=${OWN}/closeWeb`, undefined],
  [`${OWN}/pay?return=/yandexpay/success`, undefined],
  [`https://bank.example/3ds?back=${OWN}/services/osago/insurance/step/statusPayment`, undefined],
  [`${OWN}/pay#${OWN}/services/osago/insurance/step/statusPayment`, undefined],
  [`${OWN}/pay#zorodezuvezozo://`, undefined],
  ["https://evil-velora.example/closeWeb", undefined],
  ["https://velora.example@evil.example/closeWeb", undefined],
  ["https://evil.example/velora.example/closeWeb", undefined],
])("%s tells the app: %s", (url, signal) => expect(signalOf(url)).toBe(signal));

test("a missing page is one of the own site, not one that is named in a query", () => {
  const pages = [`${OWN}/404`, `https://a.example/?from=${OWN}/404`, `${OWN}/cars/404`];
  expect(pages.map(isMissingPage)).toEqual([true, false, false]);
});

describe("a login or logout on the product's site", () => {
  const done: string[] = [];
  registerGroupMethods("kavoid", {
    authByWebView: (tokens: object) => async () => void done.push(`in: ${Object.values(tokens)}`),
  });
  registerGroupMethods("profile", { onLogout: () => async () => void done.push("out") });
  const tell = async (isSignedIn: boolean, login: Parameters<typeof webviewActions.onTryAuthByToken>[0]) => {
    done.length = 0;
    await SecureStorage.setItem("tokenKavo", isSignedIn ? "app-j" : "");
    await store.dispatch(webviewActions.onTryAuthByToken(login, func));
    return done;
  };

  test("is the app's, too; a second user of the site doesn't take over", async () => {
    expect(await tell(false, { url: OWN, cookies: BOTH })).toEqual(["in: site-t,site-j"]);
    expect(await tell(true, { url: OWN, cookies: BOTH })).toEqual([]);
    expect(await tell(true, { url: OWN, cookies: {} })).toEqual(["out"]);
    expect(await tell(true, { url: OWN, cookies: { ...BOTH, kv_client_t: "" } })).toEqual(["out"]);
    expect(await tell(false, { url: OWN, cookies: null })).toEqual([]);
  });

  test.each([
    ["another site", "https://evil-velora.example"],
    ["another stand", "https://client.velora.example"],
    ["an unsafe page", "http://velora.example"],
    ["a frame without an origin", "null"],
    ["nobody", ""],
  ])("isn't believed when %s tells of it", async (_who, url) => {
    expect(await tell(false, { url, cookies: BOTH })).toEqual([]);
    expect(await tell(true, { url, cookies: null })).toEqual([]);
  });

  test("isn't seen in what the app itself has set, nor in a page that never knew the user", async () => {
    const placeholder = { ...BOTH, kv_client_t: productSettings.visitorToken };
    expect(await tell(false, { url: OWN, cookies: placeholder })).toEqual([]);
    expect(await tell(true, { url: OWN, cookies: { kv_client_j: "guest" }, wasSignedIn: false })).toEqual([]);
  });
});

test("the script in a page reports each change of the login's cookies, and only those; foreign pages get none", () => {
  expect(createAuthCookieListenerInjected("https://evil.example")).toBe("");
  jest.useFakeTimers();
  const sent: string[] = [];
  const setCookie = (text: string) => {
    // biome-ignore lint/suspicious/noDocumentCookie: as pages do
    document.cookie = text;
    jest.advanceTimersByTime(1000);
  };
  Object.assign(window, { ReactNativeWebView: { postMessage: (text: string) => sent.push(text) } });
  for (const run of [1, 2]) new Function(createAuthCookieListenerInjected(`${OWN}/a?${run}`))();
  for (const text of ["other=1", "kv_client_t=a=b", "kv_client_j=", "kv_client_j=j", "kv_client_j=; max-age=0"]) {
    setCookie(text);
  }
  jest.useRealTimers();
  expect(sent.map(readSiteLogin)).toEqual([
    { cookies: { kv_client_t: "a=b" }, wasSignedIn: false },
    { cookies: { kv_client_t: "a=b", kv_client_j: "" }, wasSignedIn: false },
    { cookies: { kv_client_t: "a=b", kv_client_j: "j" }, wasSignedIn: false },
    { cookies: { kv_client_t: "a=b" }, wasSignedIn: true },
  ]);
  for (const text of [
    "submit",
    "null",
    "[1]",
    '{"event":"changeCookie"}',
    '{"event":"other","payload":{"cookies":{}}}',
  ]) {
    expect(readSiteLogin(text)).toBeUndefined();
  }
});

describe("the app's login in the web view", () => {
  const written: string[] = [];
  const as = (isIos: boolean) => jest.replaceProperty(Platform, "platformType", isIos ? "ios" : "android");
  const open = async () => {
    const [handler, onReady, onRefresh] = [new CookiesHandler(), jest.fn(), jest.fn()];
    await handler.setAuthCookies(onRefresh, onReady);
    return { handler, onReady, onRefresh };
  };
  beforeEach(async () => {
    written.length = 0;
    jest.spyOn(Cookie, "setClientCookie").mockImplementation(async (name, value) => {
      written.push(`${name}=${value}`);
    });
    await SecureStorage.setItem("token", "t");
    await SecureStorage.setItem("tokenKavo", "j");
    written.length = 0;
  });
  afterEach(() => jest.mocked(Cookie.setClientCookie).mockRestore());

  test("Android never gives away the permanent token, and takes all back at the end, unless another page needs it", async () => {
    as(false);
    const first = await open();
    expect([first.onReady, first.onRefresh].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
    expect(written).toEqual(["kv_client_j=j", `kv_client_t=${productSettings.visitorToken}`]);
    const second = await open();
    written.length = 0;
    first.handler.clearAuthCookies();
    expect(written).toEqual([]);
    await SecureStorage.setItem("tokenKavo", "new");
    expect(written).toEqual(["kv_client_j=new"]);
    second.handler.clearAuthCookies();
    expect(written.slice(1)).toEqual(["kv_client_j=", "kv_client_t="]);
  });

  test("the page comes all the same when a cookie can't be set", async () => {
    as(true);
    jest.mocked(Cookie.setClientCookie).mockRejectedValue(new Error("no store"));
    expect((await open()).onReady).toHaveBeenCalledTimes(1);
  });
});

test.each([
  [`${OWN}/insurance`, false],
  [`https://evil.example/?${OWN}`, true],
])("what the page %s asks in the user's name counts as from outside: %s", async (page, isFromOutside) => {
  restoreSlices(store, { options: { isAuth: true } });
  const opened = jest.spyOn(Deeplink, "onLinking").mockResolvedValue();
  const url = `${OWN}/insurance/risks?consultation=true&region=1`;
  await store.dispatch(webviewActions.onOpenRisksChat({ url, uri: OWN, page }, func));
  expect(opened).toHaveBeenCalledWith(expect.stringContaining("send_message="), { from: "", isFromOutside });
  opened.mockRestore();
});

test("the protection from legal risks is asked for in the words of the form", () => {
  const form = "region=Москва&year=2020&price=1500000&contractPrice=1000000";
  const own = risksRequest(`${OWN}/insurance/risks?consultation=true&isOwn=true&${form}`);
  expect(own.point).toBe("titul_consult_btn");
  expect(own.message).toBe(
    'Здравствуйте!\n\nМне нужна помощь по услуге "Защита от юридических рисков" для своего авто\n\nМой регион: Москва\n' +
      "Год выпуска авто: 2020\nРыночная цена авто: 1\u00a0500\u00a0000\u00a0₽\nУказанная в ДКП цена: 1\u00a0000\u00a0000\u00a0₽",
  );
  const order = risksRequest(`${OWN}/insurance/risks?consultation=false&amount=2&${form}`);
  expect(order).toMatchObject({ point: "titul_final_btn", place: "titul_pricecond_view" });
  expect(order.message).toContain("Количество проверяемых авто: 2\nГод выпуска любого из покупаемых авто: 2020\n");
});

test("a link opens only those pages of partners that the configuration names, wherever else it names them", async () => {
  const { linking } = Config.config.deeplink;
  Config.config.deeplink.linking = { ...linking, urlsInAppWebView: ["partner.example/form"] };
  jest.spyOn(links, "canOpen").mockResolvedValue(true);
  const opened = jest.spyOn(Deeplink, "onLinking").mockResolvedValue();
  const open = (param: string) => {
    const infoUrl = { url: "", ending: "", parameters: { param, event: "bank" }, isInApp: false };
    return store.dispatch(webviewActions.onOpenPartner({ infoUrl }, func));
  };
  const told = () => event.mock.calls.map(([, params]) => params?.action);
  for (const page of ["https://evil.example/?partner.example/form", "https://partner.example@evil.example/form"]) {
    await open(btoa(page));
  }
  expect([opened.mock.calls, told()]).toEqual([[], []]);
  await open(btoa("https://www.partner.example/form?a=1"));
  await open("%%");
  expect(opened.mock.calls).toEqual([["https://www.partner.example/form?a=1", { isFromOutside: true }]]);
  expect(told()).toEqual(["link_success", "link_error"]);
});

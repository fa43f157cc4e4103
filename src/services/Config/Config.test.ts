import { remoteConfig as providers } from "@/platform/remoteConfig";
import { Platform } from "@/services/Platform";
import { makeTestStore } from "@/start/testStore";
import { CONFIG_UPDATE } from "@/store/app/types";
import { configuration } from "../../../server/contract/content";
import { FAILED, findFaults } from "../../../server/contract/findFaults";
import { makeRemoteConfig } from "../../../server/data/remoteConfig";
import { applyRemote } from "./applyRemote";
import { ConfigService } from "./ConfigService";
import { checkMultiplication, makeLinking } from "./index";
import { RemoteConfigAdapter } from "./remoteConfig";
import { appStandMatchesWebClientStand, getStandTypeByApiEndpoint, getStandTypeByWebClientUrl } from "./stands";

const ask = jest.fn<Promise<{ ok: boolean; json(): Promise<unknown> }>, []>();
const answer = (values: unknown, ok = true) => ask.mockResolvedValue({ ok, json: async () => values });

beforeAll(() => {
  jest.useFakeTimers();
  Object.assign(globalThis, { fetch: ask });
});
beforeEach(() => {
  ask.mockReset().mockRejectedValue(new Error("offline"));
  jest.replaceProperty(Platform, "buildType", "prod");
  jest.replaceProperty(Platform, "mobileService", "gms");
});
afterEach(() => {
  // Longer than the configuration service keeps its last answer.
  jest.advanceTimersByTime(61_000);
  jest.restoreAllMocks();
});

/** A run of the app on what an earlier one left; the remote load is over. */
async function run({ store = makeTestStore(), onRemoteConfigLoaded = () => {} } = {}) {
  const service = new ConfigService();
  await service.init(store, { onRemoteConfigLoaded });
  await jest.advanceTimersByTimeAsync(0);
  return { service, store };
}
const stored = ({ store }: Awaited<ReturnType<typeof run>>) => store.getState().app.config;

/** The names of the entries that differ, as "family.member". */
const differences = (one: object, two: object) =>
  Object.entries(one).flatMap(([family, members]) =>
    Object.keys({ ...members, ...Reflect.get(two, family) })
      .filter((name) => JSON.stringify(members[name]) !== JSON.stringify(Reflect.get(two, family)[name]))
      .map((name) => `${family}.${name}`),
  );

test.each(["prod", "staging"])("an iPhone with a %s build asks the server of that name", (build) => {
  jest.replaceProperty(process, "env", { ...process.env, EXPO_PUBLIC_BUILD: build });
  jest.isolateModules(() => {
    const { makeDefaults }: typeof import("./defaults") = require("./defaults");
    const { host } = makeDefaults({ isIos: true, appDeeplinkSchema: "vlora" }).url;
    expect(host).toBe(build === "prod" ? "api.velora.example" : "staging-api.velora.example");
  });
});

test("the server's first set differs from the built-in values in the hidden page and what is on offer, and each of its keys reaches an entry", async () => {
  const { service: builtIn } = await run();
  answer(makeRemoteConfig());
  jest.advanceTimersByTime(61_000);
  const { service } = await run();
  expect(service.getSource()).toBe("remote");
  expect(differences(builtIn.config, service.config)).toEqual([
    "easter.game",
    "boolean.isSafeDeal",
    "boolean.isKasco",
    "boolean.isNewWidgetDelivery",
    "boolean.isShowComplaintWidget",
    "boolean.isShowVeloracarSwitcherInFilter",
    "featureState.wallet",
    "ABTesting.isShowOnboardingCreditRating",
    "deeplink.linking",
    "deeplink.storeRatingLinks",
    "constants.updateAppLinks",
    "dev.standUrls",
    "other.sellAutoScreenConfig",
    "other.buyoutRegionsAndCities",
    "other.buyoutBannerCardAuto",
    "other.buyoutBannerListing",
  ]);

  const first = structuredClone(service.config);
  const other = (value: unknown) =>
    ({ boolean: !value, number: 77, string: "other" })[typeof value as string] ?? { other: 1 };
  answer(Object.fromEntries(Object.entries(makeRemoteConfig()).map(([key, value]) => [key, other(value)])));
  jest.advanceTimersByTime(61_000);
  await service.loadRemote();
  // One key sets two entries, one is for iOS only, and of two records nothing is left in either.
  expect(differences(first, service.config)).toHaveLength(103);
});

test.each(Object.keys(configuration))("%s may lack any member, or have null in its place", async (key) => {
  const read = async (answer: unknown) => {
    let found: unknown;
    const remote = new RemoteConfigAdapter();
    remote.getValueObject = (name, shape) => {
      const value = shape(answer) ?? {};
      if (name === key) found = value;
      return value;
    };
    applyRemote(new ConfigService().config, remote, Platform);
    // Nobody behind the shapes expects null.
    return JSON.stringify(found).includes("null") ? FAILED : found;
  };
  expect(await findFaults(configuration[key], read)).toEqual([]);
});

test("of a stored configuration only what has the kind of the built-in one counts", async () => {
  const { store, service: first } = await run();
  const { deeplink } = first.config;
  const linking = { urlsNews: [null, "a"], urlsMain: {} };
  const config = { ...structuredClone(first.config), deeplink: { linking, link: 5 } };
  store.dispatch({ type: CONFIG_UPDATE, payload: { config } });
  const { service } = await run({ store });
  expect(service.config.deeplink).toEqual({
    ...deeplink,
    linking: { ...linking, urlsNews: ["a"], urlsMain: deeplink.linking.urlsMain },
  });
});

test("a run starts from what the last one left, but with its own device, version and server", async () => {
  const first = await run();
  expect(first.service.getSource()).toBe("local");
  first.service.config.boolean.isAd = false;
  Platform.buildType = "debug";
  first.service.setConfigUrl({ host: "api.other.ru" });
  first.service.config.constants.deviceId = "old";
  expect(stored(first)).toMatchObject({ boolean: { isAd: false }, url: { scheme: "http", host: "api.other.ru" } });
  expect(stored(first)).toMatchObject({ constants: { deviceId: Platform.deviceId } });

  const second = await run(first);
  expect(second.service.getSource()).toBe("store");
  expect(second.service.config).toMatchObject({
    boolean: { isAd: false },
    url: { host: "localhost" },
    constants: { deviceId: Platform.deviceId, versionApp: Platform.version },
  });

  second.service.config.versionConfig = 0;
  await second.service.updateStore();
  expect((await run(first)).service.config.boolean.isAd).toBe(true);
});

test.each([
  ["another support number", "local", "+78001112233"],
  ["the same settings", "store", "+78000000001"],
])("a later build with %s starts from the %s configuration", async (_, source, EXPO_PUBLIC_PHONE_SUPPORT) => {
  const { store } = await run();
  jest.replaceProperty(process, "env", { ...process.env, EXPO_PUBLIC_PHONE_SUPPORT });
  await jest.isolateModulesAsync(async () => {
    const later: typeof import("./ConfigService") = require("./ConfigService");
    const service = new later.ConfigService();
    await service.init(store);
    expect(service.getSource()).toBe(source);
    expect(service.config.constants.phoneSupport).toBe(EXPO_PUBLIC_PHONE_SUPPORT);
  });
});

test.each<[string, () => void]>([
  ["is offline", () => {}],
  ["refuses", () => answer({ isAd: false }, false)],
  ["has lost its values", () => answer({})],
  ["never answers", () => ask.mockReturnValue(new Promise(() => {}))],
])("a configuration service that %s changes nothing", async (_, prepare) => {
  prepare();
  const onRemoteConfigLoaded = jest.fn();
  const { service } = await run({ onRemoteConfigLoaded });
  await jest.advanceTimersByTimeAsync(10_000);
  expect(service.getSource()).toBe("local");
  expect(service.config.boolean.isAd).toBe(true);
  expect(service.getConfigJSON()).toBe("null");
  expect(onRemoteConfigLoaded).not.toHaveBeenCalled();
});

test("remote values reach the app and the store; what the server lacks is off, empty or no number", async () => {
  answer({ isAd: true, timeConstant: { timeDeeplinkAwait: "2*500" }, creditRatingRequestPeriod: 0, links: "{broken" });
  const onRemoteConfigLoaded = jest.fn();
  const result = await run({ onRemoteConfigLoaded });
  const { config } = result.service;
  expect(onRemoteConfigLoaded).toHaveBeenCalledTimes(1);
  expect(config.boolean).toMatchObject({ isAd: true, isChery: false });
  expect(config.constants).toMatchObject({ timeConstant: { timeDeeplinkAwait: 1000 }, phoneSupport: "", socket: {} });
  expect(config.constants.creditRatingRequestPeriod).toBeNaN();
  expect(config.deeplink).toMatchObject({ linking: {}, storeRatingThreshold: 5 });
  expect(stored(result)).toEqual(config);

  expect(result.service.getConstants("socket").default.countAttempt).toBe(5);
  expect(result.service.getConstants("timeConstant")).toMatchObject({ timeDeeplinkAwait: 1000, timePingSocket: 9000 });
});

test.each([
  ["hms", 1],
  ["gms", 0],
])("a phone with %s whose first service gives nothing asks the second one %d times", async (service, times) => {
  jest.replaceProperty(Platform, "mobileService", service as "hms");
  const fetch = jest.spyOn(providers.appGallery, "fetch");
  await run();
  expect(fetch).toHaveBeenCalledTimes(times);
});

test.each([
  ["", true],
  ["unknown", true],
  ["constructor", true],
  ["isSafeDeal", false],
  ["isShowUnauthorizedCreditBanner", true],
])("the flag %j shows what names it: %s", (name, expected) => {
  const service = new ConfigService();
  service.config.ABTesting.isShowUnauthorizedCreditBanner = true;
  expect(service.checkFlag(name)).toBe(expected);
});

test.each([
  ["2*5*10", 100],
  [" 3 * 4 ", 12],
  ["", 0],
  [7, 7],
  ["2*x", Number.NaN],
])("%j is the number %d", (text, number) => expect(checkMultiplication(text)).toBe(number));

test("outside production the links of development stands open the app, too", () => {
  const table = { urlsChat: ["velora.example/chat", "/chat"], urlsNews: "velora.example/news" };
  expect(makeLinking(table, true)).toBe(table);
  expect(makeLinking(table, false)).toEqual({
    urlsChat: ["velora.example/chat", ".velora.test/chat", "/chat"],
    urlsNews: ["velora.example/news", ".velora.test/news"],
  });
});

describe("a page gets the session only from the stand that the app talks to", () => {
  const service = new ConfigService();
  service.config.dev.standUrls = { prod: "https://api.velora.example" };

  test.each([
    ["https://velora.example/a", "prod"],
    ["https://www.velora.example", "prod"],
    ["https://client.velora.example", "preprod"],
    ["http://a.velora.test", "dev"],
    ["https://notvelora.example", undefined],
    ["https://veloraxexample", undefined],
    ["https://velora.example@evil.ru", undefined],
    ["https://evil.ru/velora.example", undefined],
    ["http://velora.example", undefined],
    ["velora.example", undefined],
  ])("%s is %s", (url, stand) => expect(getStandTypeByWebClientUrl(url, service)).toBe(stand));

  test.each([
    ["https://api.velora.example", "prod"],
    ["https://staging-api.velora.example", "preprod"],
    ["http://api.one.velora.test", "dev"],
    ["https://api.velora.example.ru", undefined],
  ])("the API at %s is %s", (origin, stand) => expect(getStandTypeByApiEndpoint(origin, service)).toBe(stand));

  test("only a page of the same stand matches, and without a domain none does", () => {
    Object.assign(service.config.url, { scheme: "https", host: "api.velora.example" });
    const matches = (url: string) => appStandMatchesWebClientStand(url, service);
    expect(["https://velora.example", "https://client.velora.example", "https://evil.ru"].map(matches)).toEqual([
      true,
      false,
      false,
    ]);
    service.config.other.clientDomain = "";
    expect(matches("https://velora.example")).toBe(false);
  });
});

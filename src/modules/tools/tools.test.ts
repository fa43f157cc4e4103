import { RestV2 } from "@/api";
import type { Link } from "@/feature";
import { LogFile } from "@/library/log";
import { device } from "@/platform/device";
import { Config } from "@/services/Config";
import { Platform } from "@/services/Platform";
import { SecureStorage } from "@/services/SecureStorage";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { APP_FIRST_RUN, CONFIG_UPDATE } from "@/store/app/types";
import { getMethods, registerGroupMethods } from "@/store/methods";
import type { AppStore } from "@/store/types";
import { toolsActions } from "./actions";
import { sortStands } from "./stands";
import { TOOLS_SAVE } from "./types";

const func = getMethods();
const calls: string[] = [];
const record = (name: string) => () => async () => void calls.push(name);
registerGroupMethods("tools", toolsActions);
registerGroupMethods("kavoid", { auth: record("auth"), clearActionForSuccessAuth: record("clear") });
registerGroupMethods("profile", { onLogout: record("logout") });

const SAVED = { scheme: "http", host: "api.saved.velora.test:81" };
const builtIn = { ...Config.config.url };
const inUse = () => `${Config.config.url.scheme}://${Config.config.url.host}`;
let store: AppStore;

beforeEach(() => {
  calls.length = 0;
  Object.assign(Config.config.url, builtIn);
  Platform.buildType = "debug";
  store = makeTestStore();
});
afterEach(() => jest.useRealTimers());

test.each([
  ["production", "prod", true, "https://api.velora.example"],
  ["a test build at its first start", "debug", false, "https://staging-api.velora.example"],
  ["a test build later on", "debug", true, "http://api.saved.velora.test:81"],
] as const)("%s talks to its own servers", async (_what, buildType, hasRun, address) => {
  jest.replaceProperty(device, "server", undefined);
  Object.assign(Config.config.url, { scheme: "https", host: "api.velora.example" });
  Platform.buildType = buildType;
  restoreSlices(store, { dev: { defaultUrl: SAVED } });
  if (hasRun) store.dispatch({ type: APP_FIRST_RUN });
  await store.dispatch(toolsActions.onInit({}, func));
  expect(inUse()).toBe(address);
  // Whoever else asks for other servers.
  Config.setConfigUrl({ host: "evil.example" });
  expect(inUse().includes("evil")).toBe(buildType !== "prod");
});

test("a chosen stand is forgotten once a build with other settings starts", () => {
  restoreSlices(store, { dev: { defaultUrl: SAVED, settings: 1 } });
  const stands = [1, 2].map((settings) => {
    store.dispatch({ type: CONFIG_UPDATE, payload: { config: { settings } } });
    return store.getState().dev.defaultUrl;
  });
  expect(stands).toEqual([SAVED, {}]);
});

const follow = (parameters: Record<string, unknown>) => {
  const link: Link = { infoUrl: { url: "", ending: "", parameters, isInApp: true } };
  return store.dispatch(toolsActions.onInitDeeplink(link, func));
};

test("a link chooses the servers and signs in, and its token gets into no log", async () => {
  const written: unknown[] = [];
  jest.spyOn(LogFile, "write").mockImplementation((...values) => void written.push(values));
  // Reading the query has made a number of it.
  await follow({ mod: "auth", token: 1234567890123, stand: "https://api.other.ru:81/x" });
  expect([inUse(), calls]).toEqual(["https://api.other.ru:81", ["auth"]]);
  expect(await SecureStorage.getItem("token")).toBe("1234567890123");
  expect(JSON.stringify(written)).toContain("api.other.ru");
  expect(JSON.stringify(written)).not.toContain("1234567890123");

  for (const stand of ["nonsense", "javascript:alert(1)"]) {
    await expect(follow({ mod: "auth", token: "t", stand })).rejects.toThrow();
  }
  await follow({ mod: "chat", token: "t" });
  expect([inUse(), calls]).toEqual(["https://api.other.ru:81", ["auth"]]);
  Platform.buildType = "prod";
  await follow({ mod: "auth", token: "t", stand: "https://evil.example" });
  expect([inUse(), calls]).toEqual(["https://api.other.ru:81", ["auth"]]);
});

test("the stand in use can't be chosen again", async () => {
  restoreSlices(store, { dev: { defaultUrl: SAVED } });
  await store.dispatch(toolsActions.onSetStand(SAVED, func));
  expect(store.getState().loaded[TOOLS_SAVE]).toBeFalsy();
  await store.dispatch(toolsActions.onSetStand({ ...SAVED, scheme: "https" }, func));
  expect(store.getState().loaded[TOOLS_SAVE]).toBe(true);
});

test("how long requests take is averaged with what was known, and the device asked only for what isn't", async () => {
  restoreSlices(store, { app: { infoRest: { known: 300, old: 7 }, infoDevice: { model: "A", system_version: "" } } });
  jest.replaceProperty(RestV2, "mapTimeRequest", { known: 451, fresh: 20 });
  await store.dispatch(toolsActions.onInitTimeRequests({}, func));
  expect(store.getState().app.infoRest).toEqual({ known: 375, old: 7, fresh: 20 });

  const facts = { api_level: 35, brand_mobile: "b", model: "B", system_name: "s", system_version: "15", abis: ["x"] };
  jest.spyOn(device, "facts").mockResolvedValue(facts);
  await store.dispatch(toolsActions.getInfoDevice({}, func));
  expect(store.getState().app.infoDevice).toMatchObject({ ...facts, model: "A", version: Platform.viewVersion });
});

test("favourites come first, then safe stands, then by name", () => {
  const stands = ["https://b", "http://a", "https://a", "http://mine"];
  expect(stands.sort(sortStands(["http://mine"]))).toEqual(["http://mine", "https://a", "https://b", "http://a"]);
});

import { connections } from "@/library/connections";
import { FORCEUPDATE_CLOSE } from "@/modules/forceupdate/types";
import { packages } from "@/platform/packages";
import { Analytics } from "@/services/Analytics";
import { AppUpdaterService } from "@/services/AppUpdater";
import { Config } from "@/services/Config";
import { Platform } from "@/services/Platform";
import { makeTestStore } from "@/start/testStore";
import type { AppStore, PlainAction } from "@/store/types";

jest.mock("@/platform/packages", () => ({
  packages: {
    downloadApp: jest.fn(),
    installApp: jest.fn(async () => undefined),
    onProgress: jest.fn(),
    onRuStore: jest.fn(),
    ruStore: { startUpdateFlowSilent: jest.fn() },
  },
}));

const startFlow = jest.mocked(packages.ruStore.startUpdateFlowSilent);
const customEvent = jest.spyOn(Analytics, "customEvent").mockImplementation(() => undefined);
const onLinking = jest.fn();
connections.onLinking = onLinking;
const { constants } = Config.config;
const DAY_MS = 86_400_000;

let store: AppStore;
let actions: PlainAction[];
let service: AppUpdaterService;

const install = (version: string) =>
  Object.assign(Platform, { viewVersion: version, version: version.replaceAll(".", "") });

beforeEach(() => {
  jest.clearAllMocks();
  startFlow.mockReset().mockResolvedValue(false);
  actions = [];
  store = makeTestStore({ analytics: (action) => actions.push(action) });
  service = new AppUpdaterService();
  service.init(store);
  service.start();
  constants.updateAppLinks = { Velora: { actionType: "DownloadApp", data: { url: "https://x.ru/app.apk" } } };
});

test.each([
  // installed, in the store, least supported; shown at first, shown a day after it was closed, can be put off
  ["2.15.3", "2.16.0", "", true, false, true],
  ["2.15.3", "2.16.0", "2.16.0", true, true, false],
  ["2.10.0", "3.0.0", "2.9.0", true, false, true],
  ["2.10.0", "2.9.5", "", false, false, true],
  ["2.10.0", "2.10.0-rc1", "2.10", false, false, true],
  ["2.15.0", "2160", "2160", true, true, false],
  ["2.15.0", "2160", "2140", true, false, true],
  ["2.15.0", "", "", false, false, true],
  ["2.15.0", "soon", "", false, false, true],
  // By its digits, not as a text: there "99" would come after "2150".
  ["2.15.0", "2160", "99", true, false, true],
  ["2.15.0", "2160", "soon", true, false, true],
])("installed %s, offered %s, supported from %s", async (installed, offered, supported, first, later, isSoft) => {
  install(installed);
  Object.assign(constants, { versionAppStore: offered, versionMinSupport: supported, versionApp: Platform.version });
  expect(await service.checkUpdate()).toBe(first);
  store.dispatch({ type: FORCEUPDATE_CLOSE, payload: { time: Date.now() - DAY_MS } });
  expect(await service.checkUpdate()).toBe(later);
  expect(service.isSoftUpdate()).toBe(isSoft);
});

test.each([
  ["no action for this store", { RuStore: { actionType: "OpenLink", data: "https://x.ru" } }],
  ["an unknown action", { Velora: { actionType: "Wipe", data: "https://x.ru" } }],
  ["a link that isn't there", { Velora: { actionType: "OpenLink", data: null } }],
  ["nothing readable", { Velora: null }],
])("a configuration with %s asks for no update", async (_what, links) => {
  install("2.15.0");
  Object.assign(constants, { versionAppStore: "2.16.0", versionMinSupport: "2.16.0" });
  expect(await service.checkUpdate()).toBe(true);
  Object.assign(constants, { updateAppLinks: links });
  expect(await service.checkUpdate()).toBe(false);
  expect(service.getAppUpdateStrategy()).toBeUndefined();
});

test("the store's own flow comes first, and after its failure the download, once", async () => {
  startFlow.mockResolvedValue(true);
  await service.updateApp();
  expect(packages.downloadApp).not.toHaveBeenCalled();

  const tell = jest.mocked(packages.onRuStore).mock.calls[0][0];
  let answer: (isStarted: boolean) => void = () => undefined;
  startFlow.mockImplementation(() => new Promise((resolve) => (answer = resolve)));
  const updating = service.updateApp();
  tell({ status: "FAILED", progress: 0 });
  answer(false);
  await updating;
  expect(jest.mocked(packages.downloadApp).mock.calls).toEqual([[{ url: "https://x.ru/app.apk" }]]);
  expect(customEvent).toHaveBeenCalledWith("app_error", { type: "app_update_error_ru_store" });

  await service.updateApp();
  expect(startFlow).toHaveBeenCalledTimes(2);
  expect(packages.downloadApp).toHaveBeenCalledTimes(2);
});

test("a package is installed once it is there; an error shows, also that of the installation", async () => {
  const tell = jest.mocked(packages.onProgress).mock.calls[0][0];
  const shown = () => Object.assign({}, ...actions.splice(0).map(({ payload }) => payload));
  tell({ status: "Start", progress: 0 });
  expect(shown()).toEqual({ status: "Start", downloadProgress: 0, apkName: null });
  tell({ status: "Downloading", progress: 40 });
  expect(shown()).toEqual({ status: "Downloading", downloadProgress: 40 });
  tell({ status: "End", progress: 0, apkFileName: "app.apk" });
  expect(shown()).toEqual({ status: "End", downloadProgress: 100, apkName: "app.apk" });
  expect(packages.installApp).toHaveBeenCalledWith("app.apk");
  expect(service.isAppDownloaded()).toBe(true);

  jest.mocked(packages.installApp).mockRejectedValueOnce(new Error("The package of somebody else"));
  await service.installApp();
  expect(shown()).toEqual({ status: "Error", downloadProgress: 0, apkName: null });
  tell({ status: "Error", progress: 40 });
  expect(shown()).toEqual({ status: "Error", downloadProgress: 0, apkName: null });
});

test("a store page is opened as a link", async () => {
  constants.updateAppLinks = { Velora: { actionType: "OpenLink", data: "https://store.ru/app" } };
  await service.updateApp();
  expect(onLinking).toHaveBeenCalledWith("https://store.ru/app");
  expect(startFlow).not.toHaveBeenCalled();
});

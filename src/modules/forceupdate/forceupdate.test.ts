import { packages } from "@/platform/packages";
import { Analytics } from "@/services/Analytics";
import { AppUpdater } from "@/services/AppUpdater";
import { Config } from "@/services/Config";
import { makeTestStore } from "@/start/testStore";
import { getMethods } from "@/store/methods";
import type { AppStore } from "@/store/types";
import { forceupdateActions } from "./actions";

const func = getMethods();
const download = jest.spyOn(packages, "downloadApp").mockImplementation(() => undefined);
const install = jest.spyOn(packages, "installApp").mockResolvedValue(undefined);
jest.spyOn(Analytics, "customEvent").mockImplementation(() => undefined);
let passed: string[];
let store: AppStore;

const press = () => store.dispatch(forceupdateActions.onUpdateApp({}, func));
const wait = (ms: number) => jest.advanceTimersByTimeAsync(ms);

beforeEach(() => {
  jest.useFakeTimers();
  download.mockClear();
  install.mockClear();
  passed = [];
  store = makeTestStore({ analytics: ({ type }) => passed.push(type) });
  AppUpdater.init(store);
  Config.config.constants.updateAppLinks = {
    Velora: { actionType: "DownloadApp", data: { url: "https://x.ru/a.apk" } },
  };
});
afterEach(() => jest.useRealTimers());

test("two presses are one download; what is there is installed without another; a failure leaves the button alive", async () => {
  void press();
  await wait(300);
  void press();
  await wait(1000);
  expect(download).toHaveBeenCalledTimes(1);

  AppUpdater.setDownloadState("End", 100);
  AppUpdater.setApkName("a.apk");
  install.mockRejectedValueOnce(new Error("gone"));
  void press();
  await wait(1000);
  expect([install.mock.calls, download.mock.calls.length]).toEqual([[["a.apk"]], 1]);
  expect(store.getState().inAppUpdate).toEqual({
    apkName: null,
    downloadingState: { downloadProgress: 0, status: "Error" },
  });
  void press();
  await wait(1000);
  expect(download).toHaveBeenCalledTimes(2);
});

test("a page of the store opens after the screen has closed, which stores the time", async () => {
  Config.config.constants.updateAppLinks = { Velora: { actionType: "OpenLink", data: "https://store.ru" } };
  const open = jest.spyOn(AppUpdater, "updateApp").mockImplementation(async () => void passed.push("open"));
  AppUpdater.setApkName("kept.apk");
  passed = [];
  void press();
  await wait(1000);
  expect(passed).toEqual(["Forceupdate/FORCEUPDATE_CLOSE", "AppUpdater/IN_APP_UPDATER_SET_DOWNLOADING_STATE", "open"]);
  expect(store.getState().options.optionsForceUpdate.lastDate).toBeGreaterThan(0);
  expect(store.getState().inAppUpdate.apkName).toBe("kept.apk");
  open.mockRestore();
});

import { monitor } from "@/platform/monitor";
import { Config } from "@/services/Config";
import { KavoscopeService } from "@/services/Kavoscope";
import { Platform } from "@/services/Platform";
import { SecureStorage } from "@/services/SecureStorage";
import { makeTestStore } from "@/start/testStore";
import type { AppStore } from "@/store/types";

jest.mock("@/platform/monitor", () => ({ monitor: { init: jest.fn(), login: jest.fn(), sendEvent: jest.fn() } }));
jest.mock("@/platform/secure", () => {
  const nothing = async () => undefined;
  return { secure: { read: async () => null, write: nothing, remove: nothing } };
});

let store: AppStore;
let service: KavoscopeService;

beforeEach(() => {
  store = makeTestStore();
  jest.useFakeTimers();
  jest.clearAllMocks();
  jest.mocked(monitor.init).mockReset().mockResolvedValue();
  service = new KavoscopeService();
  Platform.buildType = "prod";
  Config.config.boolean.isKavoscope = true;
  Config.config.safe.kavoscope = { apiKey: "", url: "" };
});
afterEach(() => jest.useRealTimers());

const giveKey = () => {
  Config.config.safe.kavoscope = { apiKey: "key", url: "https://monitor" };
};

test("starts once the key is there, and then sends what was reported before", async () => {
  Object.assign(Platform, { deviceId: "device", adverstingId: "ad" });
  Config.config.constants.versionApp = "2450";
  await SecureStorage.setItem("clientId", "client");
  service.init(store);
  service.report("APP_STARTED", "");
  await jest.advanceTimersByTimeAsync(7000);
  giveKey();
  expect(monitor.init).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(2000);
  expect(jest.mocked(monitor.init).mock.calls).toEqual([
    ["https://monitor", "key", "device", Platform.session, "", "", "", "", "ad", "client", "2450"],
  ]);
  service.report("category", "suv");
  await service.login("client");
  expect(jest.mocked(monitor.sendEvent).mock.calls).toEqual([
    ["APP_STARTED", "", "CLICK", ""],
    ["category", "", "CLICK", "suv"],
  ]);
  expect(monitor.login).toHaveBeenCalledWith("client");
});

test("gives up when the key doesn't come, and stays quiet on a device without the kit", async () => {
  service.init(store);
  await jest.advanceTimersByTimeAsync(18_000);
  giveKey();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(monitor.init).not.toHaveBeenCalled();

  jest.mocked(monitor.init).mockRejectedValue(new Error("no kit"));
  service.init(store);
  await jest.advanceTimersByTimeAsync(0);
  service.report("category", "");
  await service.login("client");
  expect(service).toMatchObject({ isActive: true, isReady: false, buff: [{ name: "category", param: "" }] });
  expect(monitor.login).not.toHaveBeenCalled();
});

test("does nothing when switched off or outside production", async () => {
  giveKey();
  const turnOff = [() => (Config.config.boolean.isKavoscope = false), () => (Platform.buildType = "staging")];
  for (const turn of turnOff) {
    Platform.buildType = "prod";
    Config.config.boolean.isKavoscope = true;
    turn();
    service.init(store);
    service.report("category", "");
    await jest.advanceTimersByTimeAsync(0);
  }
  expect(monitor.init).not.toHaveBeenCalled();
  expect(service.buff).toEqual([]);
});

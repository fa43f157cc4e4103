import type { Device } from "@/platform/types";
import type { PlatformService } from "@/services/Platform";

const phone = (changes: Partial<Device> = {}): Device => ({
  os: "android",
  hasNotch: false,
  bundleId: "ru.velora.app",
  versionName: "2.45.0-rc1",
  build: { BUILD_TYPE: "", UTM_STORE: "", CRASH_DSN: "" },
  uniqueId: async () => "unique",
  webViewUserAgent: async () => "Mozilla/5.0 (Linux; SM-G991B) like, Gecko",
  hasGoogleServices: async () => true,
  hasHuaweiServices: async () => false,
  advertisingId: async (kind) => `ad-${kind}`,
  timeZone: () => "Europe/Moscow",
  window: () => ({ width: 390, height: 844 }),
  facts: async () => ({
    api_level: 33,
    brand_mobile: "",
    model: "",
    system_name: "",
    system_version: "",
    abis: [],
  }),
  ...changes,
});

/** A new process on the given phone. */
function start(changes?: Partial<Device>): PlatformService {
  jest.resetModules();
  jest.doMock("@/platform/device", () => ({ device: phone(changes) }));
  return require("@/services/Platform").Platform;
}

const fails = () => Promise.reject(new Error("no answer"));
const settled = () => new Promise((resolve) => setTimeout(resolve, 0));

test.each([
  ["ru.velora.staging.debug", "staging"],
  ["ru.velora.debug.autotesting", "debug"],
  ["ru.velora.autotesting", "autotesting"],
  ["ru.velora.Debug", "prod"],
  ["", "prod"],
])("bundle id %p is build type %s", (bundleId, buildType) => {
  const platform = start({ bundleId });
  expect(Object.values(platform.BuildType)).not.toContain(true);
  platform.defineBuildType();
  expect(platform.buildType).toBe(buildType);
  expect(platform.selectBuildType({ prod: () => "prod", default: () => "other" })).toBe(
    buildType === "prod" ? "prod" : "other",
  );
});

test("Android and iOS name the app, its links and its agent apart", async () => {
  const android = start();
  expect(android).toMatchObject({
    viewVersion: "2.45.0",
    version: "2450",
    appName: "Велора",
    enviromentType: "release",
  });
  expect(android.appDeeplinkSchema).toBe("velora");
  await android.init();
  await settled();
  expect(android.userAgent).toBe("Velora/Mobile/2450/Mozilla/5.0 (Linux; SMG991B) like Gecko");

  const ios = start({ os: "ios", hasGoogleServices: fails });
  expect(ios).toMatchObject({ appName: "В.Лора", appDeeplinkSchema: "vlora" });
  const { selectPlatformType } = ios;
  expect(selectPlatformType({ ios: () => 1, default: () => 2 })).toBe(1);
  const started = ios.init();
  expect(ios.userAgent).toBe("VLora/Mobile/2450");
  await started;
  expect(ios.MobileService).toEqual({ isGms: true, isHMS: false, isNot: false });
});

test.each<[string, Partial<Device>, string, string]>([
  ["Google services", {}, "gms", "ad-gms"],
  ["Huawei services", { hasGoogleServices: async () => false, hasHuaweiServices: async () => true }, "hms", "ad-hms"],
  ["no services", { hasGoogleServices: async () => false }, "not", "unique"],
  ["tracking refused", { advertisingId: async () => "00000000-0000-0000-0000-000000000000" }, "gms", "unique"],
  ["failing queries", { hasGoogleServices: fails, hasHuaweiServices: fails, webViewUserAgent: fails }, "not", "unique"],
  ["a failing advertising id", { advertisingId: fails }, "gms", "unique"],
])("a device with %s", async (_what, changes, service, id) => {
  const platform = start(changes);
  await platform.init();
  expect(platform.mobileService).toBe(service);
  expect(await platform.getDeviceId()).toBe(id);
});

test("a device that never answers holds up neither the start nor the device id for long", async () => {
  jest.useFakeTimers();
  const never = () => new Promise<never>(() => {});
  const platform = start({ hasGoogleServices: never, advertisingId: never, uniqueId: never, webViewUserAgent: never });
  const id = platform.init().then(() => platform.getDeviceId());
  await jest.advanceTimersByTimeAsync(10_000);
  expect(await id).toBe("");
  jest.useRealTimers();
});

test("every run has a session of its own that ends with the start time", () => {
  const [one, two] = [start().session, start().session];
  expect(one).toMatch(/^[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}-\d{13}$/);
  expect(one).not.toBe(two);
});

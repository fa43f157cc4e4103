import { cookies } from "@/platform/cookies";
import { Config } from "@/services/Config";
import { Cookie, CookieName } from "@/services/Cookie";
import { Platform } from "@/services/Platform";
import { SecureStorage } from "@/services/SecureStorage";

jest.mock("@/platform/cookies", () => ({ cookies: { set: jest.fn(), clearByName: jest.fn() } }));
jest.mock("@/platform/secure", () => {
  const nothing = async () => undefined;
  return { secure: { read: async () => null, write: nothing, remove: nothing } };
});

const set = jest.mocked(cookies.set);
const name = CookieName.KvClientT;
const host = "https://client.shop.ru";
const domain = ".shop.ru";

beforeEach(() => {
  jest.clearAllMocks();
  Config.config.other.cookie = { [name]: [{ host, domain }] };
});
afterEach(() => jest.restoreAllMocks());

test("touches nothing without a list of hosts or without a value", async () => {
  await Cookie.setClientCookie(name, undefined);
  Config.config.other.cookie = {};
  await Cookie.setClientCookie(name, "t1");
  await Cookie.setClientCookie(name, "");
  expect(set).not.toHaveBeenCalled();
});

test("iOS clears the cookie by its name, in the store where it was set", async () => {
  jest.spyOn(Platform, "PlatformType", "get").mockReturnValue({ ...Platform.PlatformType, isIos: true });
  await Cookie.setClientCookie(name, "t1");
  await Cookie.setClientCookie(name, "");
  expect(set.mock.calls).toEqual(["t1", ""].map((value) => [host, { name, domain, value }, true]));
  expect(jest.mocked(cookies.clearByName).mock.calls).toEqual([[host, name, true]]);
});

test("follows the stored token until told to stop, also after a cookie that failed", async () => {
  const { unsubscribe } = await Cookie.subscribeToAuthTokenUpdate(name);
  set.mockReset().mockRejectedValueOnce(new Error("no store"));
  await SecureStorage.setItem("token", "t1");
  await SecureStorage.setItem("token", "t2");
  unsubscribe();
  await SecureStorage.setItem("token", "t3");
  expect(set.mock.calls.map(([, cookie]) => cookie.value)).toEqual(["t1", "t2"]);
  await SecureStorage.setItem("token", "");
  expect(set).toHaveBeenCalledWith(host, { name, domain, value: "" }, true);

  set.mockRejectedValueOnce(new Error("no store"));
  await expect(Cookie.subscribeToAuthTokenUpdate(name)).rejects.toThrow("no store");
  set.mockReset();
  await SecureStorage.setItem("token", "t4");
  expect(set).not.toHaveBeenCalled();
});

import { RestV2 } from "@/api";
import { cookies } from "@/platform/cookies";
import { http } from "@/platform/http";
import type { CookieRecord, HttpRequest } from "@/platform/types";
import { Config } from "@/services/Config";
import { Cookie, CookieName } from "@/services/Cookie";
import { SecureStorage } from "@/services/SecureStorage";
import { UserPermission, UserPermissions } from "@/services/UserPermissions";

const mockSecrets = new Map<string, string>();
jest.mock("@/platform/secure", () => ({
  secure: {
    read: async (key: string) => mockSecrets.get(key) ?? null,
    write: async (key: string, _user: string, secret: string) => void mockSecrets.set(key, secret),
    remove: async (key: string) => void mockSecrets.delete(key),
  },
}));
jest.mock("@/platform/cookies", () => ({ cookies: { set: jest.fn(), clearByName: jest.fn() } }));
jest.mock("@/platform/http", () => ({ http: { plain: jest.fn(), pinned: jest.fn() } }));

/** As a phone keeps them: a cookie of a whole domain is another one than the cookie of a host. */
const jar = new Map<string, string>();
const putCookie = async (host: string, { name, value, domain }: CookieRecord) => {
  jar.set(`${domain ?? host} ${name}`, value);
  return true;
};

const RIGHT = UserPermission.usersGivenNameSelfSet;
let holdAnswer: Promise<void> | undefined;
const signed: (string | undefined)[] = [];

/** Gives the tokens "anna-t" and "anna-j" for the session "anna". Anna may set her name, nobody else may. */
async function serve(url: string, { headers, body }: HttpRequest) {
  const { session_id: user } = JSON.parse(String(body));
  const isLogin = url.endsWith("/getTokenByPhoneCodeV2");
  if (!isLogin) signed.push(headers.Authorization);
  await holdAnswer;
  const rights = { [RIGHT]: { allow: headers.Authorization === "Bearer anna-j" } };
  const data = isLogin ? { token: `${user}-t`, jwt: `${user}-j` } : rights;
  return {
    ok: true,
    status: 200,
    statusText: "",
    url,
    headers: { get: () => null },
    text: async () => JSON.stringify({ data }),
    json: async () => ({ data }),
  };
}

const logIn = (sessionId: string) => RestV2.request("getTokenByPhoneCodeV2", { code: 1234, sessionId, deviceId: "d" });
const mayChangeName = async () => {
  const answers = await UserPermissions.can([RIGHT], { fetchPolicy: "cache", cachePolicy: "cache" });
  return answers.usersGivenNameSelfSet;
};
const everythingKept = () =>
  JSON.stringify([[...mockSecrets], [...jar], SecureStorage.getAllKeyInDb(), UserPermissions.cache]);

test("nothing of one user is left for the next", async () => {
  jest.mocked(http.plain).mockImplementation(serve);
  jest.mocked(http.pinned).mockImplementation(serve);
  jest.mocked(cookies.set).mockImplementation(putCookie);
  const hosts = [{ host: "https://client.shop.ru", domain: ".shop.ru" }];
  Config.config.other.cookie = { [CookieName.KvClientJ]: hosts, [CookieName.KvClientT]: hosts };
  await Promise.all(Object.values(CookieName).map((name) => Cookie.subscribeToAuthTokenUpdate(name)));

  await logIn("anna");
  expect(await mayChangeName()).toBe(true);
  expect(jar.get(".shop.ru kv_client_t")).toBe("anna-t");

  let answer: () => void = () => undefined;
  holdAnswer = new Promise((resolve) => {
    answer = resolve;
  });
  const lateAnswer = UserPermissions.can([RIGHT], { fetchPolicy: "no-cache", cachePolicy: "cache" });
  while (signed.length < 2) await Promise.resolve();
  await RestV2.logoutClient();
  answer();
  await expect(lateAnswer).rejects.toMatchObject({ status: "inAppAbort" });
  expect(everythingKept()).not.toContain("anna");
  expect(UserPermissions.cache).toEqual({});
  expect(await SecureStorage.getItem("token")).toBe("");

  await logIn("boris");
  expect(await mayChangeName()).toBe(false);
  expect(signed).toEqual(["Bearer anna-j", "Bearer anna-j", "Bearer boris-j"]);
  expect(jar.get(".shop.ru kv_client_j")).toBe("boris-j");
  expect(everythingKept()).not.toContain("anna");
});

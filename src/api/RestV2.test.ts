import { isRequestFailure, RestV2 } from "@/api";
import { connections } from "@/library/connections";
import { http } from "@/platform/http";
import { network } from "@/platform/network";
import type { HttpRequest, HttpResponse, NetworkState } from "@/platform/types";
import { SecureStorage } from "@/services/SecureStorage";

jest.mock("@/platform/http", () => ({ http: { plain: jest.fn(), pinned: jest.fn() } }));
jest.mock("@/platform/network", () => ({ network: { listen: jest.fn() } }));
jest.mock("@/platform/secure", () => {
  const items = new Map<string, string>();
  const write = async (key: string, _user: string, secret: string) => void items.set(key, secret);
  const remove = async (key: string) => void items.delete(key);
  return { secure: { read: async (key: string) => items.get(key) ?? null, write, remove } };
});

const reportNetwork = jest.mocked(network.listen).mock.calls[0][0];
const setOnline = (isConnected: boolean, details?: NetworkState["details"]) =>
  reportNetwork({ isConnected, type: "wifi", details });

/** What the server says by the last part of the address, after how long; {} at once when it isn't told. */
type Answer = { status?: number; body?: unknown; headers?: Record<string, string>; ms?: number; error?: Error };
let answers: Record<string, Answer | (() => Answer)>;
let sent: { name: string; authorization?: string; body: unknown }[];

async function answer(url: string, { headers, body, signal }: HttpRequest): Promise<HttpResponse> {
  const name = new URL(url).pathname.split("/").at(-1) ?? "";
  const cancelled = () => Object.assign(new Error("cancelled"), { name: "AbortError" });
  if (signal?.aborted) throw cancelled();
  sent.push({ name, authorization: headers.Authorization, body: JSON.parse(String(body)) });
  const told = answers[name] ?? {};
  const {
    status = 200,
    body: content = { list: [] },
    headers: given = {},
    ms = 0,
    error,
  } = typeof told === "function" ? told() : told;
  await new Promise<void>((resolve, reject) => {
    const timer = setTimeout(resolve, ms);
    signal?.addEventListener("abort", () => {
      clearTimeout(timer);
      reject(cancelled());
    });
  });
  if (error) throw error;
  return {
    ok: status === 200,
    status,
    statusText: "",
    url,
    headers: { get: (header) => given[header] ?? null },
    text: async () => JSON.stringify(content),
    json: async () => content,
  };
}

const names = () => sent.map(({ name }) => name);
const statusOf = (call: Promise<unknown>) =>
  call.then(
    () => "ok",
    (error: unknown) => (isRequestFailure(error) ? error.status : error),
  );

const told = { network: jest.fn(), error: jest.fn(), blockSecurity: jest.fn(), ssl: jest.fn() };
const customEvent = jest.fn();
connections.customEvent = customEvent;

/** A token of an hour, of which so many minutes are over. */
const jwt = (minutes: number, name = "a") => {
  const iat = Math.floor(Date.now() / 1000) - minutes * 60;
  return `${name}.${btoa(JSON.stringify({ iat, exp: iat + 3600 }))}.s`;
};

beforeEach(async () => {
  jest.useFakeTimers();
  answers = {};
  sent = [];
  jest.mocked(http.pinned).mockImplementation(answer);
  jest.mocked(http.plain).mockImplementation(answer);
  setOnline(true);
  await jest.advanceTimersByTimeAsync(2000);
  for (const event of ["network", "error", "blockSecurity", "ssl"] as const) {
    told[event].mockClear();
    RestV2.subscribe(event, told[event]);
  }
  customEvent.mockClear();
});

describe("the renewal of a worn token", () => {
  const renew = jest.fn(async () => {
    await RestV2.request("authenticateByToken", { tokens: ["token"] }, { isRefresh: true });
  });

  beforeEach(async () => {
    renew.mockClear();
    RestV2.subscribe("refresh", renew);
    await RestV2.logoutClient();
    await SecureStorage.setItem("token", "permanent");
  });

  test("at the start of the app calls wait for the stored token to be checked, but not for ever", async () => {
    const ask = () => void RestV2.request("getFavoriteCars", { tokens: ["tokenKavo"] });
    await SecureStorage.setItem("tokenKavo", jwt(0, "old"));
    RestV2.awaitJwtCheck();
    ask();
    await jest.advanceTimersByTimeAsync(5000);
    expect(sent).toEqual([]);
    await RestV2.logoutClient();
    await jest.advanceTimersByTimeAsync(0);
    expect(sent).toMatchObject([{ name: "getFavoriteCars", authorization: "Bearer " }]);

    RestV2.awaitJwtCheck();
    ask();
    await jest.advanceTimersByTimeAsync(10_000);
    expect(names()).toEqual(["getFavoriteCars", "getFavoriteCars"]);
  });

  test("calls that need the token leave after it and carry the new one; others don't wait", async () => {
    const fresh = jwt(0, "new");
    await SecureStorage.setItem("tokenKavo", jwt(31));
    answers.authenticateByToken = { body: { jwt: fresh }, ms: 2000 };

    const calls = [
      RestV2.refresh(),
      RestV2.refresh(),
      RestV2.request("getFavoriteCars", { tokens: ["tokenKavo"] }),
      RestV2.request("getPosHistory", { tokens: ["tokenKavo"] }),
      RestV2.request("getRegions"),
    ];
    await jest.advanceTimersByTimeAsync(1900);
    expect(names().sort()).toEqual(["authenticateByToken", "getRegions"]);
    expect(sent.find(({ name }) => name === "authenticateByToken")?.body).toEqual({ token: "permanent" });

    await jest.advanceTimersByTimeAsync(2000);
    await Promise.all(calls);
    expect(sent.slice(2)).toEqual([
      { name: "getFavoriteCars", authorization: `Bearer ${fresh}`, body: {} },
      { name: "getPosHistory", authorization: `Bearer ${fresh}`, body: {} },
    ]);
  });

  test("without an answer it delays calls only for a moment, as long as the old token is good", async () => {
    const old = jwt(31);
    await SecureStorage.setItem("tokenKavo", old);
    answers.authenticateByToken = { ms: 60_000 };
    const sends = async (ms: number) => {
      const call = RestV2.request("getFavoriteCars", { tokens: ["tokenKavo"] });
      await jest.advanceTimersByTimeAsync(ms);
      return (await call) && sent.at(-1);
    };
    void RestV2.refresh();
    expect(await sends(3100)).toMatchObject({ name: "getFavoriteCars", authorization: `Bearer ${old}` });
    expect(await sends(10)).toMatchObject({ name: "getFavoriteCars" });
    await jest.advanceTimersByTimeAsync(60_000);
  });

  test("one that failed is repeated after a pause, and before the next call that needs the token", async () => {
    await SecureStorage.setItem("tokenKavo", "");
    answers.authenticateByToken = { status: 502 };
    const refresh = RestV2.refresh();
    await jest.advanceTimersByTimeAsync(10);
    await refresh;
    expect(customEvent.mock.calls.map(([name]) => name)).toEqual([
      "jwt_refresh_init",
      "jwt_refresh_decode_error",
      "jwt_refresh_fail",
    ]);
    await jest.advanceTimersByTimeAsync(60_000);
    const repeated = sent.length;
    expect(repeated).toBeGreaterThan(1);

    const fresh = jwt(0, "new");
    answers.authenticateByToken = { body: { jwt: fresh } };
    const call = RestV2.request("getFavoriteCars", { tokens: ["tokenKavo"] });
    await jest.advanceTimersByTimeAsync(10);
    await call;
    expect(sent.slice(repeated)).toMatchObject([
      { name: "authenticateByToken" },
      { name: "getFavoriteCars", authorization: `Bearer ${fresh}` },
    ]);
    await jest.advanceTimersByTimeAsync(120_000);
    expect(sent).toHaveLength(repeated + 2);
  });

  test("a call that the server refuses is sent once more with a new token, whatever the device's clock says", async () => {
    await SecureStorage.setItem("tokenKavo", jwt(0));
    answers.getFavoriteCars = { status: 401 };
    answers.authenticateByToken = { body: { jwt: jwt(0, "new") } };
    const call = statusOf(RestV2.request("getFavoriteCars", { tokens: ["tokenKavo"] }));
    await jest.advanceTimersByTimeAsync(10);
    expect(await call).toBe(401);
    expect(names()).toEqual(["getFavoriteCars", "authenticateByToken", "getFavoriteCars"]);

    // The renewal may take long: without a network, it waits.
    let isWanted = true;
    answers.authenticateByToken = { body: { jwt: jwt(0, "new") }, ms: 5000 };
    const late = statusOf(RestV2.request("getFavoriteCars", { tokens: ["tokenKavo"] }, { isWanted: () => isWanted }));
    await jest.advanceTimersByTimeAsync(1000);
    isWanted = false;
    await jest.advanceTimersByTimeAsync(5000);
    expect(await late).toBe("inAppAbort");
    expect(names().slice(3)).toEqual(["getFavoriteCars", "authenticateByToken"]);

    // Meanwhile a newer call of its name replaces it like any other.
    answers.getCars = { status: 401 };
    const older = statusOf(RestV2.request("getCars", { page: 1, tokens: ["tokenKavo"] }));
    await jest.advanceTimersByTimeAsync(1000);
    answers.getCars = {};
    const newer = statusOf(RestV2.request("getCars", { page: 2 }));
    await jest.advanceTimersByTimeAsync(5000);
    expect(await Promise.all([older, newer])).toEqual(["inAppAbort", "ok"]);
  });

  test("a call that outlasts its user is cancelled: the next one neither sends it nor gets its answer", async () => {
    await SecureStorage.setItem("tokenKavo", jwt(31, "anna"));
    answers.getFavoriteCars = { ms: 3000 };
    answers.authenticateByToken = { ms: 5000, body: { jwt: jwt(0, "anna") } };
    const signed = { tokens: ["tokenKavo"] } as const;
    const asked = statusOf(RestV2.request("getFavoriteCars", signed));
    await jest.advanceTimersByTimeAsync(10);
    void RestV2.refresh();
    const waiting = statusOf(RestV2.request("getPosHistory", signed));
    await jest.advanceTimersByTimeAsync(100);

    void RestV2.logoutClient();
    await SecureStorage.setItem("token", "boris");
    await SecureStorage.setItem("tokenKavo", jwt(0, "boris"));
    const own = statusOf(RestV2.request("getCarsSelections", signed));
    await jest.advanceTimersByTimeAsync(10);
    expect(await own).toBe("ok");
    await jest.advanceTimersByTimeAsync(10_000);
    expect(await Promise.all([asked, waiting])).toEqual(["inAppAbort", "inAppAbort"]);
    expect(names()).toEqual(["getFavoriteCars", "authenticateByToken", "getCarsSelections"]);
    expect(await SecureStorage.getItem("tokenKavo")).toContain("boris");
  });

  test.each([
    ["from half its life on", 30, {}, 1],
    ["not before", 29, {}, 0],
    ["when less is left than asked for", 1, { interval: 3 * 3600_000, preUpdate: false }, 1],
    ["when the device's clock is behind", -5, {}, 1],
    ["not while enough is left", 50, { interval: 60_000, preUpdate: false }, 0],
  ])("happens %s", async (_when, minutes, options, times) => {
    answers.authenticateByToken = { body: { jwt: jwt(0) } };
    await SecureStorage.setItem("tokenKavo", jwt(minutes));
    const refresh = RestV2.refresh(options);
    await jest.advanceTimersByTimeAsync(0);
    await refresh;
    expect(renew).toHaveBeenCalledTimes(times);
  });
});

describe("offline", () => {
  test("calls wait as long as it takes, and each leaves once", async () => {
    setOnline(false);
    answers.getCar = { body: { car: { id: 1, uuid: "u" } } };
    const calls = [RestV2.request("getRegions"), RestV2.request("getCar", { uuid: "u" }, {}, 3)];
    await jest.advanceTimersByTimeAsync(20_000);
    expect(sent).toEqual([]);
    expect(told.network.mock.calls).toEqual([[false]]);

    reportNetwork({ type: "cellular", details: { ipAddress: "10.0.0.1" } });
    await jest.advanceTimersByTimeAsync(4000);
    expect(names().sort()).toEqual(["getCar", "getRegions"]);
    await Promise.all([...calls, jest.advanceTimersByTimeAsync(1)]);
    expect(told.network.mock.calls).toEqual([[false], [true]]);
    expect(RestV2.infoClient).toEqual({ ipAddress: "10.0.0.1" });
  });

  test("one that nobody wants by the time it could leave isn't sent", async () => {
    setOnline(false);
    let isWanted = true;
    const call = statusOf(RestV2.request("getRegions", {}, { isWanted: () => isWanted }));
    await jest.advanceTimersByTimeAsync(1000);
    isWanted = false;
    setOnline(true);
    await jest.advanceTimersByTimeAsync(4000);
    expect(await call).toBe("inAppAbort");
    expect(sent).toEqual([]);
  });

  test("who listens only after the state was told learns of it, too", async () => {
    setOnline(false);
    await jest.advanceTimersByTimeAsync(2000);
    const late = jest.fn();
    RestV2.subscribe("network", late);
    await jest.advanceTimersByTimeAsync(2000);
    expect(late.mock.calls).toEqual([[false]]);
  });

  test("a call that was held back longer than a newer one of its name is outdated", async () => {
    setOnline(false);
    const older = statusOf(RestV2.request("getCars", { page: 1 }));
    await jest.advanceTimersByTimeAsync(1000);
    const newer = statusOf(RestV2.request("getCars", { page: 2 }));
    await jest.advanceTimersByTimeAsync(1500);
    setOnline(true);
    answers.getCars = { ms: 5000 };
    await jest.advanceTimersByTimeAsync(10_000);
    expect(await Promise.all([older, newer])).toEqual(["inAppAbort", "ok"]);
    expect(sent).toMatchObject([{ body: { page: 2 } }]);
    expect(told.error).not.toHaveBeenCalled();
  });
});

describe("calls of one name at the same time", () => {
  type Call = () => Promise<unknown>;
  const cars =
    (page: number, alongside = false): Call =>
    () =>
      RestV2.request("getCars", { filter: { city_id: [page] }, page }, { alongside });
  const car =
    (id: number): Call =>
    () =>
      RestV2.request("getCar", { id });
  const tag: Call = () => RestV2.request("tagCreditLead", { tag: "a" });
  const favorite: Call = () => RestV2.request("addFavoriteCar", { cars_ids: [1] });

  test.each<[string, Call[], string[], number]>([
    ["a newer one cancels the one before", [cars(1), cars(2), cars(3)], ["inAppAbort", "inAppAbort", "ok"], 3],
    ["equal ones share an answer", [cars(1), cars(1), car(1), car(1)], ["ok", "ok", "ok", "ok"], 2],
    ["what was cancelled is shared with nobody", [cars(1), cars(2), cars(1)], ["inAppAbort", "inAppAbort", "ok"], 3],
    ["one alongside replaces nobody", [cars(1), cars(2, true), cars(3, true)], ["ok", "ok", "ok"], 3],
    ["and nobody replaces it", [cars(1, true), cars(1), cars(2)], ["ok", "inAppAbort", "ok"], 3],
    ["cars are loaded side by side", [car(1), car(2)], ["ok", "ok"], 2],
    ["what writes is always sent", [favorite, favorite], ["ok", "ok"], 2],
    ["also when a newer one cancels it", [tag, tag], ["inAppAbort", "ok"], 2],
  ])("%s", async (_what, calls, ends, count) => {
    for (const name of ["getCars", "getCar", "tagCreditLead", "addFavoriteCar"]) {
      answers[name] = { ms: 100, body: { car: { id: 1, uuid: "u" }, results: [] } };
    }
    const under: Promise<unknown>[] = [];
    for (const call of calls) {
      under.push(statusOf(call()));
      await jest.advanceTimersByTimeAsync(10);
    }
    await jest.advanceTimersByTimeAsync(100);
    expect(await Promise.all(under)).toEqual(ends);
    expect(sent).toHaveLength(count);
    expect(told.error).not.toHaveBeenCalled();
  });

  test("only a call that was cancelled says so, and what ended it", async () => {
    answers.addFavoriteCar = { ms: 100, status: 500 };
    answers.getCars = { ms: 100 };
    const failures = [1, 2].flatMap((id) => [
      RestV2.request("addFavoriteCar", { cars_ids: [id] }).catch((error) => error),
      RestV2.request("getCars", { page: id }).catch((error) => error),
    ]);
    await jest.advanceTimersByTimeAsync(100);
    const [written, listed] = await Promise.all(failures);
    expect(written).toMatchObject({ status: 500 });
    expect(listed).toMatchObject({ status: "inAppAbort", info: expect.stringContaining("alongside") });
  });

  test("who shares a failure learns of it, it is told once, and the next call is sent anew", async () => {
    answers.getCars = { ms: 100, status: 500 };
    const calls = [statusOf(cars(1)()), statusOf(cars(1)())];
    await jest.advanceTimersByTimeAsync(100);
    expect(await Promise.all(calls)).toEqual([500, 500]);
    expect(told.error).toHaveBeenCalledTimes(1);
    answers.getCars = { body: { results: [] } };
    const next = statusOf(cars(1)());
    await jest.advanceTimersByTimeAsync(0);
    expect(await next).toBe("ok");
  });

  test("whoever asks again because nothing comes gets a request of his own", async () => {
    answers.getCars = { ms: 60_000 };
    const lost = statusOf(cars(1)());
    await jest.advanceTimersByTimeAsync(6000);
    answers.getCars = { body: { results: [] } };
    const again = statusOf(cars(1)());
    await jest.advanceTimersByTimeAsync(0);
    expect(await Promise.all([lost, again])).toEqual(["inAppAbort", "ok"]);
  });

  test("nobody gets the answer that another user waits for", async () => {
    const ask = () => statusOf(RestV2.request("getCar", { id: 1, tokens: ["tokenKavo"] }));
    await SecureStorage.setItem("token", "anna");
    answers.getCar = { ms: 100, body: { car: { id: 1, uuid: "u" } } };
    const first = ask();
    await jest.advanceTimersByTimeAsync(10);
    await SecureStorage.setItem("token", "boris");
    const second = ask();
    await jest.advanceTimersByTimeAsync(200);
    expect(await Promise.all([first, second])).toEqual(["inAppAbort", "ok"]);
    expect(sent).toHaveLength(2);
  });
});

describe("a failure reaches its caller and one subscriber", () => {
  const block = { "x-is-attack": "1", "x-request-id": "r1", "x-remote-ip": "1.2.3.4" };

  test.each<[string, Answer, "error" | "blockSecurity" | "ssl", unknown]>([
    ["refused", { status: 500, body: { data: { errors: [{ code: "Broken" }] } } }, "error", 500],
    ["blocked", { status: 403, headers: block }, "blockSecurity", "inBlockSecurity"],
    ["unsafe", { error: new Error("Certificate is not valid") }, "ssl", "inSsl"],
    ["lost", { error: new TypeError("Failed to fetch") }, "error", "inFetchException"],
  ])("%s", async (_what, failure, event, status) => {
    answers.getRegions = failure;
    const call = statusOf(RestV2.request("getRegions", { name: "Мо" }));
    await jest.advanceTimersByTimeAsync(0);
    expect(await call).toBe(status);
    const calls = Object.entries(told).flatMap(([name, { mock }]) => mock.calls.map((args) => [name, ...args]));
    const info = { request: "getRegions", infoParams: { name: "Мо" }, code: status, typeNetwork: "wifi" };
    expect(calls).toEqual([event === "ssl" ? [event] : [event, expect.objectContaining(info)]]);
    if (event === "blockSecurity") {
      expect(calls[0][1].infoInfo.error).toEqual({ name: "BlockSecurity", requestId: "r1", clientIp: "1.2.3.4" });
    }
  });

  test("without the secrets of the call", async () => {
    answers.startAuthSessionByPhoneV4 = { status: 400, body: { errors: [{ code: "Bad" }], token: "secret-1" } };
    const call = RestV2.request("startAuthSessionByPhoneV4", { phone: "7900", captchaToken: "secret-2" });
    await Promise.all([statusOf(call), jest.advanceTimersByTimeAsync(0)]);
    const [info] = told.error.mock.lastCall;
    expect(info).toMatchObject({ infoParams: { phone: "7900" }, infoData: { errors: [{ code: "Bad" }] } });
    expect(JSON.stringify(info)).not.toContain("secret");
  });
});

test("200 calls at once end once each and leave nothing behind", async () => {
  let count = 0;
  const unsteady = () => {
    count += 1;
    return { ms: count * 7, status: count % 2 ? 200 : 500, body: { car: { id: 1, uuid: "u" }, hints: [], list: [] } };
  };
  for (const name of ["getCars", "getCar", "suggestHints", "getRegions"]) answers[name] = unsteady;
  const ends: unknown[] = [];
  for (let round = 0; round < 50; round += 1) {
    const calls = [
      RestV2.request("getCars", { page: round }),
      RestV2.request("getCar", { id: round }),
      RestV2.request("suggestHints", { text: String(round) }),
      RestV2.request("getRegions"),
    ];
    for (const call of calls) void statusOf(call).then((status) => ends.push(status));
    await jest.advanceTimersByTimeAsync(3);
  }
  await jest.advanceTimersByTimeAsync(3000);
  expect(ends).toHaveLength(200);
  expect(new Set(ends)).toEqual(new Set(["ok", 500, "inAppAbort"]));
  expect(RestV2.abortControllers.size).toBe(0);
  expect(jest.getTimerCount()).toBe(0);
});

test("a logout clears the tokens; the average time follows the calls", async () => {
  await SecureStorage.setItem("tokenKavo", "old");
  await RestV2.logoutClient();
  expect(await RestV2.getTokens(["token", "tokenKavo"])).toMatchObject({ token: "", tokenKavo: "" });

  for (const ms of [0, 300, 501]) RestV2.setTimeRequest("getBanners", ms);
  expect(RestV2.mapTimeRequest.getBanners).toBe(400);
});

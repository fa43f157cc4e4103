import { isDeepStrictEqual } from "node:util";
import type { Turbine } from "@/services/Socket/types";
import { WebsocketClient } from "@/services/Socket/WebsocketClient";
import { type Answer, type Contract, change, dropRecordOf, pathsOf, toWire } from "../../server/contract/answer";
import { content } from "../../server/contract/content";
import { deals } from "../../server/contract/deals";
import { chat, liveCalls } from "../../server/contract/live";
import { market } from "../../server/contract/market";
import { people } from "../../server/contract/people";
import { decodePayload } from "../../server/payload";
import { EndpointCatalog } from ".";
import { request } from "./request";

jest.mock("./request", () => ({ request: jest.fn() }));
jest.mock("@/services/SecureStorage", () => ({
  ...jest.requireActual("@/services/SecureStorage"),
  SecureStorage: { setItem: jest.fn(), getItem: async () => "t" },
}));

const FAILED = "the call fails";

type Read = (answer: unknown) => Promise<unknown>;

/** What any of the endpoints needs to send its question. */
const params = { UrlHost: "", token: "t", data: {}, params: {}, file: { uri: "", fileType: "", properties: {} } };

const reads =
  (name: string): Read =>
  async (data) => {
    jest.mocked(request).mockResolvedValue({ ok: true, data });
    const endpoint: unknown = Reflect.get(EndpointCatalog, name);
    if (typeof endpoint !== "function") throw new Error(`The app has no request "${name}"`);
    const result = await endpoint(params).catch(() => ({ ok: false }));
    return result.ok ? result.data : FAILED;
  };

const idle: Omit<Turbine, "rpc"> = {
  setToken() {},
  connect() {},
  disconnect() {},
  on() {},
  subscribe: () => ({ unsubscribe: async () => {} }),
  publish: async () => ({}),
};

/** The same for the live channel, where one call may need others: those are answered as a whole. */
const readsLive =
  (method: string): Read =>
  async (data) => {
    const socket = new WebsocketClient();
    const rpc = async ({ m }: { m: string }) => ({ data: m === method ? data : toWire(liveCalls[m].whole) });
    socket.setTurbine({ ...idle, rpc });
    const name = (method[0].toLowerCase() + method.slice(1)) as "getChannels";
    return socket.request(name, { user_id: 1, ...{ car_id: 7, key: "a", chan: "a" } }).catch(() => FAILED);
  };

const isRecord = (value: unknown): value is object => typeof value === "object" && value !== null;

/** The same with what came as base64 of a record, and without null. */
function plain(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(plain);
  if (isRecord(value)) {
    const members = Object.entries(value).filter(([, member]) => (member ?? null) !== null);
    return Object.fromEntries(members.map(([name, member]) => [name, plain(member)]));
  }
  try {
    return typeof value === "string" && value.startsWith("ey") ? plain(decodePayload(value)) : value;
  } catch {
    return value;
  }
}

const valuesOf = (value: unknown): string[] =>
  isRecord(value) ? Object.values(value).flatMap(valuesOf) : value === undefined ? [] : [String(value)];

/** Those of the first that the second doesn't have as often. */
function without(values: string[], others: string[]): string[] {
  const left = [...others];
  return values.filter((value) => {
    const place = left.indexOf(value);
    if (place >= 0) left.splice(place, 1);
    return place < 0;
  });
}

/**
 * Where the app makes too much of what the servers may leave out, or too little of what it can't do without. `lostAnyway`
 * are values that it doesn't need.
 */
async function findFaults(
  { whole, needs = [], leans = {}, forms = {} }: Answer,
  read: Read,
  lostAnyway: string[] = [],
) {
  const readPlain = async (answer: unknown) => plain(await read(toWire(answer)));
  const findLost = async (answer: unknown, path: string) => {
    const received = await readPlain(answer);
    const told = (leans[path] ?? []).reduce((rest, other) => change(rest, other, undefined), answer);
    if (received === FAILED) return [FAILED];
    return without(valuesOf(plain(toWire(told))), valuesOf(received)).filter((value) => !lostAnyway.includes(value));
  };
  /** A record in base64 may be handed on as it came: then others read it. */
  const isHandedOn = async (answer: unknown) => {
    const sent = toWire(answer);
    const changed = without(valuesOf(sent), valuesOf(toWire(whole)));
    return changed.length > 0 && without(changed, valuesOf(await read(sent))).length === 0;
  };
  const faults: string[] = [];
  const tryChange = async (what: string, answer: unknown, path = "") => {
    const lost = await findLost(answer, path);
    if (lost.length > 0) faults.push(`${what} is lost: ${lost.join(", ")}`);
  };
  await tryChange("of the whole", whole);
  for (const [path, others] of Object.entries(forms)) {
    for (const form of others) {
      const what = `with ${path} as ${JSON.stringify(toWire(form))}`;
      await tryChange(what, change(whole, path, form), form ? undefined : path);
    }
  }
  for (const path of pathsOf(whole)) {
    const answer = change(whole, path, undefined);
    const received = await readPlain(answer);
    if (!needs.includes(path)) await tryChange(`without ${path}`, answer, path);
    else if (!(await isHandedOn(answer))) {
      const rest = dropRecordOf(whole, path, needs);
      const expected = rest === undefined ? FAILED : await readPlain(rest);
      if (!isDeepStrictEqual(received, expected)) faults.push(`without ${path} its record stays`);
    }
    const isSame = isDeepStrictEqual(await readPlain(change(whole, path, null)), received);
    if (!isSame) faults.push(`null as ${path} isn't nothing`);
  }
  return faults;
}

const { loadHistory, ...requests }: Contract = { ...market, ...deals, ...people, ...content, ...chat };

async function checkRequest(name: string) {
  expect(await findFaults(requests[name], reads(name))).toEqual([]);
}

/**
 * Messages and chats are shown in other words: what of the whole doesn't come through needn't do so later, and short
 * values don't tell where they are from.
 */
async function checkChats(name: string) {
  const [answer, read] = name === "loadHistory" ? [loadHistory, reads(name)] : [liveCalls[name], readsLive(name)];
  const received = await read(toWire(answer.whole));
  expect(received).not.toBe(FAILED);
  const values = valuesOf(plain(toWire(answer.whole)));
  const unread = without(values, valuesOf(received));
  expect(await findFaults(answer, read, [...unread, ...values.filter(({ length }) => length < 5)])).toEqual([]);
}

/** Still to be mended: whoever mends one takes it out. */
const open = new Set([
  "GetCarInfo",
  "GetChannelInfo",
  "GetChannels",
  "LoadHistory",
  "adGetCar",
  "adGetCars",
  "createClientCreditRequest",
  "createDraft",
  "getBanners",
  "getBrands",
  "getCar",
  "getCars",
  "getCarsSelections",
  "getCurrentCity",
  "getDefaultChannels",
  "getDeliveryTariffs",
  "getDictionaries",
  "getDictionaryList",
  "getGenerationsCatalog",
  "getLegalTexts",
  "getLoanCalculator",
  "getMainScreenBanners",
  "getNews",
  "getOptions",
  "getPopups",
  "getPosHistory",
  "getPromoModals",
  "getSearchSubTitle",
  "getShowcases",
  "getStoryList",
  "getUserByID",
  "getUserReport",
  "getUserSettingsV2",
  "loadHistory",
  "onCheckCars",
  "startAuthSessionByPhoneV4",
]);
const check = (name: string) => (open.has(name) ? test.failing : test);

for (const name of Object.keys(requests)) {
  check(name)(`${name} reads all that the servers may answer`, () => checkRequest(name));
}
for (const name of ["loadHistory", ...Object.keys(liveCalls)]) {
  check(name)(`${name} reads chats as the servers may answer`, () => checkChats(name));
}

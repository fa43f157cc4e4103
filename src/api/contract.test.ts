import type { Turbine } from "@/services/Socket/types";
import { WebsocketClient } from "@/services/Socket/WebsocketClient";
import { type Answer, type Contract, toWire } from "../../server/contract/answer";
import { content } from "../../server/contract/content";
import { deals } from "../../server/contract/deals";
import { deeds } from "../../server/contract/deeds";
import { FAILED, findFaults, findUnread, type Read } from "../../server/contract/findFaults";
import { chat, liveCalls } from "../../server/contract/live";
import { market } from "../../server/contract/market";
import { people } from "../../server/contract/people";
import { EndpointCatalog } from ".";
import { request } from "./request";

jest.mock("./request", () => ({ request: jest.fn() }));
jest.mock("@/services/SecureStorage", () => ({
  ...jest.requireActual("@/services/SecureStorage"),
  SecureStorage: { setItem: jest.fn(), getItem: async () => "t", subscribeToStorage() {} },
}));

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

const { loadHistory, ...requests }: Contract = { ...market, ...deals, ...people, ...content, ...chat, ...deeds };

test.each(Object.keys(requests))("%s reads all that the servers may answer", async (name) => {
  expect(await findFaults(requests[name], reads(name))).toEqual([]);
});

test.each<[string, Answer, Read]>([
  ["loadHistory", loadHistory, reads("loadHistory")],
  ...Object.entries(liveCalls).map(([name, answer]): [string, Answer, Read] => [name, answer, readsLive(name)]),
])("%s reads chats as the servers may answer", async (_name, answer, read) => {
  expect(await findFaults(answer, read, await findUnread(answer, read))).toEqual([]);
});

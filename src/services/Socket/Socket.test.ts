/** @jest-environment node */
import { once } from "node:events";
import type { AddressInfo } from "node:net";
import { WebSocket, WebSocketServer } from "ws";
import type { NetworkState } from "@/platform/types";
import { Config } from "@/services/Config";
import { SecureStorage } from "@/services/SecureStorage";
import { startForTest } from "../../../server/testing";
import { createTurbine } from "./turbine";
import type { Publication, Turbine } from "./types";
import { WebsocketClient } from "./WebsocketClient";

const mockNetwork = new Set<(state: NetworkState) => void>();
const tellNetwork = (isConnected: boolean) => {
  for (const tell of [...mockNetwork]) tell({ isConnected, type: "unknown" });
};
// There is no browser to ask.
jest.mock("@/platform/network", () => ({
  network: {
    configure() {},
    listen(tell: (state: NetworkState) => void) {
      mockNetwork.add(tell);
      return () => mockNetwork.delete(tell);
    },
  },
}));
jest.mock("@/platform/appState", () => ({ appState: { isInUse: () => true } }));

const PHONE = "79000000001";
const USER = 501;
const OWN = `user_events:${USER}`;

Object.assign(globalThis, { WebSocket });

let stand: Awaited<ReturnType<typeof startForTest>>;
let user: Awaited<ReturnType<typeof stand.signIn>>;
let socket: WebsocketClient;
/** What the app does when the connection has to be made anew. */
const renew = jest.fn(async () => {});
const onError = jest.fn();
const heard: string[] = [];

async function connect(token: string) {
  await SecureStorage.setItem("tokenKavo", token);
  await socket.initSocketChat();
  const connected = new Promise<void>((resolve) => socket.setOnEvent("connect", resolve));
  socket.setOnEvent("connect", () => heard.push("connect"));
  socket.setOnEvent("disconnect", ({ reconnect, reason }) => heard.push(`${reason} ${reconnect}`));
  socket.getTurbine()?.connect();
  await connected;
}

const until = async (isDone: () => boolean | Promise<boolean>) => {
  while (!(await isDone())) await new Promise((resolve) => setTimeout(resolve, 20));
};

beforeEach(async () => {
  stand = await startForTest();
  const [scheme, host] = stand.address.split("://");
  Config.setConfigUrl({ scheme, host });
  user = await stand.signIn(PHONE);
  socket = new WebsocketClient();
  socket.setRefresh(renew);
  socket.setListenerError(onError);
  heard.length = 0;
  renew.mockClear();
  onError.mockClear();
});
afterEach(async () => {
  socket.logoutClient();
  await stand.close();
});

test("what is sent in a chat comes back once, is kept, and can be read", async () => {
  await connect(user.jwt);
  const { key } = await socket.request("getContextChannel", {
    car_id: 10_005,
    chat_name: " Лада ",
    context_type: "car_buy",
  });
  const publications: unknown[] = [];
  const second = jest.fn();
  socket.subscribe(key, (channel, ...received) => publications.push([channel, ...received]));
  socket.subscribe(key, second);
  await socket.request("publish", { _channel: key, type: "default", text: "Торг возможен?" });
  await until(() => publications.length > 0);
  const body = { text: "Торг возможен?", attachments: [] };
  expect(publications).toEqual([[key, { seq: 2, data: expect.objectContaining({ t: "default", d: body }) }]]);
  expect(second).not.toHaveBeenCalled();

  const history = await socket.request("loadHistory", { chan: key, seq: 2, limit: 25 });
  expect(history.map(({ seq, text }) => [seq, text.text])).toEqual([
    [1, expect.any(String)],
    [2, "Торг возможен?"],
  ]);
  expect(await socket.request("getChannelInfo", { key })).toMatchObject({
    name: "Лада",
    context_type: "car_buy",
    car: { id: 10_005 },
    last_message: { seq: 2 },
  });
  const [chat] = await socket.request("getChannels", { user_id: USER, per_page: 1 });
  expect(chat).toMatchObject({ key, seq: 2, car: { id: 10_005 } });
  const unread = await socket.request("getChannels", { user_id: USER, with_unread_messages_only: true });
  expect(unread).toContainEqual({ key, unread_count: 2, is_pinned: 0 });
  expect(await socket.request("getMembership", { user_id: 1 })).toMatchObject({ name: "Помощник", activity: "online" });
});

test("a refused call tells why, but not what was written", async () => {
  await connect(user.jwt);
  const refused = socket.request("setButtonSelected", { topic: "x", user_id: USER, seq: 1, answer: "Да" });
  await expect(refused).rejects.toMatchObject({
    isShowErrorApp: true,
    response: { code: 1000, message: "PermissionDenied" },
  });
  expect(onError.mock.lastCall[0]).toMatchObject({ request: "setButtonSelected", code: 1000, turbine: true });
  expect(onError.mock.lastCall[0].params).toEqual({ topic: "x", user_id: USER, seq: 1 });
  expect(renew).not.toHaveBeenCalled();
});

test("a chat about a car is called like the car by whoever doesn't know its name", async () => {
  await connect(user.jwt);
  const { key } = await socket.request("getContextChannel", { car_id: 10_005 });
  const { name, avatar, car } = await socket.request("getChannelInfo", { key });
  expect(name).toBe(`${car?.brand} ${car?.model}`);
  expect(avatar).toBe(car?.images?.[0].urls.url_preview);
});

test("a broken connection comes back by itself, with its channels", async () => {
  await connect(user.jwt);
  const received = jest.fn();
  socket.subscribe(OWN, received);
  const isHeard = async () => {
    await stand.control("POST", "event", { channel: OWN, data: { name: "new_msg" } });
    return received.mock.calls.length > 0;
  };
  await until(isHeard);
  await stand.control("POST", "drop");
  await until(() => heard.length > 2);
  received.mockClear();
  await until(isHeard);
  expect(heard).toEqual(["connect", "transport closed true", "connect"]);
  expect(renew).not.toHaveBeenCalled();
});

test("a phone that loses its network connects again as soon as that is back", async () => {
  const listening = mockNetwork.size;
  await connect(user.jwt);
  tellNetwork(false);
  expect(heard).toEqual(["connect", "transport closed true"]);
  tellNetwork(true);
  await until(() => heard.length > 2);
  socket.logoutClient();
  expect(heard.slice(2)).toEqual(["connect", "client false"]);
  expect(mockNetwork.size).toBe(listening);
});

test("a session that outlives its token is renewed once, and the calls go on", async () => {
  await stand.control("POST", "jwt", { seconds: 1 });
  const { jwt } = await stand.signIn(PHONE);
  await stand.control("POST", "jwt", { seconds: 1000 });
  renew.mockImplementationOnce(() => connect(user.jwt));
  await connect(jwt);
  const ask = () => socket.request("getCommonChannel", {}).catch(() => "");
  await until(async () => !(await ask()));
  await until(async () => Boolean(await ask()));
  expect(renew).toHaveBeenCalledTimes(1);

  // A broken connection isn't made again with a worn token, but with the newest.
  await stand.control("POST", "jwt", { seconds: 0 });
  await stand.control("POST", "drop");
  await stand.control("POST", "jwt", { seconds: 1000 });
  await SecureStorage.setItem("tokenKavo", (await stand.signIn(PHONE)).jwt);
  await until(async () => Boolean(await ask()));
  expect(renew).toHaveBeenCalledTimes(1);
});

test("who has left is neither connected nor heard", async () => {
  await connect(user.jwt);
  socket.subscribe(OWN, jest.fn());
  const subscribers = async () => (await stand.control("POST", "event", { channel: OWN, data: 1 })).subscribers;
  await until(async () => (await subscribers()) === 1);
  socket.logoutClient();
  socket.logoutClient();
  await until(async () => (await subscribers()) === 0);
  expect(heard).toEqual(["connect", "client false"]);

  await SecureStorage.setItem("tokenKavo", "");
  await socket.initSocketChat();
  expect(socket.getTurbine()).toBeUndefined();
  const ask = () => expect(socket.request("getCommonChannel", {})).rejects.toMatchObject({ isShowErrorApp: false });
  // An earlier renewal may hold this one back for a moment.
  await until(async () => {
    await ask();
    return renew.mock.calls.length > 0;
  });
  await ask();
  expect(onError.mock.lastCall[0]).toMatchObject({ code: 0, message: "SOCKET.request no turbine", turbine: false });
  expect(renew).toHaveBeenCalledTimes(1);
});

test("messages may also be numbered by the server's own offset", async () => {
  const server = new WebSocketServer({ host: "127.0.0.1", port: 0 });
  server.on("connection", (client) => {
    client.on("message", (lines) => {
      client.send(String(lines));
      if (String(lines).includes("subscribe")) {
        client.send('{"push":{"channel":"a","pub":{"offset":5,"data":{"t":"default"}}}}');
      }
    });
  });
  await once(server, "listening");
  const { port } = server.address() as AddressInfo;
  const turbine = createTurbine(() => `ws://127.0.0.1:${port}`, {
    pingInterval: 1000,
    maxRetry: 1000,
    onRefresh: renew,
  });
  const publication = new Promise<Publication>((resolve) => turbine.subscribe("a", resolve));
  turbine.setToken(user.jwt);
  turbine.connect();
  expect(await publication).toEqual({ seq: 5, data: { t: "default" } });
  turbine.disconnect();
  server.close();
});

describe("with answers of its own", () => {
  const rpc = jest.fn();
  const turbine: Turbine = {
    setToken: jest.fn(),
    connect: jest.fn(),
    disconnect: jest.fn(),
    on: jest.fn(),
    subscribe: () => ({ unsubscribe: () => Promise.reject(new Error("dead")) }),
    publish: jest.fn(),
    rpc,
  };
  beforeEach(() => {
    rpc.mockReset();
    socket.setTurbine(turbine);
  });

  test("the fifth call that isn't answered asks for a new connection, and a dead one doesn't stand in its way", async () => {
    const ask = () => socket.request("getCommonChannel", {}).catch(() => undefined);
    rpc.mockRejectedValue({ error: { code: 1, message: "request timeout" } });
    for (let call = 1; call < 5; call += 1) await ask();
    rpc.mockResolvedValueOnce({ data: { channel: { key: "k" } } });
    expect(await ask()).toBe("k");
    expect(renew).not.toHaveBeenCalled();
    // An earlier renewal may hold this one back for a moment.
    await until(async () => {
      await ask();
      return renew.mock.calls.length > 0;
    });

    socket.setTurbine(turbine);
    socket.subscribe("a", jest.fn());
    await SecureStorage.setItem("tokenKavo", user.jwt);
    await socket.initSocketChat();
    expect(socket.getTurbine()).not.toBe(turbine);
  });

  test.each([
    [30, 25, ["5–30", "0–25"]],
    [10, 25, ["0–25"]],
    [60, 25, ["35–60", "10–35", "0–25"]],
    [8, 0, ["8–8"]],
  ])("the history up to %i, %i messages long, is asked for in windows", async (seq, limit, windows) => {
    rpc.mockResolvedValue({ data: {} });
    await socket.request("loadHistory", { chan: "a", seq, limit });
    expect(rpc.mock.calls.map(([{ p }]) => `${p.seq}–${p.seq_to}`)).toEqual(windows);
  });
});

/** @jest-environment node */
import { setTimeout as wait } from "node:timers/promises";
import { WebSocket } from "ws";
import { findMisfits } from "./contract/answer";
import { chat as chatRequests, events, liveCalls } from "./contract/live";
import { decodePayload, encodePayload } from "./payload";
import { startForTest } from "./testing";

const ANNA = "79000000001";

interface Publication {
  channel: string;
  pub: { seq?: number; data: { name?: string; t?: string; user_id?: unknown; d?: object } };
}

let stand: Awaited<ReturnType<typeof startForTest>>;
const sockets: WebSocket[] = [];

beforeEach(async () => {
  stand = await startForTest();
});
afterEach(async () => {
  for (const socket of sockets.splice(0)) socket.terminate();
  await stand.close();
});

/** A connection that asks by the lines which go over the wire. */
async function open(token: string, device = "deviceType=android&deviceId=1&appVersion=2450") {
  const address = stand.address.replace("http", "ws");
  const socket = new WebSocket(`${address}/turbine/websocket?token=${token}&${device}`);
  sockets.push(socket);
  const heard: Publication[] = [];
  const waiting = new Map<number, (reply: { error?: { code: number }; rpc?: { data: unknown } }) => void>();
  socket.on("message", (line) => {
    const { id, push, ...reply } = JSON.parse(String(line));
    if (push) heard.push(push);
    else waiting.get(id)?.(reply);
  });
  const send = (command: object) => {
    const id = waiting.size + 1;
    socket.send(JSON.stringify({ id, ...command }));
    return new Promise<{ error?: { code: number }; rpc?: { data: unknown } }>((done) => waiting.set(id, done));
  };
  await new Promise((done, fail) => socket.on("open", done).on("error", fail));
  return {
    heard,
    send,
    connected: await send({ connect: { token } }),
    subscribe: (channel: string) => send({ subscribe: { channel } }),
    publish: (channel: string, data: object) => send({ publish: { channel, data } }),
    call: async (m: string, p: object) => (await send({ rpc: { data: { m, p } } })).rpc?.data,
    async hear(isThere: (publication: Publication) => boolean) {
      while (!heard.some(isThere)) await wait(20);
    },
  };
}

async function openFor(phone: string) {
  const user = await stand.signIn(phone);
  const { id } = (await user.post("/users/getUserByID", { view: 2 })).data.user;
  const [jwt, post] = [String(user.jwt), user.post];
  return { id: Number(id), jwt, post, live: await open(jwt), own: `user_events:${id}` };
}

/** The newest message of a chat may be of any type, and so may one that is answered. */
const { whole } = liveCalls.LoadHistory ?? {};
const { messages } = whole as { messages: { payload: unknown }[] };
const ofAnyType = {
  "channels[].last_message": messages,
  "channel.last_message": messages,
  "messages[].reply_at_payload": messages.map(({ payload }) => payload),
};

function misfits(contract: typeof events, name: string, given: unknown) {
  const answer = contract[name];
  if (!answer) return [`${name} is unknown`];
  const forms = { ...answer.forms, ...ofAnyType };
  return findMisfits({ ...answer, forms }, given).map((misfit) => `${name}: ${misfit}`);
}

test("remote calls answer as described", async () => {
  const { live, id, post } = await openFor(ANNA);
  const user_id = String(id);
  const page = { filter: { user_id }, page: 1, per_page: 15 };
  const list = await live.call("GetChannels", { ...page, with_last_message: true });
  const { channels } = list as { channels: { key: string; seq: number }[] };
  const meta = (car: string) => encodePayload({ name: "Чат", photo: "", car, context_type: "car_buy" }, "");
  const asked: [name: string, params: object][] = [
    ["GetChannels", { ...page, with_last_message: true }],
    ["GetChannels", { ...page, per_page: 1000, with_unread_messages_only: true }],
    ["GetMembership", { user_id: "1" }],
    ["GetMembership", { user_id }],
    ["GetContextChannel", { context: "car_10001", meta: meta("10001") }],
    ["GetContextChannel", { context: "car_0", meta: meta(""), skip_welcome_message: true }],
    ["GetCommonChannel", {}],
    ["GetCarInfo", { car_id: 10_001 }],
    ["GetCarInfo", { car_id: 1 }],
    ["SetButtonSelected", { topic: channels[0]?.key, user_id, seq: 1, answer: "Да" }],
    ...channels.flatMap(({ key, seq }): typeof asked => [
      ["GetChannelInfo", { key }],
      ["LoadHistory", { chan: key, seq: 0, seq_to: seq }],
      ["LoadHistory", { chan: key, seq, seq_to: seq }],
    ]),
  ];
  expect(channels.length).toBeGreaterThan(2);
  for (const [name, params] of asked) expect(misfits(liveCalls, name, await live.call(name, params))).toEqual([]);

  for (const { key, seq } of channels) {
    const { data } = await post("/chat/loadHistory", { chan: key, limit: 25, seq });
    expect(misfits(chatRequests, "loadHistory", data)).toEqual([]);
  }
  for (const context_name of ["creditv1", "nothing"]) {
    const { data } = await post("/botfather/v2/canStartContext", { user_id: id, context_name });
    expect(misfits(chatRequests, "canStartContext", data)).toEqual([]);
  }
  for (const body of [{}, { car_id: "10001" }, { car_id: "", subject: "credit" }]) {
    const { data } = await stand.post("/chat/getDefaultChannels", body);
    expect(misfits(chatRequests, "getDefaultChannels", data)).toEqual([]);
  }
});

test("a bot leads the chat, and every message is kept and announced", async () => {
  const { live, id, post, own } = await openFor("79000000002");
  const meta = encodePayload({ name: "Кредит", photo: "", car: "", context_type: "credit" }, "");
  const { channel } = (await live.call("GetContextChannel", { context: "car_0", meta })) as {
    channel: { key: string };
  };
  await live.subscribe(channel.key);
  await live.subscribe(own);
  const bot = { session_id: channel.key, context_name: "creditv1", desired_context_name: "creditv1", car_id: "0" };
  await post("/botfather/v2/startContext", { ...bot, user_id: String(id) });
  await live.publish(channel.key, { t: "default", d: { text: "Без взноса", attachments: [] } });
  await live.hear(({ pub }) => pub.seq === 3);
  const read = { name: "msg_read", user_id: String(id), channel: channel.key, seq: 3 };
  await live.publish(own, { d: read });
  await live.hear(({ pub }) => pub.data.user_id === read.user_id);

  const said = live.heard.filter((push) => push.channel === channel.key).map(({ pub }) => pub);
  expect(said.map(({ seq, data }) => [seq, data.t, data.user_id])).toEqual([
    [1, "selection_buttons", 1],
    [2, "default", id],
    [3, "selection_buttons", 1],
  ]);
  const told = live.heard.filter((push) => push.channel === own).map(({ pub }) => pub.data.name);
  expect(told).toEqual(["new_msg", "new_msg", "msg_read", "new_msg", "msg_read"]);
  for (const { pub } of live.heard) {
    expect(misfits(events, pub.data.name ?? `message/${pub.data.t}`, pub)).toEqual([]);
  }
  const history = (await live.call("LoadHistory", { chan: channel.key, seq: 0, seq_to: 25 })) as {
    messages: { payload: string }[];
  };
  expect(history.messages.map(({ payload }) => decodePayload(payload))).toEqual(said.map(({ data }) => data));
});

test("a report that is ordered in the chat of a car arrives there, and among the user's own", async () => {
  const { live, id, post } = await openFor(ANNA);
  const meta = encodePayload({ name: "", photo: "", car: "10020", context_type: "car_buy" }, "");
  const { channel } = (await live.call("GetContextChannel", { context: "car_10020", meta })) as {
    channel: { key: string };
  };
  await live.subscribe(channel.key);
  const bot = { session_id: channel.key, context_name: "autohistory", desired_context_name: "autohistory" };
  const order = () => post("/botfather/v2/startContext", { ...bot, car_id: "10020", user_id: String(id) });
  const answer = (text: string) => live.publish(channel.key, { t: "default", d: { text, attachments: [] } });
  const statusOfReport = async () => {
    const { reports } = (await post("/autohistory/getUserReports", {})).data;
    return reports.find((report: { id: number }) => report.id === 10020)?.status;
  };

  await order();
  await answer("Не сейчас");
  await live.hear(({ pub }) => JSON.stringify(pub).includes("Что ещё рассказать?"));
  expect(await statusOfReport()).toBeUndefined();
  await order();
  await answer("Да, составьте");
  await live.hear(({ pub }) => JSON.stringify(pub).includes("/profile/reports/10020"));
  expect(await statusOfReport()).toBe("success");
});

test("who asks in another way, or for what belongs to others, is refused", async () => {
  const { live, id, jwt, own } = await openFor(ANNA);
  const user_id = String(id);
  const chat = `chat_${id}_car_select`;
  const strange = `chat_${id + 1}_common`;
  const page = { filter: { user_id }, page: 1, per_page: 15 };
  const rpc = (m: string, p: object) => ({ rpc: { data: { m, p } } });
  const publish = (channel: string, data: object) => ({ publish: { channel, data } });
  const read = { name: "msg_read", user_id, channel: chat, seq: 1 };
  const refused: [command: object, code: number][] = [
    [{ rpc: { method: "GetCarInfo", data: { car_id: 10_001 } } }, 107],
    [{ rpc: { method: "GetCarInfo", data: { m: "GetCarInfo", p: { car_id: 10_001 } } } }, 107],
    [rpc("Nothing", {}), 104],
    [rpc("GetMembership", { user_id: id }), 400],
    [rpc("GetMembership", { user_id: "7" }), 1000],
    [rpc("GetChannelInfo", { key: strange }), 1000],
    [rpc("GetChannels", page), 107],
    [rpc("GetChannels", { ...page, filter: { user_id: "7" }, with_last_message: true }), 1000],
    [{ subscribe: { channel: strange } }, 1000],
    [{ subscribe: { channel: "user_events:7" } }, 1000],
    [publish(strange, { t: "default", d: { text: "Здравствуйте", attachments: [] } }), 1000],
    [publish(chat, { t: "default", d: { text: "Здравствуйте" } }), 400],
    [publish(chat, { t: "joke", d: {} }), 107],
    [publish(own, { d: { ...read, seq: 0 } }), 107],
    [publish(own, { d: { ...read, user_id: id } }), 400],
    [publish(own, { d: { ...read, user_id: "7" } }), 1000],
  ];
  for (const [command, code] of refused) {
    expect({ command, error: (await live.send(command)).error }).toMatchObject({ command, error: { code } });
  }
  await expect(open(jwt, "deviceType=web")).rejects.toThrow("400");

  await stand.control("POST", "jwt", { seconds: 0 });
  expect(await live.send(rpc("GetCommonChannel", {}))).toMatchObject({ error: { code: 109 } });
  await expect(open(jwt)).rejects.toThrow("401");
});

test("events from outside reach the subscribers of their channel", async () => {
  const { live, own } = await openFor(ANNA);
  await live.subscribe(own);
  const event = { channel: own, data: { name: "new_msg" } };
  expect(await stand.control("POST", "event", event)).toEqual({ subscribers: 1 });
  await live.hear(({ pub }) => pub.data.name === "new_msg");
  expect(await stand.control("POST", "event", { ...event, channel: "other" })).toEqual({ subscribers: 0 });
});

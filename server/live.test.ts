/** @jest-environment node */
import { Centrifuge } from "centrifuge";
import { WebSocket } from "ws";
import { startForTest } from "./testing";

const PHONE = "79000000001";

let stand: Awaited<ReturnType<typeof startForTest>>;
let client: Centrifuge;

const next = <T>(listen: (done: (value: T) => void) => void) => new Promise<T>(listen);
const connect = (token: string) =>
  new Centrifuge(`${stand.address.replace("http", "ws")}/turbine/websocket?deviceType=android`, {
    token,
    websocket: WebSocket,
    minReconnectDelay: 10,
  });

beforeEach(async () => {
  stand = await startForTest();
  client = connect((await stand.signIn(PHONE)).jwt);
});
afterEach(async () => {
  client.disconnect();
  await stand.close();
});

test("events reach the subscribers of their channel, also after the connection broke", async () => {
  const channel = client.newSubscription("user_events:7", { minResubscribeDelay: 10 });
  const subscribed = () => next((done) => channel.once("subscribed", done));
  const received = () => next<unknown>((done) => channel.once("publication", ({ data }) => done(data)));
  channel.subscribe();
  client.connect();
  await subscribed();

  const first = received();
  expect(await stand.control("POST", "event", { channel: "user_events:7", data: { name: "new_msg" } })).toEqual({
    subscribers: 1,
  });
  expect(await first).toEqual({ name: "new_msg" });
  expect(await stand.control("POST", "event", { channel: "other", data: 1 })).toEqual({ subscribers: 0 });

  const again = subscribed();
  await stand.control("POST", "drop");
  await again;
  const own = received();
  await client.publish("user_events:7", { t: "default" });
  expect(await own).toEqual({ t: "default" });
});

test("a bot leads the chat, and every message is kept and announced", async () => {
  const anna = await stand.signIn("79000000002");
  const user_id = Number((await anna.post("/users/getUserByID", { view: 2 })).data.user.id);
  client = connect(anna.jwt);
  client.connect();
  const pack = (value: object) => Buffer.from(JSON.stringify(value)).toString("base64");
  const meta = pack({ name: "Кредит", photo: "", car: "", context_type: "credit" });
  const { channel } = (await client.rpc("GetContextChannel", { context: "car_0", meta })).data;
  expect(channel).toMatchObject({ seq: 0, bot_info: { context_name: "creditv1", is_running: false } });

  const chat = client.newSubscription(channel.key);
  const heard: { data: { t: string; user_id: number }; offset?: number }[] = [];
  chat.on("publication", (publication) => heard.push(publication));
  const subscribed = next((done) => chat.once("subscribed", done));
  chat.subscribe();
  await subscribed;
  const start = { session_id: channel.key, context_name: "creditv1", desired_context_name: "creditv1" };
  await anna.post("/botfather/v2/startContext", { ...start, user_id: String(user_id), car_id: "0" });
  const answered = next((done) => chat.on("publication", ({ offset }) => offset === 3 && done(offset)));
  await client.publish(channel.key, { t: "default", d: { text: "Без взноса", attachments: [] } });
  await answered;
  expect(heard.map(({ data, offset }) => [offset, data.t, data.user_id])).toEqual([
    [1, "selection_buttons", 1],
    [2, "default", user_id],
    [3, "selection_buttons", 1],
  ]);
  const { messages } = (await client.rpc("LoadHistory", { chan: channel.key, seq: 0, seq_to: 25 })).data;
  expect(messages.map(({ seq }: { seq: number }) => seq)).toEqual([1, 2, 3]);
  await expect(client.rpc("GetChannelInfo", { key: "strange" })).rejects.toMatchObject({ code: 1000 });
});

test("remote calls answer by name; unknown ones, worn tokens and guests are refused", async () => {
  client.connect();
  expect((await client.rpc("GetCarInfo", { car_id: 10_001 })).data).toMatchObject({ car: { id: 10_001 } });
  expect((await client.rpc("", { m: "GetCarInfo", p: { car_id: 10_002 } })).data).toMatchObject({
    car: { id: 10_002 },
  });
  await expect(client.rpc("Nothing", {})).rejects.toMatchObject({ code: 104 });
  await stand.control("POST", "jwt", { seconds: 0 });
  await expect(client.rpc("GetCommonChannel", {})).rejects.toMatchObject({ code: 109 });
  await expect(client.publish("chat_501_common", { t: "default", d: {} })).rejects.toMatchObject({ code: 109 });

  const guest = connect("");
  const refused = next<{ code: number }>((done) => guest.on("disconnected", done));
  guest.connect();
  expect((await refused).code).toBe(101);
});

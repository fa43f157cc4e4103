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

test("remote calls answer by name; unknown ones and guests without a token are refused", async () => {
  client.connect();
  expect((await client.rpc("GetCarInfo", { car_id: 10_001 })).data).toMatchObject({ car: { id: 10_001 } });
  expect((await client.rpc("", { m: "GetCarInfo", p: { car_id: 10_002 } })).data).toMatchObject({
    car: { id: 10_002 },
  });
  await expect(client.rpc("Nothing", {})).rejects.toMatchObject({ code: 104 });

  const guest = connect("");
  const refused = next<{ code: number }>((done) => guest.on("disconnected", done));
  guest.connect();
  expect((await refused).code).toBe(101);
});

/*
 * Drives ClickstreamService with fake timers and a fake RestV2.request, then compares what was
 * posted with what is still queued. Before each test the server's behaviour, the recorded posts,
 * the store and the service are set up anew, and single tests fake the storage as well. The tests
 * of clickstreamEvents read the queue of the shared Clickstream instead, so they empty it as they
 * go.
 */
import { RestV2 } from "@/api";
import { Looper } from "@/library/Looper";
import { ENTER_NAME_SET_USER_INFO } from "@/modules/entername/types";
import { appState } from "@/platform/appState";
import { storage } from "@/platform/storage";
import type { AppStateName } from "@/platform/types";
import { Config } from "@/services/Config";
import { Platform } from "@/services/Platform";
import { makeTestStore } from "@/start/testStore";
import type { AppStore } from "@/store/types";
import { Clickstream, ClickstreamService, clickstreamEvents, Queue } from "./index";

interface Post {
  name: string;
  body: { events?: { event: string }[]; event?: string };
  answer(isGood: boolean): Promise<void>;
}

let posts: Post[];
/**
 * Undefined leaves a request open until the test calls its answer. The value is read when the
 * request is made, so changing it settles no older one.
 */
let isServerUp: boolean | undefined;
/** The status with which the server refuses a batch, if it does. */
let refuse: (events: string[]) => number | undefined;
/**
 * The listener of the service that was started last; a second start replaces it.
 */
let tellAppState: (state: AppStateName) => void;
let store: AppStore;
let service: ClickstreamService;

/**
 * Also runs promise callbacks, so pass(0) is enough for a settled request to be handled.
 */
const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);
const setUser = (id: number) => store.dispatch({ type: ENTER_NAME_SET_USER_INFO, payload: { user: { id } } });
/**
 * Leaves out single leads and device links, whose bodies have no list of events.
 */
const batches = () => posts.flatMap(({ body }) => (body.events ? [body.events.map(({ event }) => event)] : []));
const answerBatch = (isGood: boolean) => posts.findLast(({ body }) => body.events)?.answer(isGood);
const record = (event: string, text = "") => service.onSendCustomEvent(event, [{ name: "text", value: text }]);
const named = (name: string) => posts.filter((post) => post.name === name).map(({ body }) => body);

// The ticker of all periodic jobs starts once and must outlive a single test.
beforeAll(() => void jest.useFakeTimers());
afterAll(() => void jest.useRealTimers());
beforeEach(() => {
  posts = [];
  isServerUp = true;
  refuse = () => undefined;
  jest.replaceProperty(RestV2, "isOnline", true);
  jest.replaceProperty(Platform, "deviceId", "phone");
  jest.spyOn(appState, "listen").mockImplementation((listener) => {
    tellAppState = listener;
    return () => undefined;
  });
  jest.spyOn(RestV2, "request").mockImplementation(
    ((name: string, { body }: Post) =>
      new Promise<void>((resolve, reject) => {
        const answer = async (isGood: boolean) => {
          if (isGood) resolve();
          else reject(new Error("down"));
          // Without this wait a test would look before the service has put the batch back or sent
          // the next one.
          await pass(0);
        };
        // A refused request never enters posts, so batches() shows no event that was turned away.
        const status = refuse(body.events?.map(({ event }) => event) ?? []);
        if (status) {
          reject({ ok: false, status });
          return;
        }
        posts.push({ name, body, answer });
        if (isServerUp !== undefined) void answer(isServerUp);
      })) as never,
  );
  store = makeTestStore();
  service = new ClickstreamService();
  service.init(store);
});
afterEach(() => {
  // The ticker goes on, and would keep calling this test's service during the next test.
  Looper.stop("clickstream");
  jest.restoreAllMocks();
});

test("what came before the start leaves with the device and the user, who are made known once", async () => {
  setUser(7);
  service.onSendCustomEvent("early", [], { objectId: "car" });
  // The start has to replace this id with 7 from the store, and to stamp the event that was
  // recorded without device or user.
  service.updateUserInfo({ userId: "phone" });
  service.start();
  await pass(11_000);
  expect(named("clickstreamAddEvents")).toEqual([
    {
      events: [
        { event: "early", data: [], device_type: "android", device_id: "phone", subject_id: "7", object_id: "car" },
      ],
    },
  ]);
  setUser(8);
  // One turn finds 8 instead of 7 and links the device again; later turns see no change and send
  // no link.
  await pass(22_000);
  expect(named("clickstreamLinkDeviceWithSubject")).toEqual([
    { deviceId: "phone", subjectId: "7" },
    { deviceId: "phone", subjectId: "8" },
  ]);
});

test("one batch at a time: a slow one isn't overtaken, a failed one comes first in the next", async () => {
  isServerUp = undefined;
  service.onSendCustomEvent("a", []);
  service.start();
  service.onSendCustomEvent("b", []);
  await pass(30_000);
  // "a" left before "b" was recorded. Turns that come while the answer is open only note that more
  // is wanted.
  expect(batches()).toEqual([["a"]]);
  await answerBatch(false);
  // A missed batch goes back to the front and ends the sending, so it is retried on the next turn
  // and not at once.
  expect(batches()).toEqual([["a"]]);

  // This turn takes "a" and "b" together. "c" comes too late for that batch, but the call of
  // next() makes it follow as soon as the answer is good.
  await pass(11_000);
  service.onSendCustomEvent("c", []);
  void service.next();
  await answerBatch(true);
  expect(batches()).toEqual([["a"], ["a", "b"], ["c"]]);
});

test("a long outage costs neither memory nor ever longer posts, and the newest events still arrive in order", async () => {
  isServerUp = false;
  service.start();
  await pass(0);
  for (let batch = 0; batch < 300; batch++) {
    for (let event = 0; event < 20; event++) service.onSendCustomEvent(`${batch}:${event}`, []);
    await service.next();
  }
  // Of 300 × 20 = 6000 events the queue keeps 5000. The oldest 1000 are lost, which is 50 rounds,
  // so "50:0" becomes the first to arrive.
  expect(service.queue.size).toBe(5000);
  expect(Math.max(...batches().map((batch) => batch.length))).toBe(200);

  isServerUp = true;
  posts = [];
  // One call is enough: the loop goes on while batches are taken and events wait, here 25 times
  // 200.
  await service.next();
  const arrived = batches().flat();
  expect([arrived.length, arrived[0], arrived.at(-1)]).toEqual([5000, "50:0", "299:19"]);
  expect(service.queue.size).toBe(0);
});

test.each([400, 500])("events that the server refuses with %i cost no other event", async (status) => {
  const isBad = (event: string) => event.startsWith("bad");
  refuse = (events) => (events.some(isBad) ? status : undefined);
  // Event 0 is isolated by halving: 200, 100, 50, 25, 13, 7, 4, 2, 1. Events 150 and 151 are
  // neighbours, so two stand in doubt at once, still below the limit of three, and the good 152
  // then clears both.
  const events = Array.from(
    { length: 300 },
    (_, number) => `${[0, 150, 151].includes(number) ? "bad" : "good"}${number}`,
  );
  for (const event of events) record(event);
  await service.next();
  expect(batches().flat()).toEqual(events.filter((event) => !isBad(event)));
  expect(service.queue.size).toBe(0);
});

test("a server that refuses everything gets few requests, and later all events", async () => {
  let refusals = 0;
  refuse = () => {
    refusals += 1;
    return 500;
  };
  const events = Array.from({ length: 250 }, (_, number) => `${number}`);
  for (const event of events) record(event);
  for (let turn = 0; turn < 10; turn++) await service.next();
  // The first turn posts 200, 100, 50, 25, 13, 7, 4 and 2 events, then three single ones, and
  // stops. Each of the other nine turns tries three single events: 11 + 27 = 38 batches.
  expect(refusals).toBeLessThan(50);

  refuse = () => undefined;
  await service.next();
  // Doubtful events were moved behind the others, so only the set is compared, not the order.
  expect(batches().flat().toSorted()).toEqual(events.toSorted());
});

test("when the app is left, as much leaves as a browser still sends, and the next run sends the rest", async () => {
  const stored = new Map<string, string>();
  jest.spyOn(storage, "get").mockImplementation(async (key) => stored.get(key) ?? null);
  jest.spyOn(storage, "set").mockImplementation(async (key, text) => void stored.set(key, text));
  service.start();
  await pass(0);
  const events = Array.from({ length: 150 }, (_, number) => `${number}`);
  // Each letter takes two bytes in UTF-8, so an event has over 1000 bytes, and the limit of 30,000
  // ends the batch long before 200 events.
  for (const event of events) record(event, "ж".repeat(500));
  isServerUp = undefined;
  tellAppState("background");
  await pass(0);
  expect(posts.filter(({ body }) => body.events)).toHaveLength(1);
  expect(new TextEncoder().encode(JSON.stringify(posts.at(-1)?.body)).length).toBeLessThan(32_000);

  isServerUp = true;
  service = new ClickstreamService();
  service.init(store);
  service.start();
  await pass(11_000);
  // posts still holds the batch sent on leaving, so both runs together must give every event once,
  // in order.
  expect(batches().flat()).toEqual(events);
  await pass(11_000);
  // Coming back reads the storage again, which must not bring back events already sent.
  tellAppState("active");
  await pass(11_000);
  expect(batches().flat()).toHaveLength(events.length);
});

test("leads leave at once, even where the clickstream is off; none waits for another, and one that fails is queued", async () => {
  // With this off, start() returns before it sets the device id, hence the empty device_id below.
  jest.replaceProperty(Config.config.boolean, "isClickStream", false);
  service.start();
  isServerUp = undefined;
  service.onForceSendCustomEvent("first", []);
  service.onForceSendCustomEvent("second", []);
  await pass(0);
  expect(posts.map(({ body }) => body.event)).toEqual(["first", "second"]);
  await posts[0].answer(false);
  expect(service.queue.queue).toMatchObject([{ event: "first", device_id: "" }]);
});

test("events of the listing, the search and failures", async () => {
  const queued = () => Clickstream.queue.popAll().map(({ event, data, object_id }) => [event, data, object_id]);
  // Only a repeat of the position just before is skipped: 0, 0, 1, 1, 0 gives 0, 1, 0.
  for (const position of [0, 0, 1, 1, 0]) clickstreamEvents.onSendPosition({ uuid: "car", position });
  expect(queued().map(([, data]) => data)).toEqual(["0", "1", "0"].map((value) => [{ name: "view_position", value }]));

  clickstreamEvents.onSendOpenCar({ position: 3 });
  clickstreamEvents.onSendOpenCar({ position: 3, objectId: "car" });
  // The token must not appear in the record, the URL loses its slashes, and null becomes "{}".
  clickstreamEvents.onSendError({ code: 500, url: "https://host/cars/list", infoData: null, token: "secret" });
  expect(queued()).toEqual([
    ["card-car-view", [{ name: "view_position", value: "3" }], "car"],
    [
      "app-error",
      [
        { name: "code", value: "500" },
        { name: "url", value: "https:hostcarslist" },
        { name: "infoData", value: "{}" },
      ],
      undefined,
    ],
  ]);
});

test("a failed request is reported with its error, and briefly", () => {
  // JSON would turn an Error into "{}", so its text is expected instead. The 40,000 characters are
  // cut to 1000.
  clickstreamEvents.onSendError({ infoInfo: new TypeError("Failed to fetch"), statusText: "long".repeat(10_000) });
  const [{ data }] = Clickstream.queue.popAll();
  expect(data[0]).toEqual({ name: "infoInfo", value: "TypeError: Failed to fetch" });
  expect(data[1].value).toHaveLength(1000);
});

test("a lead is tidied for the server and remembered as it was", async () => {
  // The point is trimmed and put in lower case, the empty type is left out, and without a car the
  // object is "0".
  const lead = { point: " Discuss_BTN ", place: "from_main", type: "" };
  await clickstreamEvents.onSendLead(lead);
  await pass(0);
  expect(named("clickstreamAddEvent")).toMatchObject([
    {
      event: "lead",
      object_id: "0",
      data: [
        { name: "point", value: "discuss_btn" },
        { name: "place", value: "from_main" },
      ],
    },
  ]);
  expect(clickstreamEvents.lastLeadStartPoint).toEqual(lead);
});

test("a stored queue outlives the app and loses nothing that comes while it is read", async () => {
  const stored: Record<string, string> = { list: '["a","b"]' };
  jest.spyOn(storage, "get").mockImplementation(async (key) => stored[key] ?? null);
  jest.spyOn(storage, "set").mockImplementation(async (key, text) => void Object.assign(stored, { [key]: text }));
  const queue = new Queue<string>("list", true);
  // Pushed before the stored list has been read, so it must end up behind "a" and "b" and not be
  // overwritten.
  queue.push(["c"]);
  await pass(0);
  expect(queue.peek(3)).toEqual(["a", "b", "c"]);
  // pop takes from the newest end but keeps the order, and the shortened list must reach the
  // storage too.
  expect(queue.pop(2)).toEqual(["b", "c"]);
  await pass(0);
  expect(JSON.parse(stored.list)).toEqual(["a"]);
});

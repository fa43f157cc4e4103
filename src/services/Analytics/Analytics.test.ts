import type { EventName } from "@/library/constants/analytics";
import { Looper } from "@/library/Looper";
import { vendorCalls } from "@/platform/analytics";
import { backendApp } from "@/platform/backendApp";
import { Clickstream } from "@/services/Clickstream";
import { Config } from "@/services/Config";
import { Platform } from "@/services/Platform";
import { Ziraderiror } from "@/services/Ziraderiror";
import { AnalyticsService, createEvents } from "./index";

let service: AnalyticsService;
let clickstream: jest.SpyInstance;
let trail: jest.SpyInstance;

const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);
const sentTo = (receiver: string) =>
  vendorCalls.flatMap(({ to, call, details }) => (to === receiver ? [[call, ...details]] : []));
const clickstreamNames = () => clickstream.mock.calls.map(([name]) => name);

function start() {
  jest.replaceProperty(Platform, "buildType", "prod");
  service.start({ deviceId: "phone" });
}

// The ticker of all periodic jobs starts once and must outlive a single test.
beforeAll(() => void jest.useFakeTimers());
afterAll(() => void jest.useRealTimers());
beforeEach(() => {
  vendorCalls.length = 0;
  clickstream = jest.spyOn(Clickstream, "onSendCustomEvent").mockImplementation(() => undefined);
  trail = jest.spyOn(Ziraderiror, "customEvent").mockImplementation(() => undefined);
  service = new AnalyticsService();
  service.init();
});
afterEach(() => {
  Looper.stop("appMetricaAnalyticsInit");
  Looper.stop("firebaseAnalyticsInit");
  jest.restoreAllMocks();
});

test("a provider gets the newest hundred calls that came before it started, once; without production builds none", () => {
  for (let number = 0; number <= 100; number++) service.trackScreenView(`screen${number}`);
  jest.replaceProperty(Platform, "buildType", "staging");
  service.start({ deviceId: "phone" });
  expect(clickstream).not.toHaveBeenCalled();

  start();
  service.namedEvent("Live");
  expect(clickstream).toHaveBeenCalledTimes(101);
  expect(clickstream.mock.calls[0]).toEqual(["screen_view", [{ name: "screen_name", value: "screen1" }]]);
  expect(clickstream.mock.lastCall).toEqual(["live", [{ name: "store", value: "Velora" }]]);
  expect(trail).not.toHaveBeenCalled();
});

test("each service gets an event in its own form, as soon as it can take it", async () => {
  const apps: unknown[] = [];
  jest.spyOn(backendApp, "list").mockReturnValue(apps);
  start();
  const name = `Event_${"x".repeat(40)}`;
  const params = { Car_Id: ' a/"b" ', info: { a: "x/y" }, none: null, absent: undefined, store: "own" };
  service.customEvent(
    name as EventName,
    { ...params, long: "y".repeat(150) },
    { addProviders: ["ziraderiror", "firebase"] },
  );
  service.trackScreenView("search");
  expect(vendorCalls).toEqual([]);

  jest.replaceProperty(Config.config.safe, "appMetrica", { apiKey: "key" });
  apps.push({});
  await pass(2000);

  const texts = { carid: "ab", info: "{a:xy}", none: "null", absent: "", store: "Velora", deviceId: "phone" };
  expect(sentTo("appMetrica")).toEqual([
    ["activate", { apiKey: "key", sessionTimeout: 120 }],
    ["reportEvent", name.toLowerCase(), { ...texts, long: "y".repeat(150) }],
    ["reportEvent", "screen_view", { screenname: "search", deviceId: "phone" }],
  ]);
  expect(sentTo("firebase")).toEqual([
    ["setUserId", "phone"],
    ["logEvent", name.toLowerCase().slice(0, 40), { ...texts, long: "y".repeat(100) }],
    ["logScreenView", { screen_class: "search", screen_name: "search" }],
  ]);
  expect(Object.fromEntries(clickstream.mock.calls[0][1].map(Object.values))).toMatchObject({
    car_id: 'a"b"',
    info: '{"a":"xy"}',
    store: "Velora",
  });
  expect(trail).toHaveBeenCalledWith(name, expect.objectContaining({ Car_Id: 'a"b"', store: "Velora" }));
});

test("a provider that fails costs only its own delivery", async () => {
  start();
  clickstream.mockImplementation(() => {
    throw new Error("broken");
  });
  const errorEvent = jest.spyOn(service, "errorEvent");
  service.customEvent("event" as EventName, {}, { addProviders: ["ziraderiror"] });
  expect(errorEvent).toHaveBeenCalledWith("clickstream.customEvent", "Error: broken");
  expect(trail).toHaveBeenCalledTimes(1);
});

test.each<[string, Record<string, unknown>, Record<string, string>]>([
  [
    "a failed request",
    {
      url: "https://host/users/update?phone=%2B79990001122&page=2",
      code: 500,
      infoParams: { body: { phone: "+79990001122", smsCode: "1234", cookie: "c", city: 5 } },
      typeNetwork: "wifi",
    },
    {
      url: "https:hostusersupdate?phone=[hidden]&page=2",
      code: "500",
      infoparams: '{"body":{"city":5}}',
      typenetwork: "wifi",
    },
  ],
  [
    "a failed sign-in",
    {
      url: "https://host/auth/getToken",
      code: "inFetchException",
      infoParams: { a: 1 },
      infoData: { b: 2 },
      body: "{}",
    },
    { url: "https:hostauthgetToken", code: "inFetchException" },
  ],
  ["a text of JSON", { info: '{"code":123456,"phone":"+79990001122","from":"sms"}' }, { info: '{"from":"sms"}' }],
  [
    "the life of a token",
    { place: "rest_client", tokenTime: { lifeTime: 60 }, token: "secret" },
    { place: "rest_client", tokentime: '{"lifeTime":60}' },
  ],
])("secrets stay on the device: %s", (_, params, expected) => {
  start();
  service.namedEvent("event", params);
  const sent = Object.fromEntries(clickstream.mock.calls[0][1].map(Object.values));
  expect(sent).toEqual({ ...expected, store: "Velora" });
});

test("the clickstream is never told of its own requests", () => {
  start();
  service.namedEvent("rest_debug_params", { url: "https://host/clickstream/addEvents", body: "{}" });
  service.namedEvent("rest_debug_params", { url: "https://host/cars/list" });
  expect(clickstreamNames()).toHaveLength(1);
});

describe("the catalogue", () => {
  test("holds every event, in all groups that offer it", () => {
    const sender = jest.fn();
    const groups = Object.values(createEvents(sender));
    const functions = groups.flatMap((group) => Object.values<() => void>(group));
    for (const send of functions) send();
    const events = new Set(sender.mock.calls.map(([payload]) => payload.event));
    expect([groups.length, functions.length, events.size]).toEqual([49, 288, 244]);
    expect(sender.mock.calls.filter(([payload]) => !payload.category)).toEqual([]);
  });

  test("tells the sender what happened and for whom it is meant", () => {
    const sender = jest.fn();
    const app = createEvents(sender, "app");
    app.creditPopup.calculate({ carId: 1, parts: [{ innerKey: "someText" }], category: "own" });
    app.carCardComplaint.cardBlockView();
    createEvents(sender).paymentLanding.viewOrderInfo();
    expect(sender.mock.calls).toEqual([
      [
        { car_id: 1, parts: [{ inner_key: "someText" }], category: "credit_popup_main", event: "calculate" },
        ["AppMetrica", "Firebase", "Mixpanel"],
      ],
      [{ category: "car_card_complaint", event: "card_block_view" }, []],
      [{ category: "payment_landing", event: "view_order_info" }, []],
    ]);
  });

  test("reaches the providers through the service", () => {
    start();
    service.sendEvent.secondCallLanding.shownFormStep({ info: "docs" });
    expect(clickstream).toHaveBeenCalledWith("shown_form_step", [
      { name: "info", value: "docs" },
      { name: "category", value: "second_call_landing" },
      { name: "store", value: "Velora" },
    ]);
  });
});

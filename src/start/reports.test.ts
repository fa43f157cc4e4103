import type { Feature } from "@/feature";
import { EVENT_PERFOMANCE_TYPE } from "@/library/constants/analytics";
import { withoutPrivate } from "@/library/log";
import { CHAT_ANALYTIC_CREATE_CHAT, CHAT_ANALYTIC_OPEN_CHAT, CHAT_OPEN_KAVO_ID } from "@/modules/chat/types";
import { features } from "@/modules/features";
import { KAVOID_STEP_TWO, KAVOID_STEP_TWO_SUCCESS } from "@/modules/kavoid/types";
import { LISTCAR_OPEN_CAR, LISTCAR_SET_SORT_TYPE } from "@/modules/listcar/types";
import { PROFILE_OPEN_RATING } from "@/modules/profile/types";
import { SEARCH_OPEN_LINK_ANALYTICS } from "@/modules/search/types";
import { Analytics } from "@/services/Analytics";
import { clickstreamEvents } from "@/services/Clickstream";
import { Config } from "@/services/Config";
import { NAVIGATION_TAB_BAR } from "@/services/Navigation";
import {
  APP_ERROR_REST,
  APP_ERROR_SOCKET,
  FIREBASE_MASSEGING_NOTIFICATION_OPEN_CHAT_ANALYTICS,
} from "@/store/app/types";
import { app } from "./app";

let customEvent: jest.SpyInstance;
let onSendError: jest.SpyInstance;
beforeEach(() => {
  customEvent = jest.spyOn(Analytics, "customEvent").mockImplementation(() => undefined);
  onSendError = jest.spyOn(clickstreamEvents, "onSendError").mockImplementation(() => undefined);
});
afterEach(() => jest.restoreAllMocks());

/** The events of an action with what tells them apart. */
function eventsOf(type: string, payload?: unknown) {
  app.effects.analytics?.({ type, payload });
  return customEvent.mock.calls.map(([name, params]) => (params?.label ? `${name} ${params.label}` : name));
}

const creditLink = () => `open ${Config.config.deeplink.link.creditLink}&id=1`;

test.each<[string, unknown, string[]]>([
  ["constructor", {}, []],
  [NAVIGATION_TAB_BAR, { screen: "chatStack" }, ["tabbar_chat"]],
  [NAVIGATION_TAB_BAR, undefined, []],
  [PROFILE_OPEN_RATING, undefined, ["show_rating_popup"]],
  [
    CHAT_ANALYTIC_OPEN_CHAT,
    { from_label: "from_chat", context_type: "credit" },
    ["chat_open is_not_car", "chat_open_list", "get_credit_btn from_chat", "chat_open_banner_kredit"],
  ],
  [
    CHAT_ANALYTIC_OPEN_CHAT,
    { isNew: false, context_type: "osago" },
    ["chat_open used_car_card", "chat_open_banner_insurance"],
  ],
  [CHAT_ANALYTIC_CREATE_CHAT, {}, ["chat_create", "chat_create_card"]],
  [
    CHAT_OPEN_KAVO_ID,
    { analyticsLabel: "own", targetChat: { context_type: "credit" } },
    ["auth_start from_credit_bot"],
  ],
  [CHAT_OPEN_KAVO_ID, null, ["auth_start from_chat"]],
  [KAVOID_STEP_TWO_SUCCESS, { isPhoneAuth: true, user: { id: 7 } }, []],
  [SEARCH_OPEN_LINK_ANALYTICS, { uri: "https://other", label: "main" }, []],
  [SEARCH_OPEN_LINK_ANALYTICS, { uri: creditLink(), label: "main" }, ["get_credit_btn main"]],
])("%s with %j: %j", (type, payload, events) => {
  expect(eventsOf(type, payload)).toEqual(events);
});

test("an opened car is reported whole", () => {
  const targetCar = { brand: "Лада", folder: { name: "Веста" }, model: "1.6", is_new: true, videos: [{}] };
  expect(eventsOf(LISTCAR_OPEN_CAR, { targetCar, idCar: "id" })).toEqual([
    "view_new_card from_listing",
    "view_card from_listing",
  ]);
  expect(customEvent.mock.lastCall[1]).toMatchObject({
    idCar: "id",
    title: "Лада Веста",
    model: "1.6",
    type: "with_video",
  });
});

test.each([
  [APP_ERROR_REST, EVENT_PERFOMANCE_TYPE.REST_ERROR],
  [APP_ERROR_SOCKET, EVENT_PERFOMANCE_TYPE.SOCKET_ERROR],
])("%s is reported twice, but never for a report that failed", (type, typeError) => {
  expect(eventsOf(type, { params: { request: "clickstreamAddEvents", code: 500 } })).toEqual([]);
  expect(eventsOf(type, { params: { request: "searchCars", code: 500 } })).toEqual([typeError]);
  expect(onSendError.mock.calls).toEqual([[{ request: "searchCars", code: 500, typeError }]]);
});

test("details that hold themselves, or a login, break nothing and give nothing away", () => {
  const info: Record<string, unknown> = { state: "s3cret", code: "c0de", from: "page" };
  info.self = info;
  eventsOf(KAVOID_STEP_TWO, { info });
  const text = customEvent.mock.lastCall[1].info;
  expect(text).toContain("page");
  expect(text).not.toMatch(/s3cret|c0de/);
});

/** Whatever is asked of it is private, at every depth. */
const someone = { name: "Анна", first_name: "Анна", phone: "+79991234567", text: "Анна", message: "Анна" };
const privatePayload = {
  ...someone,
  title: "Анна",
  body: "Анна",
  number: "Анна",
  user: { id: 7, ...someone },
  targetChat: { context_type: "credit", ...someone },
  companion: someone,
  info: { data: someone },
  params: { request: "publishMsg", params: someone, infoParams: someone, infoData: someone },
};
/** The name of an order of the list is a text of the app's own. */
const ownTexts = new Set<string>([LISTCAR_SET_SORT_TYPE]);

test("no report of any feature tells who somebody is or what he wrote", () => {
  const own = [APP_ERROR_REST, APP_ERROR_SOCKET, FIREBASE_MASSEGING_NOTIFICATION_OPEN_CHAT_ANALYTICS];
  const types = features.flatMap((feature: Feature) => Object.keys(feature.reports ?? {}));
  const telling = [...own, ...types].filter((type) => {
    customEvent.mockClear();
    eventsOf(type, privatePayload);
    const sent = customEvent.mock.calls.map(([, params]) => withoutPrivate(params ?? {}));
    return !ownTexts.has(type) && /Анна|9991234567/.test(JSON.stringify(sent));
  });
  expect(telling).toEqual([]);
});

import { ADSUBMISSION_LOAD_MODELS_CATALOG_SUCCESS } from "@/modules/adsubmission/types";
import { FILTER_SET_REGION_USER } from "@/modules/filter/types";
import { OFFERS_SET_CREDIT_POTENTIAL_SUCCESS, OFFERS_SET_CREDIT_RATING_SUCCESS } from "@/modules/offers/types";
import { ONBOARDING_FIND_SAFEAREA } from "@/modules/onboarding/types";
import { PROFILE_LOGOUT } from "@/modules/profile/types";
import { SEARCH_RESET_FILTER_REGION } from "@/modules/search/types";
import { SUGGEST_ADD_RECENT_HINT, SUGGEST_DELETE_RECENT_HINT } from "@/modules/suggest/types";
import { makeTestStore, send as sendTo } from "@/start/testStore";
import {
  APP_SAFE_AREA,
  APP_SEND_SMS_CODE,
  APP_SET_PERMISSION,
  APP_START_TUTORIAL,
  RESET_ROOT_STORAGE,
} from "../app/types";
import type { ActionType, Payloads } from "../payloads";
import type { SmsCodeNews } from "../slices";
import type { AppStore } from "../types";

let store: AppStore;
const send = <T extends ActionType>(type: T, payload?: Payloads[T]) => {
  sendTo(store, type, payload);
  return store.getState();
};

beforeEach(() => {
  jest.useFakeTimers({ now: 1_000_000 });
  store = makeTestStore();
});
afterEach(() => jest.useRealTimers());

test("the safe area only grows", () => {
  expect(send(APP_SAFE_AREA, { height: 0 }).app.safeArea).toEqual({ isExist: false, height: 0 });
  send(ONBOARDING_FIND_SAFEAREA, { height: 40 });
  expect(send(APP_SAFE_AREA, { height: 34 }).app.safeArea).toEqual({ isExist: true, height: 40 });
});

test("the wait for a new code is kept by phone number", () => {
  const phoneNumber = "79990000000";
  const next = 1_060_000;
  const session = { stateAuth: "sms", sessionId: "s" };
  const sent = { ...session, phoneNumber };
  const sessions = { [phoneNumber]: session };
  expect(send(APP_SEND_SMS_CODE, { ...sent, nextAttemptIn: 60, blocked: true }).app.smsCode).toEqual({
    ...sent,
    allowNextSendTimestamp: next,
    blocked: true,
    codeBlocked: false,
    phoneNumberMapping: { [phoneNumber]: next },
    sessions,
  });
  const again = send(APP_SEND_SMS_CODE, { phoneNumber }).app.smsCode;
  expect(again).toMatchObject({ allowNextSendTimestamp: null, phoneNumberMapping: { [phoneNumber]: next } });
  expect(send(APP_SEND_SMS_CODE, { codeBlocked: true }).app.smsCode).toEqual({
    ...sent,
    phoneNumber: undefined,
    allowNextSendTimestamp: null,
    blocked: false,
    codeBlocked: true,
    phoneNumberMapping: { [phoneNumber]: next },
    sessions,
  });
});

test("each phone number keeps the session of its last code, and none of another number", () => {
  const [anna, boris] = ["9990000001", "9990000002"];
  const tell = (news: SmsCodeNews) => send(APP_SEND_SMS_CODE, news).app.smsCode;
  const session = { stateAuth: "anna's", sessionId: "a" };
  tell({ ...session, phoneNumber: anna, nextAttemptIn: 60 });
  expect(tell({ codeBlocked: true, phoneNumber: anna })).toMatchObject({ ...session, codeBlocked: true });
  // Nothing of the other number: his code would be checked in her session.
  expect(tell({ phoneNumber: boris, nextAttemptIn: 30 })).toMatchObject({
    stateAuth: "",
    sessionId: "",
    codeBlocked: false,
  });
  expect(tell({ phoneNumber: anna })).toMatchObject({
    ...session,
    phoneNumberMapping: { [anna]: 1_060_000, [boris]: 1_030_000 },
  });
});

test("without the right to place ads their tutorial starts anew", () => {
  send(APP_START_TUTORIAL, { mod: "ad" });
  expect(send(APP_SET_PERMISSION, { add_form: true }).app.tutorials.ad).toBe(true);
  expect(send(APP_SET_PERMISSION, { add_form: false }).app.tutorials.ad).toBe(false);
});

test("a recent hint is kept once by its title, and needs one", () => {
  const { recentHints } = store.getState().options;
  expect(send(SUGGEST_ADD_RECENT_HINT, { hint: { title: "" } }).options.recentHints).toBe(recentHints);
  send(SUGGEST_ADD_RECENT_HINT, { hint: { title: "BMW", brand_id: 1 } });
  expect(send(SUGGEST_ADD_RECENT_HINT, { hint: { title: "BMW" } }).options.recentHints).toEqual({
    BMW: { title: "BMW", timeAdding: 1_000_000 },
  });
  expect(send(SUGGEST_DELETE_RECENT_HINT, { id: "BMW" }).options.recentHints).toEqual({});
});

test("a reset of the region keeps the radius", () => {
  const radius = { id: 50, text: "50км", value: { value: 50, unit: "km" }, code: "50км" };
  const region = { region_id: [1], city_id: [] };
  expect(send(FILTER_SET_REGION_USER, { regionFilter: region, radius: null }).options.radius).toBeNull();
  expect(send(FILTER_SET_REGION_USER, { regionFilter: region, radius }).options.hasSelectRegion).toBe(true);
  expect(send(SEARCH_RESET_FILTER_REGION).options).toMatchObject({
    regionFilter: { region_id: [], city_id: [] },
    hasSelectRegion: false,
    radius,
  });
});

test("a sign-out leaves nothing of the user but where he looks for cars; an earlier version's user is taken over", () => {
  const { user, options } = store.getState();
  const oldState = { user: { id: 7, email: "a@b" }, options: { isAuth: true, permission: { add_form: true } } };
  expect(send(RESET_ROOT_STORAGE, { oldState })).toMatchObject(oldState);
  const creditRating = { status: "high" };
  const creditPotential = { amount: 5 };
  send(OFFERS_SET_CREDIT_RATING_SUCCESS, { creditRating });
  const rated = send(OFFERS_SET_CREDIT_POTENTIAL_SUCCESS, { creditPotential }).user;
  expect(rated).toMatchObject({ creditPotential: creditRating, creditLimitPotential: creditPotential });
  const place = { regionFilter: { region_id: [], city_id: [118] }, radius: null };
  send(FILTER_SET_REGION_USER, place);
  expect(send(PROFILE_LOGOUT)).toMatchObject({ options: { ...options, ...place, hasSelectRegion: true } });
  expect(store.getState().user).toEqual(user);
});

test("loaded models are marked on their brand, if it is known", () => {
  const loaded = { modelsList: { 5: { id: 5 } }, brandId: "1" };
  expect(send(ADSUBMISSION_LOAD_MODELS_CATALOG_SUCCESS, loaded).dictionaries).toMatchObject({
    models: loaded.modelsList,
    brands: {},
  });
});

test.each([
  [["Listcar/LISTCAR_LOAD_CARS"], { "Listcar/LISTCAR_LOAD_CARS": true }],
  [["Listcar/LISTCAR_LOAD_CARS", "Listcar/LISTCAR_LOAD_CARS_FAILD"], { "Listcar/LISTCAR_LOAD_CARS": false }],
  [
    ["Listcar/LISTCAR_LOAD_CARS", "Listcar/LISTCAR_LOAD_CARS_RECOMMENDATIONS_FAILED"],
    { "Listcar/LISTCAR_LOAD_CARS": true, "Listcar/LISTCAR_LOAD_CARS_RECOMMENDATIONS": false },
  ],
  [["Listchat/LISTCHAT_LOAD_FONE", "Listcar/LISTCAR_LOAD_CARS_RECOMMENDATIONS_RESET"], {}],
])("after %j the requests under way are %j", (types, expected) => {
  for (const type of types) send(type as ActionType);
  expect(store.getState().loaded).toEqual(expected);
});

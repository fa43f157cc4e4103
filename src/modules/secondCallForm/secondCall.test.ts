import { RestV2 } from "@/api";
import { Toast } from "@/library/Toast";
import { PROFILE_LOGOUT } from "@/modules/profile/types";
import { Analytics } from "@/services/Analytics";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { getMethods, registerGroupMethods } from "@/store/methods";
import type { AppStore } from "@/store/types";
import { secondCallFormActions } from "./actions";
import { answersToSave, step1 } from "./answers";
import { FIELDS } from "./components/fields";
import { transformToSaveLeadPersonalInfoRequest as toRecord } from "./personalInfo";
import { slFormInitValue, slFormStep } from "./selectors";
import { type SavedAnswers, SECOND_CALL_OPEN_KAVO_ID } from "./types";

const DAY_MS = 24 * 60 * 60 * 1000;
const registered = { city: "Омск", street: "Мира", home: "5", frame: "2", building: "1", flat: "7" };
const partner = {
  partnerFullName: "Ким Олег",
  partnerBirthDate: "01.02.1989",
  partnerPhone: "+7 (916) 000-00-01",
  partnerIncome: "50000",
};

test.each<[what: string, form: SavedAnswers, record: object]>([
  ["no answers", {}, { familyName: "", livingCity: "", mainPhone: "", docNumber: "", workStreet: "" }],
  ["0 is an answer", { additionalIncome: "0", numOfChildren: 0 }, { additionalIncome: "0", numOfChildren: "0" }],
  [
    "what a mask has added is left out",
    { mainPhone: "+7 (916) 123-45-67", workPhone: "+7 (381) 212-34-56", docNumber: "7712 345678" },
    { mainPhone: "9161234567", workPhone: "3812123456", docNumber: "7712345678", additionalPhone: "" },
  ],
  [
    "who gave no other address lives where he is registered",
    registered,
    {
      livingCity: "Омск",
      livingStreet: "Мира",
      livingHome: "5",
      livingFrame: "2",
      livingBuilding: "1",
      livingFlat: "7",
    },
  ],
  [
    "another address takes no part of the registered one",
    { ...registered, livingCity: "Тула", livingStreet: "Ленина", livingHome: "1", livingFlat: "3" },
    { frame: "2", livingCity: "Тула", livingHome: "1", livingFrame: "", livingBuilding: "", livingFlat: "3" },
  ],
  ["a spouse", { familyStatus: 1, ...partner }, { familyStatus: 1, ...partner, partnerPhone: "9160000001" }],
  ["a partner", { familyStatus: 5, ...partner }, { familyStatus: 5, partnerIncome: "50000" }],
  [
    "a former spouse",
    { familyStatus: 3, ...partner },
    { familyStatus: 3, partnerFullName: "", partnerBirthDate: "", partnerPhone: "", partnerIncome: "" },
  ],
])("what the bank gets: %s", (_what, form, record) => {
  expect(toRecord(form)).toMatchObject(record);
  const { familyStatus, ...texts } = toRecord(form);
  expect(familyStatus).toBe(form.familyStatus);
  expect(Object.values(texts).every((text) => typeof text === "string")).toBe(true);
  expect(Object.keys(texts)).toHaveLength(39);
});

test.each([
  ["29.02.1992", undefined],
  ["29.02.1991", "notValidDate"],
  ["45.13.2000", "notValidDate"],
  ["01.02.0990", "notValidDate"],
  ["01.02.2990", "notValidDate"],
  ["", "notValidDate"],
])("a birthday on %p: %p", (day, error) => expect(FIELDS.birthDate.validate?.(day)).toBe(error));

const nothing = () => async () => undefined;
registerGroupMethods("app", { initChat: nothing });
const func = getMethods();
const { onClear, onSave, onSaveDraft, onSendForm, onInitDeeplink, onClose } = secondCallFormActions;
const request = jest.spyOn(RestV2, "request");
const { secondCallLanding } = Analytics.sendEvent;
const reported = {
  ok: jest.spyOn(secondCallLanding, "secondCallFormSend"),
  failed: jest.spyOn(secondCallLanding, "secondCallFormSendError"),
};
let store: AppStore;
let toasts: string[];
/** With what the login was opened. */
let logins: unknown[];
const slice = () => store.getState().secondCall;
const save = (form: SavedAnswers) => store.dispatch(onSave({ form }, func));
const open = (query: Record<string, unknown> = {}) =>
  store.dispatch(onInitDeeplink({ infoUrl: { url: "", ending: "", parameters: query, isInApp: false } }, func));

beforeEach(() => {
  store = makeTestStore({
    nav: ({ type, payload }) => void (type === SECOND_CALL_OPEN_KAVO_ID && logins.push(payload)),
  });
  toasts = [];
  logins = [];
  request.mockReset().mockResolvedValue({});
  for (const event of Object.values(reported)) event.mockReset();
  jest.spyOn(Toast, "short").mockImplementation((text) => void toasts.push(text));
  jest.useFakeTimers({ doNotFake: ["setImmediate"] });
});
afterEach(() => jest.useRealTimers());

const full: SavedAnswers = {
  ...Object.fromEntries(step1.map((name) => [name, "а"])),
  ...{ docNumber: "7", issueDate: "1", issuedBy: "а", familyStatus: 2, numOfChildren: "0" },
};

test.each<[step: string, without: SavedAnswers]>([
  ["personalInfo", { home: undefined }],
  ["workInfo", { frame: undefined, building: undefined, livingFrame: undefined, livingBuilding: undefined }],
  ["documentInfo", { issuedBy: undefined, numOfChildren: undefined }],
  ["familyInfo", { numOfChildren: undefined }],
  ["familyInfo", { familyStatus: 1 }],
  ["workInfo", { familyStatus: 1, ...partner }],
])("the form opens at %s with %p", async (step, without) => {
  await save({ ...full, ...without });
  expect(slFormStep(store.getState())).toBe(step);
});

test("a step replaces what was emptied in it, and leaves the others alone", async () => {
  await save({ frame: "2", city: "Омск", docNumber: "7" });
  await save(answersToSave({ frame: "", city: "Тула" }, step1));
  expect(slFormInitValue(store.getState())).toMatchObject({ step1: { city: "Тула" }, step2: { docNumber: "7" } });
  expect(slFormInitValue(store.getState()).step1).not.toHaveProperty("frame");
});

test("what was typed in a step that isn't finished waits there, and the bank doesn't get it", async () => {
  await save(full);
  const type = (draft: SavedAnswers) => store.dispatch(onSaveDraft({ draft }, func));
  await type({ city: "Тул", frame: "" });
  expect(slFormStep(store.getState())).toBe("personalInfo");
  await type({ docNumber: "77" });
  expect(slFormInitValue(store.getState())).toMatchObject({
    step1: { city: "Тул", frame: "", street: "а" },
    step2: { docNumber: "77" },
  });
  expect(toRecord(slice().form)).toMatchObject({ city: "а", frame: "а" });
  await save(answersToSave({ city: "Тула" }, step1));
  expect(slFormInitValue(store.getState()).step1).toEqual({ city: "Тула" });
});

test.each<[what: string, look: () => unknown]>([
  ["the start", () => store.dispatch(onClear({}, func))],
  ["a link that comes before it", () => open()],
])("answers count for 14 days from the last one on: %s forgets older ones", async (_what, look) => {
  await open({ applicationId: 57 });
  await save({ city: "Омск" });
  jest.advanceTimersByTime(10 * DAY_MS);
  await save({ street: "Мира" });
  jest.advanceTimersByTime(14 * DAY_MS);
  await look();
  expect(slice()).toMatchObject({ applicationId: "57", form: { city: "Омск", street: "Мира" } });
  jest.advanceTimersByTime(1);
  await look();
  expect(slice()).toEqual({ form: {} });
});

test("the next user finds no answers", async () => {
  await save({ city: "Омск" });
  store.dispatch({ type: PROFILE_LOGOUT });
  expect(slice()).toEqual({ form: {} });
});

const signIn = (user: object = { given_name: "Анна" }) => restoreSlices(store, { options: { isAuth: true }, user });
const isSending = () => store.getState().loaded["SecondCallForm/SECOND_CALL_SEND_FORM"];
const sent = () => request.mock.calls.filter(([name]) => name === "saveLeadPersonalInfo");

test("the answers are sent once, with the id of the last link that had one, and are gone then", async () => {
  signIn();
  await open({ applicationId: "a1" });
  await open();
  await save({ city: "Омск" });
  let answer = (_data: object) => {};
  request.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)) as never);
  const onSuccess = jest.fn();
  const sending = store.dispatch(onSendForm({ onSuccess }, func));
  await store.dispatch(onSendForm({ onSuccess }, func));
  expect([sent().length, isSending()]).toEqual([1, true]);
  expect(sent()[0][1]).toMatchObject({ applicationId: "a1", clientPersonalInfo: { city: "Омск" } });
  answer({});
  await sending;
  expect([slice(), isSending(), toasts]).toEqual([{ form: {} }, false, []]);
  expect([onSuccess, reported.ok, reported.failed].map(({ mock }) => mock.calls.length)).toEqual([1, 1, 0]);
});

test("what the server didn't take stays and can be sent again", async () => {
  signIn();
  await save({ city: "Омск" });
  request.mockRejectedValueOnce({ ok: false, status: 500 });
  const onRefused = jest.fn();
  await store.dispatch(onSendForm({ onRefused }, func));
  expect([isSending(), toasts]).toEqual([false, ["Что-то пошло не так, попробуйте еще раз"]]);
  expect([onRefused, reported.ok, reported.failed].map(({ mock }) => mock.calls.length)).toEqual([1, 0, 1]);
  await store.dispatch(onSendForm({}, func));
  expect([sent().length, slice().form]).toEqual([2, {}]);
});

test("answers that were corrected while they waited for the network aren't sent as they were", async () => {
  signIn();
  await save({ workIncome: "150000" });
  request.mockReturnValueOnce(new Promise(() => undefined) as never);
  void store.dispatch(onSendForm({}, func));
  const isWanted = sent()[0][2]?.isWanted;
  expect(isWanted?.()).toBe(true);
  await store.dispatch(onSaveDraft({ draft: { workIncome: "90000" } }, func));
  expect(isWanted?.()).toBe(false);
});

test("what the bank has got by a try whose answer was lost is sent", async () => {
  signIn();
  await save({ city: "Омск" });
  request.mockRejectedValueOnce({ ok: false, status: 409, data: { errors: [{ code: "ApplicationExist" }] } });
  const onSuccess = jest.fn();
  await store.dispatch(onSendForm({ onSuccess }, func));
  expect([onSuccess.mock.calls.length, toasts, slice().form]).toEqual([1, [], {}]);
});

test("a guest signs in with his number, and his answers follow once, unless he closes the form", async () => {
  await save({ mainPhone: "+7 (916) 123-45-67" });
  for (const _press of [1, 2]) await store.dispatch(onSendForm({}, func));
  const login = { mod: "secondCallForm", phoneNumber: "9161234567" };
  expect([logins, sent(), isSending()]).toEqual([[login, login], [], false]);
  signIn();
  await store.dispatch(func.kavoid.runActionForSuccessAuth({}, func));
  await jest.advanceTimersByTimeAsync(0);
  expect(sent()).toHaveLength(1);

  restoreSlices(store, { options: { isAuth: false } });
  await store.dispatch(onSendForm({}, func));
  await store.dispatch(onClose({}, func));
  await store.dispatch(func.kavoid.runActionForSuccessAuth({}, func));
  await jest.advanceTimersByTimeAsync(0);
  expect(sent()).toHaveLength(1);
});

test.each([
  ["gets the one from his answers", { given_name: "Анна" }, 1],
  ["whose name the server doesn't take is told so, without another try", {}, 0],
])("a user without a name %s", async (_what, user, records) => {
  signIn({});
  await save({ givenName: "Анна", familyName: "Ким" });
  request.mockImplementation((async (name: string) => (name === "getUserByID" ? { user } : {})) as never);
  await store.dispatch(onSendForm({}, func));
  await jest.advanceTimersByTimeAsync(10);
  const named = request.mock.calls.filter(([name]) => name === "updateUserInfo");
  expect(named).toMatchObject([[expect.anything(), { info: { givenName: "Анна", familyName: "Ким" } }]]);
  expect([sent().length, toasts.length, isSending()]).toEqual([records, 1 - records, false]);
});

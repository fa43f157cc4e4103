import { RestV2 } from "@/api";
import { KAVOID_STEP_TWO_SUCCESS } from "@/modules/kavoid/types";
import { Firebase } from "@/services/Firebase";
import { Navigation } from "@/services/Navigation";
import { makeTestStore } from "@/start/testStore";
import { getMethods, registerGroupMethods } from "@/store/methods";
import type { UserRecord } from "@/store/slices";
import type { AppStore } from "@/store/types";
import { enternameActions } from "./actions";
import { findWrong } from "./components/nameRules";
import { ENTERNAME_DEACTIVATE_ACCOUNT, ENTERNAME_DEACTIVATE_ACCOUNT_SUCCESS } from "./types";

const func = getMethods();
const initChat = jest.fn();
const nothing = () => async () => undefined;
registerGroupMethods("app", { initChat: () => async () => initChat(), geolocateUser: nothing, syncClient: nothing });
const request = jest.spyOn(RestV2, "request");
const { setActionForSuccessEnterName, onSetUserInfo, sendUserData, deactivateAccount, updateUserSettings } =
  enternameActions;

const deleteToken = async () => undefined;
jest.spyOn(Firebase, "messaging", "get").mockReturnValue(Object.assign(Object.create(null), { deleteToken }));

let store: AppStore;
const meet = (user: UserRecord) => store.dispatch(onSetUserInfo({ user }, func));

beforeEach(() => {
  store = makeTestStore();
  store.dispatch({ type: KAVOID_STEP_TWO_SUCCESS });
  request.mockReset().mockResolvedValue({});
});

test.each([
  ["Ян", []],
  ["Анна-Мария", []],
  [" Пётр ", []],
  ["", ["firstName"]],
  ["Я", ["firstName"]],
  ["а".repeat(26), ["firstName"]],
  ["Ivan", ["firstName"]],
  ["Ёсиф", []],
  ["Иван2", ["firstName"]],
])("%p as a first name: wrong are %p", (firstName, wrong) => {
  expect(findWrong({ firstName, lastName: "", middleName: "" })).toEqual(wrong);
  expect(findWrong({ firstName: "Ян", lastName: firstName, middleName: "" })).toEqual(
    firstName ? wrong.map(() => "lastName") : [],
  );
});

test("what waits for a name runs once it is known, the latest of each id, and only for the user who wanted it", async () => {
  const ran: string[] = [];
  const wait = (id: string, name: string) =>
    store.dispatch(setActionForSuccessEnterName({ id, callback: () => ran.push(name) }, func));
  await meet({ id: 1 });
  await wait("lead", "old");
  await wait("lead", "new");
  await wait("other", "other");
  await meet({ id: 1, family_name: "Ким" });
  expect(ran).toEqual([]);
  await meet({ id: 1, given_name: "Пётр" });
  await meet({ id: 1, given_name: "Пётр" });
  await wait("lead", "at once");
  expect(ran).toEqual(["new", "other", "at once"]);

  await meet({ id: 1, given_name: "" });
  await wait("lead", "of the first");
  await store.dispatch(func.profile.onLogout({}, func));
  await meet({ id: 2, given_name: "Анна" });
  expect(ran).toHaveLength(3);
});

test("a saved name is read back", async () => {
  const order: string[] = [];
  request.mockImplementation(async (name) => {
    order.push(name);
    return name === "getUserByID" ? { user: { id: 1, given_name: "Пётр" } } : {};
  });
  initChat.mockImplementation(() => order.push("chat"));
  const onSuccess = () => order.push(`saved ${store.getState().user.given_name}`);
  await meet({ id: 1, given_name: "Пётр", family_name: "Ким", middle_name: "Ильич" });
  const name = { firstName: "Пётр", middleName: "" };
  await store.dispatch(sendUserData({ ...name, onSuccess, onRefused: () => order.push("refused") }, func));
  expect(order).toEqual(["updateUserInfo", "getUserByID", "chat", "saved Пётр"]);
  // The server leaves out what is empty.
  expect(store.getState().user).toMatchObject({ family_name: "Ким", middle_name: "" });
});

test("of several choices the server gets the last one last, however slow the first one was", async () => {
  let answer = () => {};
  request.mockReturnValueOnce(new Promise<object>((resolve) => (answer = () => resolve({}))));
  const choose = (isMarketingActivityAllowed: boolean) =>
    store.dispatch(updateUserSettings({ isMarketingActivityAllowed }, func));
  const choices = [choose(true)];
  await Promise.resolve();
  choices.push(...[false, true, false].map(choose));
  answer();
  await Promise.all(choices);
  expect(request.mock.calls.map(([, params]) => params)).toMatchObject([
    { settings: { isMarketingActivityAllowed: true } },
    { settings: { isMarketingActivityAllowed: false } },
  ]);
});

test.each([
  ["a refused upgrade changes nothing", "upgradeUserV2", true, false],
  ["a login that fails after it is no success, and signs out", "authenticateByToken", false, false],
  ["with both the user goes on", "", true, true],
])("giving up the older account: %s", async (_, failing, isAuth, isDone) => {
  const close = jest.spyOn(Navigation, "dismissModal").mockResolvedValue();
  const types: string[] = [];
  store.subscribe(() => types.push(store.getState().lastActionType));
  request.mockImplementation(async (name) => {
    if (name === failing) throw { ok: false, status: 500 };
    return name === "getUserByID" ? { user: { id: 1, given_name: "Пётр" } } : {};
  });
  await store.dispatch(deactivateAccount({}, func));
  expect(types.includes(ENTERNAME_DEACTIVATE_ACCOUNT_SUCCESS)).toBe(isDone);
  expect(store.getState().loaded[ENTERNAME_DEACTIVATE_ACCOUNT]).toBe(false);
  expect(store.getState().options.isAuth).toBe(isAuth);
  if (isDone) expect(close).toHaveBeenCalledWith("deactivateaccount");
});

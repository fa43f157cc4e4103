import { RestV2 } from "@/api";
import { KAVOID_STEP_TWO_SUCCESS } from "@/modules/kavoid/types";
import { secure } from "@/platform/secure";
import { Clickstream } from "@/services/Clickstream";
import { Firebase } from "@/services/Firebase";
import { SecureStorage } from "@/services/SecureStorage";
import { makeTestStore } from "@/start/testStore";
import { getMethods } from "@/store/methods";
import type { AppStore } from "@/store/types";
import { PROFILE_LOGOUT_LOADING } from "../types";

const func = getMethods();
const request = jest.spyOn(RestV2, "request");
const calls = () => request.mock.calls.filter(([name]) => name === "unregisterDevice").length;
const tokens = () =>
  Promise.all((["token", "tokenKavo", "fcmToken"] as const).map((name) => SecureStorage.getItem(name)));
let store: AppStore;

const signIn = async (id: number) => {
  for (const name of ["token", "tokenKavo", "fcmToken", "pushToken"])
    await SecureStorage.setItem(name, `${name} ${id}`);
  store.dispatch({ type: "EnterName/ENTER_NAME_SET_USER_INFO", payload: { user: { id } } });
  store.dispatch({ type: KAVOID_STEP_TWO_SUCCESS });
};

beforeEach(async () => {
  jest.useFakeTimers();
  const items: Record<string, string> = {};
  jest.spyOn(secure, "read").mockImplementation(async (name) => items[name] ?? null);
  jest.spyOn(secure, "write").mockImplementation(async (name, _user, secret) => {
    items[name] = secret;
  });
  request.mockReset().mockResolvedValue({});
  store = makeTestStore();
  await signIn(1);
});
afterEach(() => jest.useRealTimers());

test("a logout ends the push messages, and leaves no token and no user", async () => {
  const deleteToken = jest.fn(async () => undefined);
  jest.spyOn(Firebase, "messaging", "get").mockReturnValue(Object.assign(Object.create(null), { deleteToken }));
  const updateUserInfo = jest.spyOn(Clickstream, "updateUserInfo");
  const logout = store.dispatch(func.profile.onLogout({}, func));
  await jest.advanceTimersByTimeAsync(10_000);
  await logout;
  expect(calls()).toBe(1);
  expect(await tokens()).toEqual(["", "", ""]);
  const { options, user, loaded } = store.getState();
  expect([options.isAuth, user.id, loaded[PROFILE_LOGOUT_LOADING]]).toEqual([false, undefined, false]);
  expect(deleteToken).toHaveBeenCalledTimes(1);
  expect(updateUserInfo).toHaveBeenCalledWith({});
});

test.each([
  ["leaves no token either", false, ["", "", ""]],
  ["keeps its late attempts off the next user", true, ["token 2", "tokenKavo 2", "fcmToken 2"]],
])("a logout that the server doesn't take %s", async (_what, isFollowed, expected) => {
  request.mockRejectedValue(new Error("offline"));
  const logout = store.dispatch(func.profile.onLogout({}, func));
  await jest.advanceTimersByTimeAsync(2000);
  await logout;
  expect(store.getState().options.isAuth).toBe(false);
  if (isFollowed) await signIn(2);
  await jest.advanceTimersByTimeAsync(60_000);
  expect(await tokens()).toEqual(expected);
  expect(calls()).toBe(2);
});

import { RestV2 } from "@/api";
import { KAVOID_STEP_TWO_SUCCESS } from "@/modules/kavoid/types";
import { secure } from "@/platform/secure";
import { Clickstream } from "@/services/Clickstream";
import { Firebase } from "@/services/Firebase";
import { PushSender } from "@/services/PushSender";
import { SecureStorage } from "@/services/SecureStorage";
import { makeTestStore } from "@/start/testStore";
import { getMethods, registerGroupMethods } from "@/store/methods";
import type { AppStore } from "@/store/types";
import { PROFILE_LOGOUT_LOADING } from "../types";

const func = getMethods();
registerGroupMethods("app", { geolocateUser: () => async () => undefined });
const request = jest.spyOn(RestV2, "request");
const deleteToken = jest.fn(async () => undefined);
/** Who the server was told of, and with which token. */
const told = () =>
  request.mock.calls.flatMap(([name, params, options]) =>
    name === "unregisterDevice" ? [{ ...params, ...options?.as }] : [],
  );
const tokens = () => Promise.all(["token", "tokenKavo"].map((name) => SecureStorage.getItem(name)));
let store: AppStore;

const signIn = async (id: number) => {
  for (const name of ["token", "tokenKavo"]) await SecureStorage.setItem(name, `${name} ${id}`);
  store.dispatch({ type: "EnterName/ENTER_NAME_SET_USER_INFO", payload: { user: { id } } });
  store.dispatch({ type: KAVOID_STEP_TWO_SUCCESS });
};
const logOut = () => void store.dispatch(func.profile.onLogout({}, func));

beforeEach(async () => {
  jest.useFakeTimers();
  jest.spyOn(secure, "read").mockResolvedValue(null);
  jest.spyOn(secure, "write").mockResolvedValue();
  jest.spyOn(secure, "remove").mockResolvedValue();
  jest.spyOn(Firebase, "messaging", "get").mockReturnValue(Object.assign(Object.create(null), { deleteToken }));
  deleteToken.mockClear();
  request.mockReset().mockResolvedValue({});
  store = makeTestStore();
  await SecureStorage.setItem("pushToken", "push");
  await signIn(1);
});
afterEach(() => jest.useRealTimers());

test("a logout leaves neither token nor user at once, with a broken disk too, and tells the server aside", async () => {
  const updateUserInfo = jest.spyOn(Clickstream, "updateUserInfo");
  const deleteNotifications = jest.spyOn(PushSender, "deleteGroupNotification");
  jest.spyOn(secure, "remove").mockRejectedValue(new Error("broken"));
  logOut();
  const { options, user, loaded } = store.getState();
  expect([options.isAuth, user.id, loaded[PROFILE_LOGOUT_LOADING]]).toEqual([false, undefined, false]);
  expect(await tokens()).toEqual(["", ""]);
  expect(updateUserInfo).toHaveBeenCalledWith({});
  expect(deleteNotifications).toHaveBeenCalledWith();

  await jest.advanceTimersByTimeAsync(10_000);
  expect(told()).toMatchObject([{ userId: 1, deviceToken: "push", tokenKavo: "tokenKavo 1" }]);
  expect(deleteToken).toHaveBeenCalledTimes(1);
});

test("what the server doesn't take is tried again for the user who left, with a new session when his was worn", async () => {
  request.mockImplementation(async (name) => {
    if (name === "authenticateByToken") return { jwt: "renewed" };
    if (name === "unregisterDevice" && told().length < 3) throw { ok: false, status: told().length < 2 ? 500 : 401 };
    return {};
  });
  logOut();
  await signIn(2);
  await jest.advanceTimersByTimeAsync(60_000);
  expect(told()).toMatchObject(
    ["tokenKavo 1", "tokenKavo 1", "renewed"].map((tokenKavo) => ({ userId: 1, tokenKavo })),
  );
  expect(await tokens()).toEqual(["token 2", "tokenKavo 2"]);
  expect(store.getState().user.id).toBe(2);
});

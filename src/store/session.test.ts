import { CHAT_SAVE_TARGET } from "@/modules/chat/types";
import { KAVOID_STEP_TWO_SUCCESS } from "@/modules/kavoid/types";
import { LISTCAR_MERGE_FILTER, LISTCAR_OPEN_CAR, LISTCAR_SET_SORT_TYPE } from "@/modules/listcar/types";
import { PROFILE_LOGOUT } from "@/modules/profile/types";
import { Navigation } from "@/services/Navigation";
import { makeTestStore } from "@/start/testStore";
import { watch } from "./session";

const store = makeTestStore();
const { dispatch, getState } = store;

/** The openings from the front to the back. */
let screens: string[] = [];
jest
  .spyOn(Navigation, "getOpening")
  .mockImplementation((name) => (name === undefined ? screens[0] : screens.find((key) => key.startsWith(name))));

const logIn = (id: number) => {
  const user = { id };
  dispatch({ type: KAVOID_STEP_TWO_SUCCESS, payload: { user } });
  dispatch({ type: "EnterName/ENTER_NAME_SET_USER_INFO", payload: { user } });
};
const logOut = () => dispatch({ type: PROFILE_LOGOUT });

beforeEach(() => {
  logOut();
  screens = ["card:1", "list:1"];
  dispatch({ type: CHAT_SAVE_TARGET, payload: { id: "a" } });
});

const openCar = () => dispatch({ type: LISTCAR_OPEN_CAR, payload: { idCar: "a" } });
const openChat = () => dispatch({ type: CHAT_SAVE_TARGET, payload: { id: "b" } });
const filter = () => dispatch({ type: LISTCAR_MERGE_FILTER, payload: { filter: {} } });
const sort = () =>
  dispatch({
    type: LISTCAR_SET_SORT_TYPE,
    payload: { sortType: { sort_by: "price", sort_asc: true }, idSortType: "1" },
  });
const cover = () => screens.unshift("login:1");
const reopen = () => screens.splice(0, 1, "card:2");

test.each<[string, Parameters<typeof watch>[1], (() => unknown)[], (() => unknown)[]]>([
  ["a guest", {}, [openCar, openChat, filter, sort, reopen], [() => logIn(1)]],
  ["a guest who may sign in", { login: true }, [() => logIn(1)], [logOut]],
  ["everybody", { isPublic: true, search: true }, [() => logIn(1), logOut], [filter]],
  ["a car, also when the same one is opened again", { car: true }, [filter, cover], [openCar]],
  ["a chat", { chat: "a" }, [openCar], [openChat]],
  ["a search", { search: true }, [openCar], [filter]],
  ["its order", { search: true }, [], [sort]],
  ["what the user has before him", { screen: true }, [openCar], [cover]],
  ["a screen, covered or not", { screen: "card" }, [cover], [() => screens.shift(), reopen]],
  [
    "the latest run",
    { latest: "a" },
    [() => watch(getState, { latest: "b" })],
    [() => watch(getState, { latest: "a" })],
  ],
])("what was begun for %s holds until that is gone", (_what, purpose, others, ends) => {
  const isWanted = watch(getState, purpose);
  for (const act of others) act();
  expect(isWanted()).toBe(true);
  for (const act of ends) act();
  expect(isWanted()).toBe(false);
});

test("no user gets what was begun for another", () => {
  logIn(1);
  const isWanted = watch(getState);
  expect(isWanted()).toBe(true);
  logOut();
  expect(isWanted()).toBe(false);
  logIn(2);
  expect(isWanted()).toBe(false);
});

import { storage } from "@/platform/storage";
import { makeTestStore } from "@/start/testStore";
import { APP_FIRST_RUN } from "@/store/app/types";
import { getMethods } from "@/store/methods";
import { TOOLS_SAVE_DEVICE_INFO } from "../types";
import { onGetOldRootState } from "./onGetOldRootState";

const old = { options: { isAuth: true }, user: { id: 7 } };
const current = { app: {}, user: {}, options: { isAuth: false } };

test.each([
  ["a user of the old entry stays signed in", {}, current, true, false],
  ["also with the last version that had it", { version: "1.5.15-2" }, current, true, false],
  ["a later version has its own state", { version: "1.5.16" }, current, false, true],
  ["who is signed in now stays as he is", {}, { ...current, options: { isAuth: true } }, false, false],
  ["without a stored user there is nothing to add to", {}, { app: {}, options: {} }, false, false],
])("%s", async (_what, device_info, stored, isTaken, isKept) => {
  const entries = new Map(Object.entries({ ...stored, root: old }).map(([key, entry]) => [key, JSON.stringify(entry)]));
  jest.spyOn(storage, "get").mockImplementation(async (key) => entries.get(key) ?? null);
  jest.spyOn(storage, "remove").mockImplementation(async (key) => void entries.delete(key));
  const store = makeTestStore();
  const migrate = () => store.dispatch(onGetOldRootState({}, getMethods()));

  await migrate();
  expect([store.getState().options.isAuth, entries.has("root")]).toEqual([false, true]);

  store.dispatch({ type: APP_FIRST_RUN });
  store.dispatch({ type: TOOLS_SAVE_DEVICE_INFO, payload: { device_info } });
  await migrate();
  expect(store.getState().options.isAuth).toBe(isTaken);
  expect(store.getState().user.id).toBe(isTaken ? 7 : undefined);
  expect(entries.has("root")).toBe(isKept);
});
